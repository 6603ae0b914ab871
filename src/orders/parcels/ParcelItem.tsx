/*
 * Draws one item of a parcel as a row, with its picture beside its name, attributes and quantity.
 */
import { View } from 'react-native';
import { Image, Text, createStyles, theme } from '../../kit';
import { skuAttributesFormat } from '../config/attributes';
import type { ShipmentItem } from '../records';

/**
 * The attributes take the free width and are cut to one line, which keeps the quantity visible. A
 * missing quantity reads x0.
 */
export const ParcelItem = ({ skuImage, skuName, skuAttr, quantity }: ShipmentItem) => (
  <View style={styles.row}>
    <Image source={{ uri: skuImage }} style={styles.picture} />
    <View style={styles.words}>
      <Text numberOfLines={2}>{skuName}</Text>
      <View style={styles.line}>
        <Text kind="note" numberOfLines={1} style={styles.sku}>
          {skuAttributesFormat(skuAttr)}
        </Text>
        <Text kind="note">x{quantity ?? 0}</Text>
      </View>
    </View>
  </View>
);

/**
 * `words` stretches to the row's height, so the name sits at the top and the attributes at the
 * bottom.
 */
const styles = createStyles({
  row: { flexDirection: 'row', gap: theme.space_md },
  picture: { width: 64, height: 64, borderRadius: theme.radius_sm },
  words: { flex: 1, justifyContent: 'space-between' },
  line: { flexDirection: 'row', gap: theme.space_sm },
  sku: { flex: 1 },
});
