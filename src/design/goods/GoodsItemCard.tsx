/*
 * Draws one item of a goods section as a pressable card, either a cell in a grid of two or three
 * columns or a whole row. `GoodsItemCard` works out the link, prices, accessible name and footer
 * once, then hands them to `Cell` or `Row`, which differ in layout. `useCellWidth` sizes the
 * cells, and both layouts share `Picture`. A press stores a preview of the item before the
 * caller's own handler runs.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { linkToUrl, COURSE_ASPECT_RATIO } from '../../app/hub';
import {
  Image,
  ItemTag,
  MarkerText,
  Pressable,
  Text,
  createStyles,
  rem,
  theme,
  useWindowWidth,
  markerLabel,
  tagText,
  type Link,
} from '../../kit';
import { rememberPreview } from '../../item';
import { useFirstView } from '../page/contract';
import { PriceLine, pricesText } from './PriceLine';
import { pricesOf } from './prices';
import { itemLink, type ItemInfo } from './records';

export interface GoodsItemCardProps {
  /** 'Simple': a third of the width. 'Full': half. 'Oneline': a whole row. */
  itemType?: 'Simple' | 'Full' | 'Oneline';
  /**
   * Required by the type even for an `empty` cell, which returns before reading it.
   */
  itemInfo: ItemInfo;
  /** Defaults to the item's page. */
  link?: Link;
  onPress?: () => void;
  /** The section's settings; they can hide the corner tag. */
  designContext?: { isShowTag?: string };
  /** "course": the picture is wider than high. */
  imgType?: 'course';
  /** The total width of a row of cards. Defaults to the window's. */
  width?: number;
  /** A blank cell as wide as the card, to fill a short line. */
  empty?: boolean;
}

/** One item in a goods section. */
export default function GoodsItemCard(props: GoodsItemCardProps) {
  const { itemType = 'Simple', itemInfo, designContext, onPress } = props;
  // Calls a hook, so it has to stay above the early return for blank cells.
  const cellWidth = useCellWidth(props);
  // A blank takes the same width as a real card, which keeps the columns of a short last line
  // aligned. A whole row has no neighbours, so `empty` has no effect there.
  if (props.empty && itemType !== 'Oneline') return <View style={{ width: cellWidth }} />;
  // The default applies when `link` is undefined; an item without an id then passes undefined to
  // `linkToUrl` instead of a page address.
  const { link = linkToUrl(itemInfo.itemId ? itemLink(itemInfo.itemId) : undefined) } = props;
  const prices = pricesOf(itemInfo);
  // The accessible name follows the reading order of the card. Missing parts are filtered out so
  // that no doubled commas remain: name "A", author "B" and a price give "A，B，" and the price. The
  // advertising text joins in for 'Oneline', the one layout that shows it.
  const name = [
    tagText(itemInfo.tagList?.[0], designContext),
    itemInfo.name,
    itemType === 'Oneline' && itemInfo.advertise,
    itemInfo.author,
    pricesText(prices),
    markerLabel(itemInfo.courseType),
  ]
    .filter(Boolean)
    .join('，');
  const foot = (
    <View style={styles.foot}>
      <PriceLine {...prices} />
      {!!itemInfo.courseType && <MarkerText type={itemInfo.courseType} />}
    </View>
  );
  const Card = itemType === 'Oneline' ? Row : Cell;
  // Items without an id skip the preview, but the caller's `onPress` still runs.
  const remember = () => {
    // `lowPrice` comes after the spread on purpose: it replaces the item's own value, so the
    // preview carries the price shown on the card.
    if (itemInfo.itemId) rememberPreview(itemInfo.itemId, { ...itemInfo, lowPrice: prices.now });
    onPress?.();
  };
  return (
    <Pressable
      name={name}
      namedByContent={itemType === 'Oneline'}
      tight
      link={link}
      onPress={remember}
      style={styles.card}
    >
      <Card {...props} cellWidth={cellWidth} foot={foot} />
    </Pressable>
  );
}

type CardProps = GoodsItemCardProps & { cellWidth: number; foot: ReactNode };

