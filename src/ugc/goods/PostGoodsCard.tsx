/*
 * Lays out a goods item as a picture with an optional stamp, next to its name, author, price and
 * type. The same content goes into a plain view or a pressable one, depending on whether the
 * caller gives a link or a handler. No price is calculated here: both come ready in `item`, and
 * `stampOf` picks the stamp's text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { formatYuan } from '../../app/hub';
import { Image, Pressable, Price, Text, createStyles, priceText, rem, theme, type Link } from '../../kit';
import type { Goods } from '../records';
import { businessTypes } from '../tables';
import { stampOf } from './prices';

interface PostGoodsCardProps {
  item: Goods;
  /** The picture's size. */
  size?: number;
  /** In the goods sheet, the item's type is shown below the price. */
  from?: 'cart';
  /** Without `link` and `onPress` the card is not pressable. */
  link?: Link;
  /**
   * Without `link` this makes the card a button; together with `link` the card keeps the link
   * role.
   */
  onPress?(): void;
  /** Shown at the lower right. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * Passed to both `Price` and `priceText`, so the visible price and the accessible name use the
 * same text for free goods.
 */
const FREE = formatYuan(0);

export function PostGoodsCard({ item, size = 96, from, link, onPress, children, style }: PostGoodsCardProps) {
  const { name, price, businessType = 0 } = item;
  // `||` also skips an empty author and takes the one in `extra`.
  const author = item.author || item.extra?.author;
  // `??` keeps a discount price of 0 instead of falling back to `price`. With 70 and 100, 70 is
  // shown and 100 is struck through; with equal prices, or an undefined `price` (NaN compares as
  // false), nothing is struck through.
  const toPay = item.discountPrice ?? price;
  const stamp = stampOf(item);
  const side = { width: rem(size), height: rem(size) };
  const face = (
    <>
      <View>
        <Image source={{ uri: item.mainImage || item.imageUrl }} style={[styles.picture, side]} />
        {stamp && <Stamp text={stamp} />}
      </View>
      <View style={styles.words}>
        <View>
          <Text numberOfLines={1}>{name}</Text>
          <Text kind="note" numberOfLines={1}>
            {author}
          </Text>
        </View>
        <View style={styles.line}>
          <View style={[styles.facts, from === 'cart' ? styles.stacked : styles.prices]}>
            <View style={styles.prices}>
              <Price amount={toPay} free={FREE} />
              {Number(toPay) < Number(price) && (
                <Text kind="tiny" style={styles.struck}>
                  {formatYuan(price)}
                </Text>
              )}
            </View>
            {businessTypes[businessType] && <Text style={styles.type}>{businessTypes[businessType]}</Text>}
          </View>
          {children}
        </View>
      </View>
    </>
  );
  if (!link && !onPress) return <View style={[styles.card, style]}>{face}</View>;
  // Empty parts are dropped before joining, so a missing author or stamp leaves no doubled comma
  // in the name.
  return (
    <Pressable
      role={link ? 'link' : 'button'}
      name={[name, author, priceText(toPay, FREE), stamp].filter(Boolean).join('，')}
      namedByContent
      link={link}
      onPress={onPress}
      style={[styles.card, style]}
    >
      {face}
    </Pressable>
  );
}

/**
 * Fills the parent view, which otherwise holds only the picture, and centres a ring of 48 in a
 * disc of 56, leaving a rim 4 wide.
 */
const Stamp = ({ text }: { text: string }) => (
  <View style={[StyleSheet.absoluteFill, styles.centre]}>
    <View style={[styles.centre, styles.disc]}>
      <View style={[styles.centre, styles.ring]}>
        <Text style={styles.stamp}>{text}</Text>
      </View>
    </View>
  </View>
);

const styles = createStyles({
  card: { flexDirection: 'row', gap: 10 },
  picture: { borderRadius: theme.radius_sm },
  words: { flex: 1, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'flex-end' },
  facts: { flex: 1 },
  stacked: { alignItems: 'flex-start' },
  // Grows, since phones would wrap a line that is exactly as wide as its texts.
  prices: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 6,
  },
  struck: { textDecorationLine: 'line-through' },
  type: {
    paddingHorizontal: 4,
    borderRadius: theme.radius_xs,
    fontSize: theme.font_size_icontext,
    color: theme.brand_primary,
    backgroundColor: theme.primary_background,
  },
  centre: { alignItems: 'center', justifyContent: 'center' },
  disc: { width: 56, height: 56, borderRadius: 28, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  ring: { width: 48, height: 48, borderRadius: 24, borderWidth: 1, borderColor: theme.white },
  stamp: { fontSize: theme.font_size_caption, color: theme.white, transform: [{ rotate: '-45deg' }] },
});
