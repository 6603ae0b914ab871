/*
 * Splits a section's goods into pages and shows them as a carousel with dots, or as a plain grid
 * if one page is enough. `pagesOf` does the splitting from the designer's settings, and the
 * component draws each page as a wrapping grid of `GoodsItemCard`. The carousel reports its page
 * through `setCurrent`, which moves the dots.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Carousel, PageDots, createStyles, rem } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { listOf, type DesignProps } from '../page/contract';
import { isOn } from '../page/settings';
import { useFrameWidth } from '../page/frame-style';
import GoodsItemCard from './GoodsItemCard';
import { GoodsSection } from './GoodsSection';
import { itemInfoOf, itemLink, type GoodsRecord } from './records';

interface Settings extends HeaderSettings {
  /** "2": two large cards in a line, else three small ones. */
  itemInLine: string | number;
  /** "1": one line on a page, else two. */
  lineSizes: string | number;
  /** "2": all goods at once. */
  itemInLineType: string | number;
  showAuthor: string | boolean;
  isShowTag: string;
}

/** Splits the goods into pages according to the designer's settings. */
export function pagesOf<Row>(goods: readonly Row[], settings: Partial<Settings>): Row[][] {
  const { itemInLine, lineSizes, itemInLineType } = settings;
  // Settings may be text or numbers, hence `Number`. Cards per line times lines gives the size:
  // "2" and "1" make 2 * 1 = 2, and with neither set it is 3 * 2 = 6. An `itemInLineType` of 2
  // overrides both and puts everything on one page.
  const size =
    Number(itemInLineType) === 2
      ? goods.length
      : (Number(itemInLine) === 2 ? 2 : 3) * (Number(lineSizes) === 1 ? 1 : 2);
  // Eight goods at size 6 give ceil(8 / 6) = 2 pages, of 6 and 2, as `slice` stops at the end.
  // Without goods the size can be 0; dividing by 1 instead avoids 0 / 0 and gives no pages.
  return Array.from({ length: Math.ceil(goods.length / (size || 1)) }, (_, page) =>
    goods.slice(page * size, (page + 1) * size),
  );
}

/** `design/sectionspopular` */
export default function SectionsPopular({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, GoodsRecord[]>) {
  const pages = pagesOf(listOf(serviceDatas), designContext);
  const [current, setCurrent] = useState(0);
  // The grid's side padding is taken off here because `GoodsItemCard` does not subtract it from a
  // given width.
  const width = useFrameWidth(designContext) - rem(24);
  // The card type repeats the `itemInLine` test of `pagesOf`. Both must agree, or a page would
  // hold a number of cards that does not fill its lines.
  const drawn = pages.map((goods, page) => (
    // oxlint-disable-next-line react/no-array-index-key -- pages have no id
    <View key={page} style={styles.grid}>
      {goods.map((item, index) => (
        <GoodsItemCard
          // oxlint-disable-next-line react/no-array-index-key -- the designer may show an item twice
          key={index}
          itemType={Number(designContext.itemInLine) === 2 ? 'Full' : 'Simple'}
          itemInfo={itemInfoOf(item, isOn(designContext.showAuthor))}
          designContext={designContext}
          width={width}
          link={linkToUrl(itemLink(item.itemId), gotoPage)}
        />
      ))}
    </View>
  ));
  // With no goods `drawn` is empty, and the heading is still shown.
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage}>
      {pages.length > 1 ? (
        <View>
          <Carousel dots={false} afterChange={setCurrent}>
            {drawn}
          </Carousel>
          <PageDots index={current} size={pages.length} />
        </View>
      ) : (
        drawn
      )}
    </GoodsSection>
  );
}

const styles = createStyles({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, columnGap: 8, rowGap: 14 },
});
