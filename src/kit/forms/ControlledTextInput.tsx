import { use, useEffect, useRef } from 'react';
import type { Ref } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import type { StyleProp, TextInputProps, TextStyle } from 'react-native';
import { theme } from '../theme';
import { contentProps } from './content';
import type { Content } from './content';
import { FocusedFieldContext } from './FormScroll';

type Passed = Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText' | 'style' | 'aria-label'>;

export interface ControlledTextInputProps extends Passed {
  /** What the field is for, in words; its visible label where it has one. */
  name: string;
  value?: string | null;
  onChange?(text: string): void;
  content?: Content;
  /** Takes the focus whenever it becomes true. */
  focused?: boolean;
  style?: StyleProp<TextStyle>;
  ref?: Ref<TextInput>;
}

/** Phones zoom the page into a field with smaller text. */
const MIN_FONT_SIZE_PX = 16;

const base = {
  paddingHorizontal: 0,
  paddingVertical: 0,
  outlineStyle: 'none',
  color: theme.color_text_base,
} as unknown as TextStyle;

export function ControlledTextInput({
  name,
  value,
  onChange,
  content = 'text',
  focused,
  onFocus,
  style,
  ref,
  ...rest
}: ControlledTextInputProps) {
  const own = useRef<TextInput>(null);
  useEffect(() => {
    if (focused) own.current?.focus();
  }, [focused]);
  const attach = (input: TextInput | null) => {
    own.current = input;
    if (typeof ref === 'function') ref(input);
    else if (ref) ref.current = input;
  };
  const tellForm = use(FocusedFieldContext);
  const text = StyleSheet.flatten(style)?.fontSize ?? MIN_FONT_SIZE_PX;
  return (
    <TextInput
      placeholderTextColor={theme.color_text_placeholder}
      selectionColor={theme.brand_primary}
      underlineColorAndroid="transparent"
      // The design's sizes hold, as they do for texts.
      allowFontScaling={false}
      {...contentProps(content)}
      {...rest}
      ref={attach}
      aria-label={name}
      onFocus={(event) => {
        if (own.current) tellForm(own.current);
        onFocus?.(event);
      }}
      value={value ?? ''}
      onChangeText={onChange}
      style={[base, style, { fontSize: Math.max(MIN_FONT_SIZE_PX, text) }]}
    />
  );
}
