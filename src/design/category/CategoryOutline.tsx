/*
 * Draws grey blocks where the category page will show its names, picture and groups. It has
 * neither props nor state, and its measures follow the browser's: a left column 90 wide, a padding
 * of 12 and cells as large as the logos.
 */
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';

/**
 * Cells per group. On a screen 375 wide, 375 - 90 - 24 = 261 remain, enough for three cells of 70
 * but not four, so the six fill two rows.
 */
const groups = [6, 3, 3];

/** The two-column skeleton shown while the categories load. */
export const CategoryOutline = () => (
  <View style={styles.page}>
    <View style={styles.left} />
    <View style={styles.right}>
      <View style={[styles.block, styles.picture]} />
      {groups.map((cells, group) => (
        // oxlint-disable-next-line react/no-array-index-key -- static placeholders
        <View key={group} style={styles.cells}>
          {Array.from({ length: cells }, (_, cell) => (
            <View key={cell} style={[styles.block, styles.cell]} />
          ))}
        </View>
      ))}
    </View>
  </View>
);

const styles = createStyles({
  page: { flex: 1, flexDirection: 'row', overflow: 'hidden' },
  left: { width: 90, backgroundColor: theme.fill_grey },
  right: { flex: 1, minWidth: 0, padding: 12, gap: 44, backgroundColor: theme.white },
  block: { borderRadius: theme.radius_md, backgroundColor: theme.fill_grey },
  picture: { height: 100 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-around', rowGap: 32 },
  cell: { width: 70, height: 70 },
});
