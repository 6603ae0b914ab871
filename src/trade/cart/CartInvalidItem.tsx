/*
 * Draws a cart line that can't be bought any more: greyed, with a tag before the picture and a
 * round stamp on it instead of a tick and a quantity. The reason comes from the line's
 * `extra.invalidType` through a small table. The row still links to the item, and a swipe uncovers
 * its removal, which runs through `useCart`.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { getItemTagType } from '../../app/hub';
import {
  Image,
  MarkerText,
  Pressable,
  SwipeAction,
  Text,
  createStyles,
  priceText,
  theme,
  markerLabel,
} from '../../kit';
import type { CartLine } from '../records';
import { choiceOf } from './lines';
import { itemLink, useCart } from './use-cart';

/** Why a line can't be bought any more: the tag before its name, and the stamp on its picture. */
const reasons: Readonly<Record<string, { tag: string; stamp: string }>> = {
  INVENTORY_LACKING: { tag: '失效', stamp: '本地无货' },
  INVENTORY_SHORTAGE: { tag: '已售罄', stamp: '暂时缺货' },
};
/**
 * Stands in for any reason the table doesn't know, so a new type or a missing one still gets a tag
 * and a stamp.
 */
const offTheShelf = { tag: '失效', stamp: '已下架' };

/**
 * `memo` compares the `line` object by identity, so a changed line has to arrive as a new object;
 * one altered in place wouldn't redraw the row.
 */
export const CartInvalidItem = memo(function CartInvalidItem({ line }: { line: CartLine }) {
  const { remove, askToRemove } = useCart();
  const { cartLineId, title, skuImageUrl, price, extra, itemAttributes } = line;
  // The empty key serves lines without a type: it has no entry in the table, so the lookup ends at
  // `offTheShelf` like any unknown type.
  const { tag, stamp } = reasons[extra?.invalidType ?? ''] ?? offTheShelf;
  const marker = getItemTagType(itemAttributes);
  const choice = choiceOf(line);
  // A disabled line goes straight to `remove`, any other through `askToRemove`; both take a list
  // of ids, here with one entry. The cancel action has no handler of its own. The spoken name
  // starts with tag and stamp, so the reason is heard before the title, and parts without a value
  // are filtered out.
  return (
    <SwipeAction
      autoClose
      right={[
        { text: '取消', style: styles.cancel },
        { text: '删除', onPress: () => (line.isDisabled ? remove : askToRemove)([cartLineId]) },
      ]}
    >
      <Pressable
        name={[tag, stamp, title, choice, priceText(price?.summaryRealPrice), markerLabel(marker)]
          .filter(Boolean)
          .join('，')}
        link={itemLink(line.itemId)}
        tight
        style={styles.row}
      >
        <View style={styles.tagColumn}>
          <Text style={styles.tag}>{tag}</Text>
        </View>
        <View>
          <Image source={{ uri: skuImageUrl }} style={styles.picture} />
          <View style={styles.veil}>
            <Text style={styles.stamp}>{stamp}</Text>
          </View>
        </View>
        <View style={styles.words}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={1} style={styles.note}>
            {choice}
          </Text>
          <View style={styles.foot}>
            <Text style={styles.price}>{priceText(price?.summaryRealPrice)}</Text>
            {marker && <MarkerText type={marker} color={theme.gray} />}
          </View>
        </View>
      </Pressable>
    </SwipeAction>
  );
});

/**
 * Edge of the picture, from which the stamp's place is derived: (80 - 56) / 2 = 12 from the top
 * and left centres a circle of 56. Changing this number keeps it centred, but the circle's own 56
 * and its radius of 28 have to change together.
 */
const side = 80;
const styles = createStyles({
  row: { flexDirection: 'row', paddingVertical: 10, paddingRight: 12, backgroundColor: theme.white },
  tagColumn: { width: 48, alignItems: 'center', justifyContent: 'center' },
  tag: {
    paddingHorizontal: 3,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.gray,
    fontSize: theme.font_size_icontext,
    lineHeight: 16,
    color: theme.white,
  },
  picture: { width: side, height: side, borderRadius: theme.radius_md, opacity: 0.6 },
  veil: {
    position: 'absolute',
    top: (side - 56) / 2,
    left: (side - 56) / 2,
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.fill_mask,
  },
  stamp: { fontSize: theme.font_size_caption_sm, lineHeight: 14, color: theme.white },
  words: { flex: 1, marginLeft: 10 },
  title: { fontSize: theme.font_size_base, lineHeight: 20, color: theme.gray },
  note: { fontSize: theme.font_size_caption, lineHeight: 18, color: theme.gray },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  price: { fontSize: theme.font_size_base, lineHeight: 18, color: theme.gray },
  cancel: { backgroundColor: theme.gray },
});
