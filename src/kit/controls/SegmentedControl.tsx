import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface SegmentedControlProps {
  values: readonly string[];
  selectedIndex?: number;
  onChange?(index: number, value: string): void;
  style?: StyleProp<ViewStyle>;
}

export function SegmentedControl({ values, selectedIndex, onChange, style }: SegmentedControlProps) {
  const [selected, select] = useControlled(selectedIndex, 0);
  return (
    <View role="tablist" style={[styles.frame, style]}>
      {values.map((value, index) => {
        const active = index === selected;
        return (
          <Pressable
            key={value}
            role="tab"
            name={value}
            selected={active}
            onPress={() => {
              select(index);
              onChange?.(index, value);
            }}
            style={[styles.cell, index > 0 && styles.further, active && styles.active]}
          >
            <Text numberOfLines={1} style={[styles.text, active && styles.activeText]}>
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
    borderColor: theme.brand_primary,
    borderRadius: theme.radius_sm,
    overflow: 'hidden',
  },
  further: { borderLeftWidth: 1, borderLeftColor: theme.brand_primary },
  active: { backgroundColor: theme.brand_primary },
  activeText: { color: theme.white },
  cell: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: theme.space_xs,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: theme.font_size_subhead, color: theme.brand_primary },
});
