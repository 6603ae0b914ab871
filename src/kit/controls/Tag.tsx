/*
 * Draws a short label in one of two forms. With `onChange` the whole tag is a checkbox that flips
 * its chosen state; otherwise it is a plain box that may hold a close button. The styles and the
 * text are prepared before that choice, so both forms share them.
 */
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { MAX_WIDTH, createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface TagProps {
  children: string;
  small?: boolean;
  /**
   * Also highlights a tag that has no `onChange` and so cannot be tapped.
   */
  selected?: boolean;
  disabled?: boolean;
  /** Makes the tag selectable by a tap. */
  onChange?(selected: boolean): void;
  /** Adds a close button to the tag. */
  onClose?(): void;
  style?: StyleProp<ViewStyle>;
}

export function Tag({ children, small, selected, disabled, onChange, onClose, style }: TagProps) {
  const [chosen, setChosen] = useControlled(selected, false);
  // Later entries win, so the caller's `style` can override the tag's own looks.
  const looks = [styles.tag, small && styles.small, chosen && styles.chosen, disabled && styles.off, style];
  const words = (
    <Text numberOfLines={1} style={[styles.text, small && styles.smallText, chosen && styles.chosenText]}>
      {children}
    </Text>
  );
  // This form comes first: if `onClose` is given as well, the tag is selectable and has no close
  // button.
  if (onChange) {
    const flip = () => {
      // The new value is worked out from the same `chosen` for the state and for the handler.
      setChosen(!chosen);
      onChange(!chosen);
    };
    return (
      <Pressable
        role="checkbox"
        name={children}
        checked={chosen}
        disabled={disabled}
        onPress={flip}
        style={looks}
      >
        {words}
      </Pressable>
    );
  }
  // Here the cross is the only thing to press. Closing just calls `onClose`; the parent has to
  // remove the tag.
  return (
    <View style={looks}>
      {words}
      {onClose && (
        <Pressable
          role="button"
          name={`移除${children}`}
          disabled={disabled}
          onPress={onClose}
          style={styles.cross}
        >
          <Svg type="close" size={12} color={theme.gray} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The cross is 24 wide around an icon of 12, which leaves 6 on each side. Its margin of -8 reaches
 * into the tag's padding of 12, so the icon ends 10 from the inner edge of the border instead of
 * 18.
 */
const styles = createStyles({
  tag: {
    maxWidth: MAX_WIDTH,
    flexDirection: 'row',
    alignItems: 'center',
    height: 32,
    paddingHorizontal: 12,
    borderRadius: theme.radius_sm,
    borderWidth: 1,
    borderColor: theme.fill_grey,
    backgroundColor: theme.fill_grey,
  },
  small: { height: 20, paddingHorizontal: 6, borderRadius: theme.radius_xs },
  chosen: { borderColor: theme.brand_primary, backgroundColor: theme.primary_background },
  off: { opacity: 0.4 },
  text: { flexShrink: 1, fontSize: theme.font_size_subhead },
  smallText: { fontSize: theme.font_size_caption_sm, color: theme.color_text_secondary },
  chosenText: { color: theme.brand_primary },
  cross: { width: 24, height: 24, marginRight: -8, alignItems: 'center', justifyContent: 'center' },
});
