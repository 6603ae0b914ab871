/*
 * Lays out all courses of a section in a wrapping grid, two to a line, under the common heading.
 * Each record is converted by `itemInfoOf` and drawn by `GoodsItemCard`, whose width comes from
 * the section's frame and whose link opens through `gotoPage`.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { createStyles, rem } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { listOf, type DesignProps } from '../page/contract';
import { useFrameWidth } from '../page/frame-style';
import GoodsItemCard from './GoodsItemCard';
import { GoodsSection } from './GoodsSection';
import { itemInfoOf, itemLink, type GoodsRecord } from './records';

interface Settings extends HeaderSettings {
  isShowTag: string;
}

/** `design/popularcourses`: all courses, two per row. */
export default function PopularCourses({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, GoodsRecord[]>) {
  // `GoodsItemCard` uses a given width as it stands, so the grid's side padding has to come off
  // here. Otherwise two cards would be too wide for one line.
  const width = useFrameWidth(designContext) - rem(24);
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage}>
      <View style={styles.grid}>
        {listOf(serviceDatas).map((item, index) => (
          <GoodsItemCard
            // oxlint-disable-next-line react/no-array-index-key -- the designer may show an item twice
            key={index}
            itemType="Full"
            imgType="course"
            itemInfo={itemInfoOf(item)}
            designContext={designContext}
            width={width}
            link={linkToUrl(itemLink(item.itemId), gotoPage)}
          />
        ))}
      </View>
    </GoodsSection>
  );
}

/**
 * The column gap is the counterpart of the `rem(8)` in `useCellWidth`. Widening it here alone
 * could push the second card onto the next line.
 */
const styles = createStyles({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, columnGap: 8, rowGap: 16 },
});
