/*
 * Draws one search result as a pressable card, in a row or column layout. Name, price, banner and
 * tags are derived from the item first, then used twice: for the visible parts and for the single
 * accessible name of the whole card. The finished card is returned in one of three ways: with a
 * cart button laid over it, inside a swipe action for deletion, or as it is. The cart button comes
 * first, so it excludes swiping.
 */
import { memo } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { getItemTagType, linkTo, COURSE_ASPECT_RATIO } from '../../app/hub';
import {
  Image,
  MarkerText,
  Pressable,
  Price,
  SwipeAction,
  Text,
  calcRectSize,
  createStyles,
  markerLabel,
  priceText,
  rem,
  theme,
} from '../../kit';
import { AddToCart } from './AddToCart';
import { currentPriceOf, splitActivityTags } from './activity-tags';
import { plainNameOf } from './highlights';
import type { SearchItem } from './records';

/**
 * Only `rowData` is required. The component is memoized with a shallow comparison, so callbacks
 * and styles created anew on each render of the parent make each card render again.
 */
interface ItemListItemProps {
  rowData: SearchItem;
  isTwoCol?: boolean;
  /** For a promotion's add-on page: shows a cart button instead of the tags. */
  onAddToCart?(item: SearchItem): Promise<unknown>;
  onPress?(item: SearchItem): void;
  /** The row can be swiped open and deleted. */
  editable?: boolean;
  onDelete?(item: SearchItem): void;
  style?: StyleProp<ViewStyle>;
}

/** An item as a row, or as one of two cards side by side. */
export const ItemListItem = memo(function ItemListItem({
  rowData,
  isTwoCol = false,
  onAddToCart,
  onPress,
  editable,
  onDelete,
  style,
}: ItemListItemProps) {
  const { author } = rowData;
  const name = plainNameOf(rowData);
  const { activityUnderImg, activitiesSmall } = splitActivityTags(rowData.activities);
  const price = currentPriceOf(rowData);
  // Category 9 is marked as an ebook only if the item's own data yields no marker.
  const marker = getItemTagType(rowData) ?? (rowData.categoryId === 9 ? 'ebook' : undefined);

  // Empty when the cart button replaces the tags, so that the accessible name doesn't mention tags
  // that nobody sees.
  const tagNames = onAddToCart ? [] : activitiesSmall.map(({ tag }) => tag);
  // The accessible name, in display order.
  const words = [
    activityUnderImg?.tag,
    name,
    author,
    ...(isTwoCol ? [] : tagNames),
    priceText(price),
    markerLabel(marker),
    ...(isTwoCol ? tagNames : []),
  ];
  // Requires at least one activity with a tag text. Otherwise the row would still take up its
  // fixed height and margin while showing nothing. Without an activity id, the text itself serves
  // as the key.
  const tags = !onAddToCart && activitiesSmall.some(({ tag }) => tag) && (
    <View style={styles.tags}>
      {activitiesSmall.map(
        ({ tag, activityId }) =>
          tag && (
            <Text key={activityId ?? tag} numberOfLines={1} style={styles.tag}>
              {tag}
            </Text>
          ),
      )}
    </View>
  );
  // Built once for all three ways of returning it. Empty parts are dropped before joining, so a
  // presale without an author reads "预售中，红楼梦，¥15.00" with no doubled commas.
  const card = (
    <Pressable
      name={words.filter(Boolean).join('，')}
      link={linkTo('Item', { itemId: rowData.id })}
      onPress={() => onPress?.(rowData)}
      feedback="shade"
      tight
      style={[styles.card, isTwoCol ? [styles.column, styles.padded] : styles.row, style]}
    >
      <View>
        <Picture item={rowData} isTwoCol={isTwoCol} />
        {activityUnderImg && (
          <View style={[styles.strip, { backgroundColor: activityUnderImg.color }]}>
            <Text style={styles.stripText}>{activityUnderImg.tag}</Text>
          </View>
        )}
      </View>
      <View style={[styles.texts, isTwoCol && styles.textsBelow]}>
        <View>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {author ? (
            <Text numberOfLines={1} style={styles.author}>
              {author}
            </Text>
          ) : null}
        </View>
        <View>
          {!isTwoCol && tags}
          <View style={styles.foot}>
            <Price amount={price} size={18} />
            {marker && <MarkerText type={marker} style={styles.marker} />}
            {onAddToCart && <View style={styles.buttonSpace} />}
          </View>
          {isTwoCol && tags}
        </View>
      </View>
    </Pressable>
  );
  // Beside the link: inside of it, a screen reader on a phone wouldn't find the button.
  if (onAddToCart)
    return (
      <View style={isTwoCol && styles.column}>
        {card}
        <View style={[styles.button, isTwoCol ? styles.buttonOfColumn : styles.buttonOfRow]}>
          <AddToCart itemName={name} onAdd={() => onAddToCart(rowData)} />
        </View>
      </View>
    );
  // Reached only without `onAddToCart`: a card with a cart button can't be swiped, even if
  // `editable` is set.
  if (!editable) return card;
  // Deletion is left to the parent. The card only passes its item on and doesn't hide itself.
  const remove = { text: '删除', onPress: () => onDelete?.(rowData), style: styles.delete };
  return (
    <SwipeAction autoClose right={[remove]} style={styles.swipe}>
      {card}
    </SwipeAction>
  );
});

