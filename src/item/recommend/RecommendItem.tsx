import { memo } from 'react';
import { View } from 'react-native';
import { Image, Pressable, Text, createStyles, theme, useWindowWidth } from '../../kit';
import { Price, priceText } from '../../kit/cards';
import { ItemTag, MarkerText, type ItemTagRecord } from '../../kit/tags';
import type { RecommendCard } from './records';

export interface CardLooks {
  hasAuthor?: boolean;
  /** Wins over `hasAuthor`. */
  hiddenAuthor?: boolean;
  /** Left and right of the block. */
  spaceSize?: number;
  /** Between the two columns. */
  middleSize?: number;
  /** Inside a card. */
  paddingSize?: number;
  backColor?: string;
  /** Courses have wide pictures. */
  imgType?: 'course' | (string & {});
  /** No pictures yet: the block lies far below the window. */
  lazyImage?: boolean;
  /** Settings of the designed page around it. */
  designContext?: { isShowTag?: string | boolean };
}
interface RecommendItemProps extends CardLooks {
  /** Without it the card is an empty place. */
  itemData?: RecommendCard;
  tag?: ItemTagRecord;
  onPress?(card: RecommendCard): void;
}
const courseRatio = 1.71;

export const RecommendItem = memo(function RecommendItem({
  itemData,
  tag,
  onPress,
  hasAuthor = true,
  hiddenAuthor,
  spaceSize = 12,
  middleSize = 10,
  paddingSize = 8,
  backColor = theme.white,
  imgType,
  lazyImage,
  designContext,
}: RecommendItemProps) {
  const width = (useWindowWidth() - 2 * spaceSize - middleSize) / 2;
  const box = { width, padding: paddingSize, backgroundColor: backColor };
  if (!itemData) return <View style={[styles.card, box]} />;

  const { name, author, price, mainImage, courseType } = itemData;
  const side = width - 2 * paddingSize;
  const picture = { width: side, height: imgType === 'course' ? side / courseRatio : side };
  return (
    <Pressable
      role="link"
      name={[name, author, priceText(price)].filter(Boolean).join('，')}
      onPress={() => onPress?.(itemData)}
      tight
      style={[styles.card, box]}
    >
      <View style={picture}>
        {!lazyImage && <Image source={{ uri: mainImage }} style={picture} />}
        <ItemTag tag={tag} designContext={designContext} />
      </View>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      {hasAuthor && !hiddenAuthor && (
        <Text numberOfLines={1} style={styles.author}>
          {author}
        </Text>
      )}
      <View style={styles.foot}>
        <Price amount={price} size={18} />
        {!!courseType && <MarkerText type={courseType} />}
      </View>
    </Pressable>
  );
});

const styles = createStyles({
  card: { marginBottom: 8, borderRadius: 4 },
  name: { height: 40, marginTop: 14, fontSize: 14, lineHeight: 20 },
  author: { height: 16, marginTop: 2, fontSize: 12, lineHeight: 16, color: theme.gray },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 8 },
});
