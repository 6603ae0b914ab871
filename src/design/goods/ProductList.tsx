/*
 * Shows the goods chosen by the designer as a strip of small cards under the section's heading.
 * The settings decide whether names and prices appear, `pricesOf` prepares the prices, and
 * `itemLinkProps` supplies the link and press handler of each card.
 */
import { ItemTag, tagText } from '../../kit';
import type { ItemTagRecord } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { listOf, type DesignProps } from '../page/contract';
import type { ThinItem } from '../records';
import { GoodsSection } from './GoodsSection';
import { GoodsStrip, StripCard } from './GoodsStrip';
import { itemLinkProps } from './open-item';
import { pricesOf } from './prices';

/**
 * Adds the tags, the first of which is used twice: drawn as the corner and spoken as `cornerText`.
 * The two must stay in step, because `StripCard` cannot read text out of the drawn tag.
 */
interface StripItem extends ThinItem {
  tagList?: ItemTagRecord[];
}
interface Settings extends HeaderSettings {
  /** The strip is hidden if the designer chose no goods. */
  itemIds: unknown;
  /** On with any text, "false" too. So is `showPrice`. */
  showName: unknown;
  showPrice: unknown;
  isShowTag: string;
}

/** `design/product` */
export default function ProductList({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, StripItem[]>) {
  const { itemIds, showName, showPrice } = designContext;
  const items = listOf(serviceDatas);
  // Returning null removes the heading as well, so no empty frame is left on the page.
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
            cornerText={tagText(item.tagList?.[0], designContext)}
            corner={<ItemTag tag={item.tagList?.[0]} designContext={designContext} />}
            {...itemLinkProps(item, gotoPage)}
          />
        ))}
      </GoodsStrip>
    </GoodsSection>
  );
}
