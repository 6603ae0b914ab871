/*
 * Renders a warehouse's contact and address as selectable text above a row of thin coloured
 * stripes.
 */
import { View } from 'react-native';
import { Text, createStyles, theme } from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';
import type { WarehouseInfo } from './records';

/**
 * Built once, as only the indexes matter: even stripes keep the primary colour and odd ones take
 * the link colour, so stripe 0 is primary and stripe 15 is link-coloured.
 */
const STRIPES = Array.from({ length: 16 }, (_, at) => at);

/** The return address, with an airmail border. */
export function ReturnAddress({
  title = '退货地址',
  contactName = '',
  contactMobile = '',
  ...place
}: WarehouseInfo & { title?: string }) {
  // These parts may be missing. Joining an array turns undefined into nothing, so a partial
  // address shows no gap and no stray "undefined".
  const { refundProvince, refundCity, refundRegion, street, refundDetailAddress } = place;
  return (
    <OrderBox>
      <View style={styles.words}>
        <Text role="heading" kind="section">
          {title}
        </Text>
        <Text selectable>{[contactName, contactMobile].join('\u3000')}</Text>
        <Text selectable style={styles.address}>
          {[refundProvince, refundCity, refundRegion, street, refundDetailAddress].join('')}
        </Text>
      </View>
      <View style={styles.stripes}>
        {STRIPES.map((at) => (
          <View key={at} style={[styles.stripe, at % 2 === 1 && styles.blue]} />
        ))}
      </View>
    </OrderBox>
  );
}

const styles = createStyles({
  words: { padding: theme.space_md, gap: theme.space_xs },
  address: { color: theme.color_text_secondary },
  stripes: { flexDirection: 'row', gap: 6, opacity: 0.6 },
  stripe: { flex: 1, height: 2, backgroundColor: theme.brand_primary },
  blue: { backgroundColor: theme.color_link },
});