/** A course's wide cover is centred on a background, to match the square pictures of books. */
function Picture({ item, isTwoCol }: { item: SearchItem; isTwoCol: boolean }) {
  // The item image stands in only if the main image is null or undefined; an empty text would be
  // used as it is.
  const source = { uri: item.mainImage ?? item.itemImageUrl };
  // The side depends on the layout and serves as both width and height, so books and courses take
  // up the same square and the texts beside or below them line up.
  const side = isTwoCol ? calcRectSize(rem(31), 2).width : rem(108);
  const square = { width: side, height: side };
  if (!item.courseType) return <Image source={source} style={square} />;
  // The cover fills 88% of the square's width, and its height follows from the course ratio. A
  // side of 108 gives a width of 95, rounded from 95.04.
  const width = Math.round(side * 0.88);
  return (
    <View style={[styles.ground, square]}>
      <Image source={source} style={[styles.cover, { width, height: width / COURSE_ASPECT_RATIO }]} />
    </View>
  );
}

/**
 * Some sizes belong together. `tags` is as high as one `tag` and hides its overflow, so tags that
 * wrap to a second line disappear instead of making the card taller. The cart button is positioned
 * absolutely and takes no room of its own, so `buttonSpace` reserves 28 in the foot to keep the
 * price and marker from running under it.
 */
const styles = createStyles({
  card: { marginBottom: 8, borderRadius: theme.radius_md, overflow: 'hidden', backgroundColor: theme.white },
  row: { flexDirection: 'row', padding: 10 },
  column: { flexGrow: 1 },
  padded: { paddingBottom: 12 },
  swipe: { marginBottom: 8 },
  delete: { width: 72, backgroundColor: theme.brand_primary, color: theme.white },
  ground: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color_border },
  cover: { borderRadius: theme.radius_sm },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  stripText: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.white },
  texts: { flex: 1, minWidth: 0, paddingLeft: 8, paddingRight: 2, justifyContent: 'space-between' },
  // Absorbs the extra height of a neighbour's longer name, so that prices in a row align.
  textsBelow: { marginTop: 8, paddingHorizontal: 8 },
  name: { marginTop: 2, marginBottom: 4, fontSize: theme.font_size_base, lineHeight: 20 },
  author: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_text_secondary },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, height: 16, marginTop: 8, overflow: 'hidden' },
  tag: {
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 2,
    fontSize: theme.font_size_icontext,
    lineHeight: 16,
    color: theme.white,
    backgroundColor: theme.brand_primary,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  marker: { alignSelf: 'center' },
  buttonSpace: { width: 28, height: 22, marginLeft: 'auto' },
  button: { position: 'absolute' },
  buttonOfRow: { right: 12, bottom: 18 },
  buttonOfColumn: { right: 2, bottom: 20 },
});
