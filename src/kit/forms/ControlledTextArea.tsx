/*
 * Lays out a multi-line field of fixed height in a bordered box, with the label above and the
 * typed length below the text. `BoundInput` does all reading and writing of the value; this
 * component reads the same form value once more, only for the count.
 */
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { BoundInput, FieldLabel, boundLabel, isRequired } from './ControlledInput';
import type { ControlledFieldProps } from './ControlledInput';

interface ControlledTextAreaProps<V extends object, K extends keyof V & string> extends ControlledFieldProps<
  V,
  K
> {
  /**
   * Times `lineHeight`, this sets the input's height: the defaults give 3 × 24 = 72, which then
   * goes through `rem`.
   */
  rows?: number;
  lineHeight?: number;
  wrapStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  inputWrapStyle?: StyleProp<ViewStyle>;
}

/** A multi-line field with a label above it and a character count. */
export function ControlledTextArea<V extends object, K extends keyof V & string>({
  rows = 3,
  lineHeight = 24,
  maxLength = 50,
  wrapStyle,
  labelStyle,
  inputWrapStyle,
  ...field
}: ControlledTextAreaProps<V, K>) {
  const { form, id, children, rules, initialValue, staticItem, showRequiredFlag = true } = field;
  // The initial value counts only while the form has none. A field that the user has emptied holds
  // '', which `??` keeps, so the count shows 0 and not the initial length.
  const text = form.getFieldValue(id) ?? initialValue;
  return (
    <View {...boundLabel} style={[styles.field, wrapStyle]}>
      <FieldLabel required={showRequiredFlag && isRequired(rules)} style={labelStyle}>
        {children}
      </FieldLabel>
      <View style={[styles.box, inputWrapStyle]}>
        <BoundInput
          {...field}
          multiline
          maxLength={maxLength}
          style={[styles.input, { lineHeight: rem(lineHeight), height: rem(lineHeight * rows) }]}
        />
        {staticItem ? null : (
          <Text aria-hidden style={styles.count}>
            {typeof text === 'string' ? text.length : 0}/{maxLength}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = createStyles({
  field: { gap: theme.space_sm, paddingVertical: theme.space_md },
  box: {
    padding: theme.space_sm,
    borderWidth: 1,
    borderColor: theme.border_color_base,
    borderRadius: theme.radius_sm,
  },
  input: { textAlignVertical: 'top' },
  count: { textAlign: 'right', fontSize: theme.font_size_caption, color: theme.color_text_caption },
});
