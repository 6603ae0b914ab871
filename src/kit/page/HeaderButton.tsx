/*
 * Shows a short text as a pressable, which has the role of a link when it gets a `link` and that
 * of a button otherwise.
 */
import { Pressable } from '../basics/Pressable';
import type { Link } from '../basics/pressable-props';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface HeaderButtonProps {
  /**
   * A plain string, because it is also the accessible name.
   */
  children: string;
  /** Uses the brand colour. */
  primary?: boolean;
  disabled?: boolean;
  onPress?(): void;
  link?: Link;
}

/** A text button at the right end of a header. */
export const HeaderButton = ({ children, primary, disabled, onPress, link }: HeaderButtonProps) => (
  <Pressable
    role={link ? 'link' : 'button'}
    link={link}
    name={children}
    disabled={disabled}
    onPress={onPress}
    style={styles.button}
  >
    <Text style={[styles.text, primary && styles.primary, disabled && styles.disabled]}>{children}</Text>
  </Pressable>
);

/**
 * `disabled` is applied after `primary`, so its colour wins when both are set. The minimum width
 * leaves room to press a very short text, which `alignItems` keeps at the right edge.
 */
const styles = createStyles({
  button: { minWidth: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  text: { fontSize: theme.font_size_heading },
  primary: { color: theme.brand_primary },
  disabled: { color: theme.color_text_disabled },
});
