/*
 * Wraps one icon in a Pressable whose width and height are both `theme.touch_height`. The props
 * for the look are taken out, and the rest, such as `name`, `link` and `onPress`, go on to
 * Pressable.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import type { Link } from '../basics/pressable-props';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface IconButtonProps {
  icon: IconName;
  /** The accessible name: what the button does. */
  name: string;
  /**
   * Sizes the icon only; the touch target stays the same.
   */
  size?: number;
  color?: string;
  /**
   * When given, the role is 'link' instead of 'button'.
   */
  link?: Link;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
}

/** An icon button, centred in a full-size touch target. */
export const IconButton = ({ icon, size, color = theme.brand_primary, style, ...press }: IconButtonProps) => (
  <Pressable role={press.link ? 'link' : 'button'} {...press} style={[styles.button, style]}>
    <Svg type={icon} size={size} color={color} />
  </Pressable>
);

const styles = createStyles({
  button: {
    width: theme.touch_height,
    height: theme.touch_height,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
