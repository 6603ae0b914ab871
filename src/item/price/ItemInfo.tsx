import { memo } from 'react';
import { View } from 'react-native';
import { getItemTagType } from '../../app/hub';
import { MarkerText, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { Choice } from '../cache';
import { useCollect } from '../page/use-collect';
import type { FullItem } from '../records';
import type { ScrollOffset } from './parallax-props';
import { Pictures } from './Pictures';
import { PriceLine } from './PriceLine';

interface ItemInfoProps {
  item: FullItem;
  choice: Choice;
  /** How far the pictures lag behind the scrolling page. */
  imageOffset: ScrollOffset;
  onRules(type: 'presell' | 'simple'): void;
}

/** The top of the item page: pictures, price, name and the favourite button. */
export const ItemInfo = memo(function ItemInfo({ item, choice, imageOffset, onRules }: ItemInfoProps) {
  const { item: dto } = item.fullItemDTO;
  const marker = getItemTagType(dto);
  return (
    <View style={styles.block}>
      <Pictures item={dto} imageOffset={imageOffset} />
      <PriceLine item={item} choice={choice} onRules={onRules} />
      <View style={styles.heading}>
        <View style={styles.texts}>
          <Text role="heading" aria-level={1} style={styles.name}>
            {dto.name}
          </Text>
          {marker && <MarkerText type={marker} />}
          {!!dto.advertise && <Text style={styles.advertise}>{dto.advertise}</Text>}
        </View>
        <Collect item={item} />
      </View>
    </View>
  );
});

function Collect({ item }: { item: FullItem }) {
  const { checkIfCollect } = item;
  const { isBusy, toggle } = useCollect(item);
  const caption = checkIfCollect ? '已收藏' : '收藏';
  return (
    <Pressable
      role="button"
      name={caption}
      disabled={isBusy}
      onPress={() => void toggle()}
      style={styles.collect}
    >
      <Svg
        type={checkIfCollect ? 'yishoucang' : 'weishoucang'}
        size={22}
        color={checkIfCollect ? theme.brand_primary : theme.color_text_secondary}
      />
      <Text style={[styles.caption, checkIfCollect && styles.collected]}>{caption}</Text>
    </Pressable>
  );
}

const styles = createStyles({
  block: { backgroundColor: theme.white },
  heading: { flexDirection: 'row', paddingTop: 8, paddingBottom: 14, paddingLeft: 12 },
  texts: { flex: 1, gap: 6 },
  name: { fontSize: theme.font_size_headline, lineHeight: 26, fontWeight: '600' },
  advertise: { fontSize: theme.font_size_base, lineHeight: 20, color: theme.color_text_secondary },
  collect: { width: 60, alignItems: 'center', paddingTop: 2, gap: 2 },
  caption: { fontSize: theme.font_size_caption_sm, color: theme.color_text_secondary },
  collected: { color: theme.brand_primary },
});