/**
 * Divides the line among its columns after taking off the gaps, rounding down so that the cards
 * never outgrow it. With a line of 351 and `rem(8)` equal to 8, three columns get floor((351 - 1 -
 * 16) / 3) = 111 and two get floor((351 - 1 - 8) / 2) = 171.
 */
function useCellWidth({ itemType, width: lineWidth }: GoodsItemCardProps) {
  // The side padding is taken off the window's width here, but not off a `width` given by the
  // caller, who must pass the space left for the cards.
  const window = useWindowWidth() - rem(24);
  const columns = itemType === 'Full' ? 2 : 3;
  // On phones a carousel's page is rounded to pixels, so it can be narrower by part of a point.
  return Math.floor(((lineWidth ?? window) - 1 - rem(8) * (columns - 1)) / columns);
}

/**
 * Square unless a height is given. The corner tag follows the image, so it is drawn over it.
 */
function Picture({
  itemInfo,
  designContext,
  width,
  height = width,
}: Pick<CardProps, 'itemInfo' | 'designContext'> & { width: number; height?: number }) {
  return (
    <View>
      <Image
        source={{ uri: itemInfo.mainImage }}
        first={useFirstView()}
        style={[styles.picture, { width, height }]}
      />
      <ItemTag tag={itemInfo.tagList?.[0]} designContext={designContext} />
    </View>
  );
}

/**
 * Both the cell and its last block grow, so cards of unequal text length in one line still have
 * their prices at the bottom. A course picture keeps the cell's width and gets its height from the
 * aspect ratio.
 */
function Cell({ itemType, itemInfo, designContext, imgType, cellWidth: width, foot }: CardProps) {
  const look = itemType === 'Full' ? full : simple;
  return (
    <View style={[styles.cell, { width }]}>
      <Picture
        {...{ itemInfo, designContext, width }}
        height={imgType === 'course' ? width / COURSE_ASPECT_RATIO : width}
      />
      <Text numberOfLines={2} style={look.name}>
        {itemInfo.name}
      </Text>
      {!!itemInfo.author && (
        <Text numberOfLines={1} style={styles.author}>
          {itemInfo.author}
        </Text>
      )}
      {/* Aligns the prices of a row. */}
      <View style={styles.last}>{foot}</View>
    </View>
  );
}

/**
 * Ignores `cellWidth`: the picture has a fixed width and the texts take what is left. The
 * advertising text is shown here and not in `Cell`.
 */
function Row({ itemInfo, designContext, foot }: CardProps) {
  const { name, advertise, author } = itemInfo;
  return (
    <View style={row.row}>
      <Picture {...{ itemInfo, designContext }} width={rem(96)} />
      <View style={row.texts}>
        <Text numberOfLines={1} style={row.name}>
          {name}
        </Text>
        <Text numberOfLines={2} style={row.advertise}>
          {advertise}
        </Text>
        {!!author && (
          <Text numberOfLines={1} style={styles.author}>
            {author}
          </Text>
        )}
        {foot}
      </View>
    </View>
  );
}

const styles = createStyles({
  card: { alignSelf: 'stretch' },
  cell: { flexGrow: 1 },
  last: { flexGrow: 1, justifyContent: 'flex-end' },
  picture: { borderRadius: theme.radius_sm, backgroundColor: theme.fill_grey },
  author: {
    fontSize: theme.font_size_caption,
    lineHeight: 16,
    color: theme.color_text_secondary,
    marginTop: 2,
  },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 4 },
});
const simple = createStyles({ name: { fontSize: theme.font_size_caption, lineHeight: 16, marginTop: 6 } });
const full = createStyles({ name: { fontSize: theme.font_size_base, lineHeight: 20, marginTop: 8 } });
/**
 * The minimum height gives `space-between` room to spread a few short texts; without it they would
 * sit close together.
 */
const row = createStyles({
  row: { flexDirection: 'row', gap: 10 },
  texts: { flex: 1, minWidth: 0, minHeight: 96, justifyContent: 'space-between', gap: 2 },
  name: { fontSize: theme.font_size_base, lineHeight: 20, fontWeight: '600' },
  advertise: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_text_secondary },
});
