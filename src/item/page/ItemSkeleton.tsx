import { View } from 'react-native';
import { Image, Text, createStyles, theme, useWindowWidth } from '../../kit';
import { Price } from '../../kit/cards';
import { glanceOf } from '../glance';
import type { ItemId } from '../records';
import { ItemHeader } from './ItemHeader';

/** What the list before has shown of the item, in the places where the page will show it. */
export function ItemSkeleton({ itemId }: { itemId: ItemId }) {
  const width = useWindowWidth();
  const known = glanceOf(itemId);
  return (
    <View style={styles.page} aria-busy>
      <ItemHeader />
      <View style={[styles.picture, { width, height: width }]}>
        {known?.mainImage ? (
          <Image source={{ uri: known.mainImage }} first style={{ width, height: width }} />
        ) : null}
      </View>
      <View style={styles.texts}>
        {known ? <Price amount={known.lowPrice} size={28} /> : <View style={[styles.line, styles.price]} />}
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

const styles = createStyles({
  page: { flex: 1, overflow: 'hidden', backgroundColor: theme.fill_body },
  picture: { backgroundColor: theme.fill_picture },
  texts: { gap: 10, padding: 12, backgroundColor: theme.white },
  name: { fontSize: 18, lineHeight: 26, fontWeight: '500' },
  line: { height: 18, borderRadius: theme.radius_sm, backgroundColor: '#ECECEC' },
  price: { width: 120, height: 30 },
  short: { width: '60%' },
  section: { flex: 1, gap: 10, marginTop: 8, padding: 12, backgroundColor: theme.white },
  bar: { height: 60, backgroundColor: theme.white, borderTopWidth: 1, borderColor: theme.color_border },
});
