/*
 * Draws a row of equal-width segments and marks one as selected. The index from `useControlled`
 * decides which segment is active, and a press updates that index before it reports the index with
 * its text. One tint colours the frame, the dividers, the active fill and the inactive text.
 */
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface SegmentedControlProps {
  /**
   * Each text is also the React key and the accessible name of its segment, so the texts have to
   * differ from one another.
   */
  values: readonly string[];
  selectedIndex?: number;
  tintColor?: string;
  disabled?: boolean;
  /**
   * The press handler does not compare with the current index, so a press on the active segment is
   * reported as well.
   */
  onChange?(index: number, value: string): void;
  style?: StyleProp<ViewStyle>;
}

export function SegmentedControl({
  values,
  selectedIndex,
  tintColor = theme.brand_primary,
  disabled,
  onChange,
  style,
}: SegmentedControlProps) {
  // With no `selectedIndex` given, the first segment is the default.
  const [selected, select] = useControlled(selectedIndex, 0);
  return (
    <View role="tablist" style={[styles.frame, { borderColor: tintColor }, disabled && styles.off, style]}>
      {values.map((value, index) => {
        // The active segment swaps its colours: the tint becomes the background and the text turns
        // white.
        const active = index === selected;
        return (
          <Pressable
            key={value}
            role="tab"
            name={value}
            selected={active}
            disabled={disabled}
            onPress={() => {
              select(index);
              onChange?.(index, value);
            }}
            style={[
              styles.cell,
              index > 0 && { borderLeftWidth: 1, borderLeftColor: tintColor },
              active && { backgroundColor: tintColor },
            ]}
          >
            <Text numberOfLines={1} style={[styles.text, { color: active ? theme.white : tintColor }]}>
              {value}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = createStyles({
  frame: {
    flexDirection: 'row',
    height: 32,
    borderWidth: 1,
    borderRadius: theme.radius_sm,
    overflow: 'hidden',
  },
  off: { opacity: 0.4 },
  cell: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: theme.space_xs,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: theme.font_size_subhead },
});
