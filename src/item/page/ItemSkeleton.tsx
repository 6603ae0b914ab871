/*
 * Fills the screen while an item is loading, with its picture, price and name where a preview has
 * them and grey lines where it doesn't. The picture and price heights come from the same modules
 * as the real page's, so the content should not jump when that page takes over. The header is
 * given no item, so it still offers the way back.
 */
import { View } from 'react-native';
import type { ItemId } from '../../base/item-types';
import { Image, Price, Text, createStyles, theme, useWindowWidth } from '../../kit';
import { previewOf } from '../preview';
import { pictureHeight } from '../price/Pictures';
import { ribbonHeight } from '../price/PriceLine';
import { ItemHeader } from './ItemHeader';

/** A skeleton that shows the item data known from the previous list, in the page's final layout. */
export function ItemSkeleton({ itemId }: { itemId: ItemId }) {
  const width = useWindowWidth();
  const known = previewOf(itemId);
  // The preview may be missing, in which case the height is worked out without a course type.
  const size = { width, height: pictureHeight(width, known?.courseType) };
  return (
    <View style={styles.page} aria-busy>
      <ItemHeader />
      <View style={[styles.picture, size]}>
        {known?.mainImage ? <Image source={{ uri: known.mainImage }} first style={size} /> : null}
      </View>
      <View style={styles.price}>
        {known ? <Price amount={known.lowPrice} size={28} /> : <View style={[styles.line, styles.digits]} />}
      </View>
      <View style={styles.texts}>
        {known?.name ? (
          <Text numberOfLines={3} style={styles.name}>
            {known.name}
          </Text>
        ) : (
          <>
            <View style={styles.line} />
            <View style={[styles.line, styles.short]} />
          </>
        )}
      </View>
      <View style={styles.section}>
        <View style={styles.line} />
        <View style={[styles.line, styles.short]} />
      </View>
      <View style={styles.bar} />
    </View>
  );
}

/**
 * The digits and short styles are laid over line and override part of it: the price placeholder
 * keeps the line's radius and colour but is 120 by 30 instead of 18 high. The bar's height of 60
 * matches the bar in ItemBottom.
 */
const styles = createStyles({
  page: { flex: 1, overflow: 'hidden', backgroundColor: theme.fill_body },
  picture: { backgroundColor: theme.fill_picture },
  price: { height: ribbonHeight, paddingTop: 14, paddingHorizontal: 12, backgroundColor: theme.white },
  texts: { gap: 10, paddingTop: 8, paddingBottom: 14, paddingHorizontal: 12, backgroundColor: theme.white },
  name: { marginRight: 48, fontSize: theme.font_size_headline, lineHeight: 26, fontWeight: '600' },
  line: { height: 18, borderRadius: theme.radius_sm, backgroundColor: theme.fill_skeleton },
  digits: { width: 120, height: 30 },
  short: { width: '60%' },
  section: { flex: 1, gap: 10, marginTop: 8, padding: 12, backgroundColor: theme.white },
  bar: { height: 60, backgroundColor: theme.white, borderTopWidth: 1, borderColor: theme.color_border },
});
