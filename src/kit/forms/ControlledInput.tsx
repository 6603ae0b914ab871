/*
 * Binds text fields to a form object and lays one out in a row behind its label. `BoundInput`
 * registers the field through `useField`, hands the form's value down to `ControlledTextInput` and
 * passes typed text and blurs back up. `ControlledInput` wraps it in the row, and
 * `ControlledTextArea` reuses the same input, label and required check. No state is kept here:
 * value and errors are read from the form during render.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewProps, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { ControlledTextInput } from './ControlledTextInput';
import type { ControlledTextInputProps } from './ControlledTextInput';
import { describeField } from './field-state';
import { useField } from './form';
import type { FormObject, Rule } from './form';

type Name<V> = keyof V & string;

/**
 * `BoundInput` fills these props itself, so callers can't bypass the form with their own `value`
 * or `onChange`. `id` is dropped to be declared again as a field name.
 */
export interface ControlledFieldProps<V extends object, K extends Name<V>> extends Omit<
  ControlledTextInputProps,
  'value' | 'onChange' | 'name' | 'id' | 'ref'
> {
  form: FormObject<V>;
  /** The field's name in the form. */
  id: K;
  rules?: readonly Rule<V[K]>[];
  initialValue?: V[K];
  /** The label. */
  children?: string;
  /** Read-only. */
  staticItem?: boolean;
  showRequiredFlag?: boolean;
}

/**
 * A missing list and an empty one both give false.
 */
export const isRequired = <T,>(rules?: readonly Rule<T>[]) => Boolean(rules?.some((rule) => rule.required));

/** A `<label>` in browsers, so that a tap on the text focuses the field. */
export const boundLabel = { role: 'label' } as unknown as ViewProps;

export const FieldLabel = ({
  required,
  style,
  children,
}: {
  required?: boolean;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}) => (
  <Text style={[styles.label, style]}>
    {required ? <Text style={styles.required}>*</Text> : null}
    {children}
  </Text>
);

/** The text field itself, bound to its form. */
export function BoundInput<V extends object, K extends Name<V>>({
  form,
  id,
  rules,
  initialValue,
  children = '',
  staticItem,
  showRequiredFlag: _showRequiredFlag,
  onBlur,
  ...rest
}: ControlledFieldProps<V, K>) {
  // Rules and initial value reach the form only through this call. The accessible name below is
  // the label without one final colon, so "姓名：" gives "姓名"; without a label it is the placeholder,
  // then the `id`.
  const binding = useField(form, id, { initialValue, rules });
  return (
    <ControlledTextInput
      {...rest}
      ref={binding.ref}
      name={children.replace(/[:：]$/, '') || rest.placeholder || id}
      value={binding.value as string | undefined}
      onChange={(text) => binding.onChange(text as V[K])}
      onBlur={(event) => {
        // The form learns of the blur before the caller's handler runs.
        binding.onBlur();
        onBlur?.(event);
      }}
      editable={!staticItem}
      {...describeField({ required: isRequired(rules), error: form.getFieldError(id)[0] })}
    />
  );
}

interface ControlledInputProps<V extends object, K extends Name<V>> extends ControlledFieldProps<V, K> {
  hasTopBorder?: boolean;
  hasBottomBorder?: boolean;
  wrapStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  inputStyle?: StyleProp<TextStyle>;
}

/** A single-line field with a leading label. The screen shows its errors on submit. */
export function ControlledInput<V extends object, K extends Name<V>>({
  hasTopBorder,
  hasBottomBorder,
  wrapStyle,
  labelStyle,
  inputStyle,
  ...field
}: ControlledInputProps<V, K>) {
  // Read from `field` but left in it, because `BoundInput` needs the label and the rules too.
  // Setting the flag to false hides only the asterisk; the input is still described as required.
  const { children, rules, showRequiredFlag = true } = field;
  return (
    <View
      {...boundLabel}
      style={[
        styles.row,
        hasTopBorder && styles.topBorder,
        hasBottomBorder && styles.bottomBorder,
        wrapStyle,
      ]}
    >
      {children ? (
        <FieldLabel required={showRequiredFlag && isRequired(rules)} style={labelStyle}>
          {children}
        </FieldLabel>
      ) : null}
      <BoundInput {...field} style={[styles.input, inputStyle]} />
    </View>
  );
}

/**
 * The label may shrink, so a long one gives way before the input gets narrower than half the row.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingRight: theme.space_md },
  topBorder: { borderTopWidth: 1, borderTopColor: theme.border_color_base },
  bottomBorder: { borderBottomWidth: 1, borderBottomColor: theme.border_color_base },
  label: { flexShrink: 1, marginRight: theme.space_sm, fontSize: theme.font_size_heading },
  required: { color: theme.red },
  input: { flex: 1, minWidth: '50%', height: 47 },
});
