import { use, useEffect, useRef } from 'react';
import type { Ref } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import type { StyleProp, TextInputProps, TextStyle } from 'react-native';
import { theme } from '../theme';
import { contentProps, isCode, typedText } from './content';
import type { Content } from './content';
import { FocusedFieldContext } from './FormScroll';

type Passed = Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText' | 'style' | 'aria-label'>;

export interface ControlledTextInputProps extends Passed {
  /** The accessible name; the same as the visible label, if there is one. */
  name: string;
  value?: string | null;
  onChange?(text: string): void;
  content?: Content;
  /** Focuses the field whenever this becomes true. */
  focused?: boolean;
  style?: StyleProp<TextStyle>;
  ref?: Ref<TextInput>;
}

/** Mobile browsers zoom the page when a field with smaller text gets the focus. */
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
  maxLength,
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
  const notifyForm = use(FocusedFieldContext);
  const text = StyleSheet.flatten(style)?.fontSize ?? MIN_FONT_SIZE_PX;
  return (
    <TextInput
      placeholderTextColor={theme.color_text_placeholder}
      selectionColor={theme.brand_primary}
      underlineColorAndroid="transparent"
      // Like `Text`, ignore the system's font size setting.
      allowFontScaling={false}
      // iPhones show it above the number keyboard, which has no return key.
      inputAccessoryViewButtonLabel={rest.enterKeyHint === 'next' ? '下一项' : '完成'}
      {...contentProps(content)}
      {...rest}
      maxLength={isCode(content) ? undefined : maxLength}
      ref={attach}
      aria-label={name}
      onFocus={(event) => {
        if (own.current) notifyForm(own.current);
        onFocus?.(event);
      }}
      value={value ?? ''}
      onChangeText={(text) => onChange?.(typedText(content, text, maxLength))}
      style={[base, style, { fontSize: Math.max(MIN_FONT_SIZE_PX, text) }]}
    />
  );
}
