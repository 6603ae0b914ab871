/*
 * Draws a row of text tabs with a thin line between neighbours. It keeps no state: a tap only
 * reports the tab's key, and the highlight moves when the parent passes a new selectedKey.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import { Pressable, Text, createStyles, getBorderStyle, theme } from '../../kit';

interface SegmentSelectProps<Key> {
  data: readonly { key: Key; name: string }[];
  /**
   * If no entry has this key, no tab is highlighted.
   */
  selectedKey: Key;
  onItemPress(key: Key): void;
}

/** Text tabs of equal width, for a course's details. */
export function SegmentSelect<Key extends string>({
  data,
  selectedKey,
  onItemPress,
}: SegmentSelectProps<Key>) {
  // Each separator is drawn before its tab, except for the first, so three tabs get two lines. The
  // fragment carries the key because it is the outermost element of each entry.
  return (
    <View role="tablist" style={styles.row}>
      {data.map(({ key, name }, index) => (
        <Fragment key={key}>
          {index > 0 && <View style={styles.separator} />}
          <Pressable
            role="tab"
            name={name}
            selected={key === selectedKey}
            onPress={() => onItemPress(key)}
            style={styles.tab}
          >
            <Text style={key === selectedKey ? styles.selected : styles.other}>{name}</Text>
          </Pressable>
        </Fragment>
      ))}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 12, ...getBorderStyle() },
  tab: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  separator: { width: 1, height: 20, backgroundColor: theme.border_color_base },
  selected: { color: theme.red, fontWeight: '500' },
  other: { color: theme.color_text_secondary },
});
