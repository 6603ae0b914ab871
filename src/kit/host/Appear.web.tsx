import type { ComponentType, KeyboardEvent } from 'react';
import { View as NativeView } from 'react-native';
import type { AppearProps } from './appear-props';

const View = NativeView as unknown as ComponentType<Record<string, unknown>>;

/** Animates its content in and out. The animations are CSS, in `page-css.ts`. */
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
