/*
 * Reads one shop's record from the `shopCommon` state and lays it out as a header row with a link
 * to the shop, above three columns. It requests nothing itself: until a record has been put in the
 * store, it shows the initial one, with counts of 0 and no name.
 */
import { View } from 'react-native';
import { useShop, linkTo } from '../../app/hub';
import { Button, Image, Text, createStyles, getBorderStyle, theme } from '../../kit';

/** A shop's summary: name, item count, follower count and rating. */
export default function ShopCard({ shopId }: { shopId?: number | string }) {
  // The records are keyed by string, so a numeric id is converted: 13 finds the record '13'. A
  // missing id becomes 'undefined' and normally falls back to `initShop`.
  const { shopInfo, shopComment, shopItemCount, favoriteShopCount } = useShop(
    ({ shopCommon: { shops, initShop } }) => shops[String(shopId)] ?? initShop,
  );
  const counts = [
    ['全部宝贝', shopItemCount],
    ['关注人数', favoriteShopCount],
  ] as const;
  // `shopComment` is optional, hence the `?.`. A rating that is missing or 0 is shown as 5,
  // because the fallback below is `||` and not `??`.
  const ratings = [
    ['宝贝描述', shopComment?.describe],
    ['卖家服务', shopComment?.service],
    ['物流服务', shopComment?.express],
  ] as const;
  // The link prefers the id in the record and falls back to the prop, so it already leads to the
  // right shop while the initial record is shown.
  return (
    <View style={styles.card}>
      <View style={styles.base}>
        <Image source={{ uri: shopInfo.imageUrl }} width={48} height={48} />
        <Text numberOfLines={1} style={styles.name}>
          {shopInfo.name}
        </Text>
        <Button type="ghost" size="small" link={linkTo('Shop', { shopId: shopInfo.id ?? shopId ?? '' })}>
          进店逛逛
        </Button>
      </View>
      <View style={styles.extra}>
        {counts.map(([label, count]) => (
          <View key={label} style={[styles.column, getBorderStyle('right', theme.color_border)]}>
            <Text style={styles.count}>{count}</Text>
            <Text kind="note">{label}</Text>
          </View>
        ))}
        <View style={styles.column}>
          <View>
            {ratings.map(([label, rating]) => (
              <Text key={label} kind="note">
                {label}
                <Text style={styles.rating}> {rating || 5}</Text>
              </Text>
            ))}
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = createStyles({
  card: { padding: 12, backgroundColor: theme.white },
  base: { height: 48, flexDirection: 'row', alignItems: 'center', marginBottom: 15 },
  name: { flex: 1, marginHorizontal: 12, fontSize: theme.font_size_subtitle, fontWeight: '600' },
  extra: { height: 56, flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  count: { marginTop: 2, fontSize: theme.font_size_subtitle, fontWeight: '700', color: theme.color_primary },
  rating: { color: theme.color_primary },
});
