import { memo } from 'react';
import { View } from 'react-native';
import { linkTo, COURSE_ASPECT_RATIO } from '../../app/hub';
import {
  Image,
  ItemTag,
  MarkerText,
  Pressable,
  Price,
  Text,
  createStyles,
  markerLabel,
  priceText,
  theme,
  useWindowWidth,
  tagText,
} from '../../kit';
import type { ItemTagRecord } from '../../kit';
import type { RecommendCard, RecommendParams } from './records';

export interface CardLooks {
  hasAuthor?: boolean;
  /** Overrides `hasAuthor`. */
  hiddenAuthor?: boolean;
  /** The width of the block; the window's by default. */
  frameWidth?: number;
  /** The block's horizontal margin. */
  spaceSize?: number;
  /** The gap between the two columns. */
  middleSize?: number;
  /** A card's padding. */
  paddingSize?: number;
  backColor?: string;
  /** Courses have wide pictures. */
  imgType?: 'course' | (string & {});
  /** Defers the pictures while the block is far below the viewport. */
  lazyImage?: boolean;
  /** Settings of the designed page around it. */
  designContext?: { isShowTag?: string | boolean };
}
interface RecommendItemProps extends CardLooks {
  /** Without it the card is an empty placeholder. */
  itemData?: RecommendCard;
  tag?: ItemTagRecord;
  /** Passed on to the item's page. */
  params?: RecommendParams;
  onPress?(card: RecommendCard): void;
}

export const RecommendItem = memo(function RecommendItem({
  itemData,
  tag,
  params,
  onPress,
  hasAuthor = true,
  hiddenAuthor,
  frameWidth,
  spaceSize = 12,
  middleSize = 10,
  paddingSize = 8,
  backColor = theme.white,
  imgType,
  lazyImage,
  designContext,
}: RecommendItemProps) {
  const windowWidth = useWindowWidth();
  const width = ((frameWidth ?? windowWidth) - 2 * spaceSize - middleSize) / 2;
  const box = { width, padding: paddingSize, backgroundColor: backColor };
  if (!itemData) return <View style={[styles.card, box]} />;

  const { name, author, price, mainImage, courseType } = itemData;
  const showsAuthor = hasAuthor && !hiddenAuthor;
  const side = width - 2 * paddingSize;
  const picture = { width: side, height: imgType === 'course' ? side / COURSE_ASPECT_RATIO : side };
  const words = [
    tagText(tag, designContext),
    name,
    showsAuthor && author,
    priceText(price),
    markerLabel(courseType),
  ];
  return (
    <Pressable
      name={words.filter(Boolean).join('，')}
      link={itemData.itemId ? linkTo('Item', { itemId: itemData.itemId, ...params }) : undefined}
      onPress={() => onPress?.(itemData)}
      tight
      style={[styles.card, box]}
    >
      <View style={picture}>
        {!lazyImage && <Image source={{ uri: mainImage }} style={picture} />}
        <ItemTag tag={tag} designContext={designContext} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {showsAuthor && (
          <Text numberOfLines={1} style={styles.author}>
            {author}
          </Text>
        )}
      </View>
      <View style={styles.foot}>
        <Price amount={price} size={18} />
        {!!courseType && <MarkerText type={courseType} />}
      </View>
    </Pressable>
  );
});

const styles = createStyles({
  card: { marginBottom: 8, borderRadius: theme.radius_md },
  // Absorbs the extra height of a neighbour's longer name, so that prices in a row align.
  words: { flexGrow: 1, marginTop: 10 },
  name: { fontSize: theme.font_size_base, lineHeight: 20 },
  author: { marginTop: 2, fontSize: theme.font_size_caption, lineHeight: 16, color: theme.gray },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 4 },
});
