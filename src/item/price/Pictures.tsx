import { useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '../../app/hub';
import { Carousel, Image, ItemTag, Pressable, Text, createStyles, theme, useWindowWidth } from '../../kit';
import type { ItemDTO } from '../records';
import { Parallax } from './Parallax';
import type { ScrollOffset } from './parallax-props';

/** Courses have wide pictures, everything else square ones. */
export const pictureHeight = (width: number, courseType?: string | null) =>
  courseType ? width / 1.71 : width;

/** A full-width carousel of the item's pictures. A tap opens the viewer. */
export function Pictures({ item, imageOffset }: { item: ItemDTO; imageOffset: ScrollOffset }) {
  const { navigate } = useNavigation();
  const width = useWindowWidth();
  const [index, setIndex] = useState(0);
  const size = { width, height: pictureHeight(width, item.extra?.courseType) };
  const urls = [...new Set([item.mainImage, ...(item.images ?? [])].filter((url): url is string => !!url))];
  const open = (at: number) =>
    navigate('ImageView', { images: urls.map((url) => ({ url })), active_index: at });
  return (
    <View style={[styles.area, size]}>
      <Parallax offset={imageOffset} max={size.height / 2}>
        <Carousel dots={false} afterChange={setIndex} name="商品图片" style={size}>
          {urls.map((url, at) => (
            <Pressable
              key={url}
              role="button"
              name={`查看大图，第${at + 1}张`}
              onPress={() => open(at)}
              feedback="none"
              tight
            >
              <Image source={{ uri: url }} first={at === 0} style={size} />
            </Pressable>
          ))}
        </Carousel>
      </Parallax>
      <ItemTag tag={item.tagList?.[0]} />
      {urls.length > 1 && (
        <Text style={styles.counter} aria-hidden>
          {index + 1}/{urls.length}
        </Text>
      )}
    </View>
  );
}

const styles = createStyles({
  area: { overflow: 'hidden', backgroundColor: theme.fill_picture },
  counter: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    paddingHorizontal: 10,
    borderRadius: 11,
    fontSize: theme.font_size_caption,
    lineHeight: 22,
    color: theme.white,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    pointerEvents: 'none',
  },
});
