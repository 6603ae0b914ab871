/*
 * Draws rows with a label and a value, either singly with a chosen look or as a whole list of
 * pairs. `Facts` turns each pair into an `OrderDetailSingle` without a look, so its rows have a
 * muted label and a right-aligned value.
 */
import { View } from 'react-native';
import { Text, createStyles, theme } from '../../kit';
import type { Fact } from '../config/rows';

interface OrderDetailSingleProps {
  label: string;
  value?: string | null;
  /**
   * `price`: emphasised. `quiet`: muted. `total`: the last row of a sum. `text`: left-aligned after the
   * label.
   */
  look?: 'price' | 'quiet' | 'total' | 'text';
}

/** A label at the left, its value at the right. */
export const OrderDetailSingle = ({ label, value, look }: OrderDetailSingleProps) => (
  <View style={[styles.row, look === 'total' && styles.lastRow]}>
    <Text style={look === 'total' || look === 'text' ? undefined : styles.label}>{label}</Text>
    <Text style={[styles.value, look && styles[look]]}>{value}</Text>
  </View>
);

/**
 * The label doubles as the React key, so labels must differ within one list.
 */
export const Facts = ({ facts }: { facts: readonly Fact[] }) =>
  facts.map(([label, value]) => <OrderDetailSingle key={label} label={label} value={value} />);

/**
 * Each `look` is also a style name here, because the value reads `styles[look]`. That style is
 * applied after `value`, which is how `text` turns the right alignment into a left one.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: theme.space_md, paddingVertical: theme.space_xs },
  lastRow: {
    marginTop: theme.space_sm,
    paddingTop: 10,
    paddingBottom: 0,
    borderTopWidth: 1,
    borderColor: theme.color_border,
  },
  label: { color: theme.color_text_secondary },
  value: { flex: 1, textAlign: 'right' },
  price: { color: theme.color_price },
  quiet: { color: theme.color_text_caption },
  total: { fontSize: theme.font_size_headline, fontWeight: '600', color: theme.color_price },
  text: { textAlign: 'left', color: theme.color_text_secondary },
});
