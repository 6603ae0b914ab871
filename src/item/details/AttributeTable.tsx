/*
 * Draws an item's attributes as bordered tables, each with a title above rows of names and values.
 * The grouping is done by tablesOf; only the layout is decided here.
 */
import { View } from 'react-native';
import { Text, createStyles, theme } from '../../kit';
import type { AttributeGroup } from '../records';
import { tablesOf } from './attributes';

/**
 * The group is the React key of its table, so tablesOf must return each group once.
 */
export const AttributeTable = ({ groups }: { groups: readonly AttributeGroup[] }) => (
  <View style={styles.tables}>
    {tablesOf(groups).map(({ group, title, rows }) => (
      <View key={group} style={styles.table}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {rows.map(({ attrKey, attrVal }, at) => (
          // oxlint-disable-next-line react/no-array-index-key -- a name may repeat, as with two translators
          <View key={at} style={styles.row}>
            <Text style={styles.key}>{attrKey}</Text>
            <Text style={styles.value}>{attrVal}</Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

/**
 * Hiding the overflow clips the title's grey background to the rounded corners. Rows draw only
 * their top border, which parts the first row from the title and leaves no double line at the
 * bottom. The fixed width of the names keeps the values aligned across tables.
 */
const styles = createStyles({
  tables: { gap: 16, paddingHorizontal: 12, paddingBottom: 20 },
  table: {
    borderWidth: 1,
    borderStyle: 'solid',
    borderColor: theme.color_border,
    borderRadius: theme.radius_sm,
    overflow: 'hidden',
  },
  title: { paddingVertical: 9, paddingHorizontal: 12, fontWeight: '500', backgroundColor: theme.fill_grey },
  row: { flexDirection: 'row', borderTopWidth: 1, borderColor: theme.color_border },
  key: {
    width: 100,
    paddingVertical: 9,
    paddingHorizontal: 12,
    fontSize: theme.font_size_subhead,
    lineHeight: 18,
    color: theme.color_text_secondary,
  },
  value: { flex: 1, paddingVertical: 9, paddingRight: 12, fontSize: theme.font_size_subhead, lineHeight: 18 },
});
