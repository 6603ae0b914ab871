/*
 * Provides a text field whose height follows its value, with a small handle for focus and caret.
 * What differs by platform is left to `textField`, which fits the element after a change of value
 * and does the caret work.
 */
import { useImperativeHandle, useLayoutEffect, useRef, type ComponentProps, type Ref } from 'react';
import { View, type TextInput } from 'react-native';
import { ControlledTextInput, createStyles } from '../../kit';
import { textField } from './text-field';
import type { Selection } from './text-field-type';

export interface InputHandle {
  /** With `caret`, puts the caret there. */
  focus(caret?: number): void;
  /**
   * Undefined if the field isn't mounted or the platform can't report it.
   */
  selection(): Selection | undefined;
}

type GrowingInputProps = Omit<ComponentProps<typeof ControlledTextInput>, 'ref'> & { ref?: Ref<InputHandle> };

/** A multiline field that grows with its text. */
export function GrowingInput({ ref, style, ...props }: GrowingInputProps) {
  const input = useRef<TextInput>(null);
  // oxlint-disable-next-line react/exhaustive-effect-dependencies -- the text decides the height
  useLayoutEffect(() => textField.fit(input.current!), [props.value]);
  // Built once: its functions read the ref when called, so they need no dependencies.
  useImperativeHandle(
    ref,
    () => ({
      // 0 is a valid caret, at the start, so only undefined skips the placement.
      focus(caret) {
        if (!input.current) return;
        input.current.focus();
        if (caret !== undefined) textField.placeCaret(input.current, caret);
      },
      selection: () => (input.current ? textField.selectionOf(input.current) : undefined),
    }),
    [],
  );
  return (
    <View>
      <ControlledTextInput {...props} ref={input} multiline style={[styles.input, style]} />
    </View>
  );
}

const styles = createStyles({ input: { textAlignVertical: 'top' } });
