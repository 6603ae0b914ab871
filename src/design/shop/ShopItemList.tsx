/*
 * Shows the hub's ShopItemList part with searchShop as its data source, for shop 1 when the design
 * names none.
 */
import { MainPart } from '../../app/hub';
import type { DesignProps } from '../page/contract';
import { searchShop } from '../services';

/** `design/item-list`: all goods of a shop. */
export default function ShopItemList({ shopId = 1 }: DesignProps) {
  return <MainPart name="ShopItemList" shopId={shopId} getData={searchShop} isDesignPart />;
}
