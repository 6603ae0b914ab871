/*
 * Draws a bordered square with a tick in it when checked, and leaves presses to whatever contains
 * it. It keeps no state: the look follows from the two props.
 */
import { View } from 'react-native';
import { createStyles } from '../styles';
import { Svg } from '../icons/Svg';
import { theme } from '../theme';

/** The square tick of a row. The row itself is what can be pressed. */
export function CheckboxSquare({ checked, disabled }: { checked?: boolean; disabled?: boolean }) {
  // The order of the styles matters, since later entries override earlier ones. A box that is both
  // checked and disabled matches all the conditions and ends with the `checkedDisabled` colours.
  return (
    <View
      style={[
        styles.square,
        disabled && styles.disabled,
        checked && styles.checked,
        checked && disabled && styles.checkedDisabled,
      ]}
    >
      {checked && <Svg type="duigou" size={10} color={theme.white} />}
    </View>
  );
}

const styles = createStyles({
  square: {
    width: 16,
    height: 16,
    borderRadius: 2,
    borderWidth: 1,
    borderStyle: 'solid',
    borderColor: theme.gray,
    backgroundColor: theme.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { borderColor: theme.fill_disabled, backgroundColor: theme.fill_grey },
  checked: { borderColor: theme.brand_primary, backgroundColor: theme.brand_primary },
  checkedDisabled: { borderColor: theme.color_text_disabled, backgroundColor: theme.color_text_disabled },
});
