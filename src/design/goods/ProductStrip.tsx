/*
 * Draws a heading and a strip of small cards for the designer's goods, opening an item's page
 * through `gotoPage` when its card is pressed. The items arrive from the section's service data
 * and pass straight to `StripCard`, with `pricesOf` working out the prices if they are wanted.
 */
import { ItemTag } from '../../kit';
import type { ItemTagRecord } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { listOf, type DesignProps } from '../page/contract';
import { GoodsSection } from './GoodsSection';
import { GoodsStrip, StripCard } from './GoodsStrip';
import { pricesOf } from './prices';
import { itemLink } from './records';

/** An item of a strip; prices in fen. */
export interface StripItem {
  id: string | number;
  name: string;
  mainImage?: string;
  tagList?: ItemTagRecord[];
  /**
   * The price fields can be missing, and two of them null. They are not read here; the whole item
   * goes to `pricesOf`.
   */
  lowPrice?: number;
  iosPrice?: number | null;
  discountPrice?: number | null;
}
interface Settings extends HeaderSettings {
  /** Without goods of the designer's choice there is no strip. */
  itemIds: unknown;
  /**
   * Tested for truthiness, as is `showPrice`: any non-empty text turns it on, and an empty text,
   * null or a missing value turns it off.
   */
  showName: unknown;
  showPrice: unknown;
  isShowTag: string;
}

/** `design/product` */
export default function ProductStrip({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, StripItem[]>) {
  const { itemIds, showName, showPrice } = designContext;
  const items = listOf(serviceDatas);
  // Both conditions are needed: service data may be present without a choice of goods, and a
  // choice may come back with no items. Either way the heading disappears too.
  if (!itemIds || !items.length) return null;
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage}>
      <GoodsStrip>
        {items.map((item, index) => (
          <StripCard
            // oxlint-disable-next-line react/no-array-index-key -- the designer may show an item twice
            key={index}
            size={96}
            name={item.name}
            mainImage={item.mainImage}
            hasName={!!showName}
            prices={showPrice ? pricesOf(item, 'strip') : undefined}
            corner={<ItemTag tag={item.tagList?.[0]} designContext={designContext} />}
            onPress={() => gotoPage(itemLink(item.id))}
          />
        ))}
      </GoodsStrip>
    </GoodsSection>
  );
}
