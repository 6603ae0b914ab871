/*
 * Draws a pill with a text field and a ghost button, and leaves the typed text and the submission
 * to its parent. The keyboard's submit key and the button call the same `onSubmit`, and props not
 * taken out by name go on to the text field.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Button, ControlledTextInput, createStyles, theme, type Content } from '../kit';

/**
 * The field stops at this many characters, and `CouponsExchange` refuses any other length, so a
 * change here affects both.
 */
export const CODE_LENGTH = 16;

interface CodeBoxProps {
  name: string;
  placeholder: string;
  content: Content;
  value: string;
  onChange(text: string): void;
  buttonText: string;
  onSubmit(): void;
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A field for a coupon code or a gift card's password, with a redeem button. */
export const CodeBox = ({ buttonText, onSubmit, isBusy, style, ...field }: CodeBoxProps) => (
  <View style={[styles.box, style]}>
    <ControlledTextInput {...field} maxLength={CODE_LENGTH} onSubmitEditing={onSubmit} style={styles.field} />
    <Button type="ghost" size="small" loading={isBusy} onClick={onSubmit} style={styles.button}>
      {buttonText}
    </Button>
  </View>
);

const styles = createStyles({
  box: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
    paddingLeft: theme.space_lg,
    paddingRight: 5,
    borderWidth: 1,
    borderColor: theme.color_border,
    borderRadius: 22,
    backgroundColor: theme.white,
  },
  field: { flex: 1, minWidth: 0, height: '100%' },
  button: { minWidth: 70, height: 32, borderRadius: 16 },
});
