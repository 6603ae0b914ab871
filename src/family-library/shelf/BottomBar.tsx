import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, safeBottom, theme, type IconName } from '../../kit';
import { CARD_WIDTH } from '../cards/swipe';

export const BAR_HEIGHT = 56;
export const BAR_BUTTON_WIDTH = 52;

interface BottomBarProps {
  count: string;
  /** Slides in over the bar. */
  overlay?: ReactNode;
  children: ReactNode;
}

/** The bar below the books: their count on the left, buttons on the right, in a row as wide as a card. */
export const BottomBar = ({ count, overlay, children }: BottomBarProps) => (
  <View style={styles.bar}>
    <View style={styles.frame}>
      <View style={styles.row}>
        <Text kind="note" aria-live="polite" style={styles.count}>
          {count}
        </Text>
        <View style={styles.controls}>{children}</View>
      </View>
      {overlay}
    </View>
  </View>
);

export const SvgTouch = ({
  name,
  iconType,
  onPress,
}: {
  name: string;
  iconType: IconName;
  onPress(): void;
}) => (
  <Pressable role="button" name={name} onPress={onPress} style={styles.button}>
    <Svg type={iconType} size={24} color={theme.dark} />
  </Pressable>
);

const styles = createStyles({
  bar: { paddingBottom: safeBottom, backgroundColor: theme.fill_base },
  frame: { alignItems: 'center', overflow: 'hidden' },
  row: { width: CARD_WIDTH, height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  // The slider beside it must not move when the number grows by a digit.
  count: { minWidth: 56 },
  controls: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  button: {
    width: BAR_BUTTON_WIDTH,
    height: theme.touch_height,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
