import type { ComponentType, KeyboardEvent } from 'react';
import { View as NativeView } from 'react-native';
import type { AppearProps } from './appear-props';

const View = NativeView as unknown as ComponentType<Record<string, unknown>>;

/** Moves its content in, and out again; the movements are rules of the kit's style sheet. */
export const Appear = ({ entrance, leaving, role, name, onEscape, onTap, ...rest }: AppearProps) => (
  <View
    {...rest}
    role={role}
    aria-label={name}
    aria-modal={role?.includes('dialog') || undefined}
    tabIndex={role && -1}
    onClick={onTap}
    onKeyDown={
      onEscape &&
      ((event: KeyboardEvent) => {
        if (event.key !== 'Escape' || event.nativeEvent.isComposing) return;
        event.stopPropagation();
        onEscape();
      })
    }
    dataSet={{ appear: entrance, leaving: leaving || undefined }}
  />
);
