import { useId, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextInput, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';
import type { Content } from './content';
import { ControlledTextInput } from './ControlledTextInput';
import { describeField } from './field-state';
import { LABEL_SIZE_PX } from './floating-label';
import { FloatingLabel } from './FloatingLabel';

interface AnimatedInputItemProps {
  holderText: string;
  value?: string;
  onChange(text: string): void;
  onFocus?(): void;
  onBlur?(text: string): void;
  /** Called on Enter or the keyboard's submit key. */
  onSubmit?(): void;
  lastField?: boolean;
  content?: Content;
  secureTextEntry?: boolean;
  editable?: boolean;
  maxLength?: number;
  required?: boolean;
  hasRequiredMark?: boolean;
  hasOptionalMark?: boolean;
  error?: string;
  /** Rendered at the end of the row, such as a "send code" button or a link. */
  extra?: ReactNode;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** A text field with a floating label. The row's height doesn't change when an error shows. */
export function AnimatedInputItem({
  holderText,
  value,
  onChange,
  onFocus,
  onBlur,
  onSubmit,
  lastField,
  content,
  secureTextEntry,
  editable,
  maxLength,
  required,
  hasRequiredMark,
  hasOptionalMark,
  error,
  extra,
  style,
  ref,
}: AnimatedInputItemProps) {
  const [focused, setFocused] = useState(false);
  const [shown, setShown] = useState(false);
  const errorId = useId();
  const text = value ?? '';
  return (
    <View style={[styles.row, style]}>
      <View style={styles.field}>
        <ControlledTextInput
          ref={ref}
          name={holderText}
          value={text}
          onChange={onChange}
          content={content ?? (secureTextEntry ? 'password' : 'text')}
          secureTextEntry={secureTextEntry && !shown}
          editable={editable}
          maxLength={maxLength}
          enterKeyHint={lastField ? 'done' : 'next'}
          submitBehavior="submit"
          onSubmitEditing={onSubmit}
          onFocus={() => {
            setFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setFocused(false);
            onBlur?.(text);
          }}
          {...describeField({ required, error, errorId })}
          style={styles.input}
        />
        <FloatingLabel raised={focused || text !== ''}>
          <Text numberOfLines={1} style={styles.label}>
            {hasRequiredMark ? <Text style={styles.mark}>* </Text> : null}
            {holderText}
            {hasOptionalMark ? <Text style={styles.optional}> (选填)</Text> : null}
          </Text>
        </FloatingLabel>
        {error ? (
          <Text nativeID={errorId} role="alert" numberOfLines={1} style={styles.error}>
            {error}
          </Text>
        ) : null}
      </View>
      {secureTextEntry ? (
        <Pressable
          role="button"
          name={shown ? '隐藏密码' : '显示密码'}
          onPress={() => setShown(!shown)}
          style={styles.toggle}
        >
          <Svg type={shown ? 'mimakejian' : 'mimabukejian'} size="md" color={theme.color_text_secondary} />
        </Pressable>
      ) : null}
      {extra}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.white },
  field: { flex: 1, height: 60 },
  input: { flex: 1, paddingHorizontal: theme.space_md },
  label: { fontSize: LABEL_SIZE_PX, color: theme.color_text_placeholder },
  mark: { color: theme.red },
  optional: { color: theme.color_text_placeholder },
  error: {
    position: 'absolute',
    left: theme.space_md,
    bottom: 2,
    fontSize: theme.font_size_caption_sm,
    color: theme.red,
  },
  toggle: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
