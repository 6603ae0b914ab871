import { defaultCartType } from '../app/hub';
import type { ItemId } from '../base/item-types';
import type { FullItem, ItemAnswer, ItemState, Offer, RemovedItem, Sku } from './records';

/** Root categories: gift cards have a cart of their own, and one category never runs out of stock. */
export const isGiftCard = (rootCategoryId: number | undefined) =>
  rootCategoryId === 11 || rootCategoryId === 12;
/** Books and gift cards never share a cart, nor its count. */
export const cartTypeOf = (rootCategoryId: number | undefined) =>
  isGiftCard(rootCategoryId) ? 'cart.type.shopping-card' : defaultCartType;
export const UNLIMITED_STOCK_CATEGORY = 100;
const ASSUMED_STOCK = 5;
export const stockOf = (rootCategoryId: number | null | undefined, stock: number | null | undefined) =>
  rootCategoryId === UNLIMITED_STOCK_CATEGORY ? ASSUMED_STOCK : (stock ?? 0);

interface ItemResponse {
  itemId: ItemId;
  answer: ItemAnswer | null;
  /** The response is for another SKU of a cached item; the item's other fields are kept. */
  isRefresh?: boolean;
  /** The response is for a region that the shopper has left: its stock is only a guess. */
  isOtherRegion?: boolean;
}

/** Merges the server's response into the cached items. An item that no longer exists is marked as removed. */
export function withAnswer(
  items: ItemState['items'],
  { itemId, answer, isRefresh, isOtherRegion }: ItemResponse,
): ItemState['items'] {
  if (!answer?.fullItemDTO?.item)
    return { ...items, [itemId]: { itemStatus: 'remove' } satisfies RemovedItem };
  const { selectedSkuStock, activityForSku, selectedSkuId, currentTime: _, ...facts } = answer;
  const held = itemOnSale(items[itemId]);
  const skus = answer.fullItemDTO.skus ?? [];
  const sku = skus.find(({ id }) => id === selectedSkuId) ?? skus[0];
  const { lowPrice, extra } = answer.fullItemDTO.item;
  const offer: Offer = {
    selectedSkuStock: stockOf(answer.rootCategoryId, selectedSkuStock),
    activityForSku: activityForSku ?? {},
  };
  const next: FullItem = {
    ...held,
    ...facts,
    itemStatus: 'added',
    rootCategoryId: answer.rootCategoryId || 2,
    selectedSkuId: isRefresh && held ? held.selectedSkuId : sku?.id,
    offers: {
      ...(isRefresh ? held?.offers : staleOffers(held?.offers)),
      ...(sku && { [sku.id]: isOtherRegion ? (held?.offers[sku.id] ?? { ...offer, isStale: true }) : offer }),
    },
    isPaid: !!answer.paid || (!lowPrice && !!answer.myLesson),
    isCourse: !!extra?.courseType,
  };
  return { ...items, [itemId]: next };
}

/** Stale offers are still shown until they are refetched. */
export const staleOffers = (offers: FullItem['offers'] = {}): FullItem['offers'] =>
  Object.fromEntries(Object.entries(offers).map(([id, offer]) => [id, { ...offer, isStale: true }]));

/** The cached item, unless the shop has removed it. */
export const itemOnSale = (item: FullItem | RemovedItem | undefined): FullItem | undefined =>
  item?.itemStatus === 'added' ? item : undefined;

/** Patches a cached item; does nothing when the item isn't cached. */
export function withFields(
  items: ItemState['items'],
  itemId: ItemId,
  fields: Partial<FullItem>,
): ItemState['items'] {
  const held = itemOnSale(items[itemId]);
  return held ? { ...items, [itemId]: { ...held, ...fields } } : items;
}

const mapItems = (items: ItemState['items'], change: (item: FullItem) => FullItem): ItemState['items'] =>
  Object.fromEntries(
    Object.entries(items).map(([id, item]) => [id, item.itemStatus === 'added' ? change(item) : item]),
  );

/** After a logout the items stay cached, without their per-user fields. */
export const withoutUser = (items: ItemState['items']) =>
  mapItems(items, (item) => ({
    ...item,
    paid: false,
    isPaid: false,
    myLesson: false,
    inCart: false,
    checkIfCollect: false,
  }));

export const withStaleOffers = (items: ItemState['items'], exceptId: unknown) =>
  mapItems(items, (item) =>
    item.fullItemDTO.item.id === Number(exceptId) ? item : { ...item, offers: staleOffers(item.offers) },
  );

export const withoutFavorites = (items: ItemState['items']) =>
  mapItems(items, (item) => ({ ...item, checkIfCollect: false }));

export interface Choice extends Omit<Offer, 'isStale'> {
  selectedSku: Sku | undefined;
  checkIfInventory: boolean;
  /** Whether the server has sent this SKU's own price. */
  isKnown: boolean;
}
const unknown: Offer = { selectedSkuStock: 0, activityForSku: {} };

/** The price and stock of the selected SKU, or of the server's default SKU if none is selected. */
export function choiceOf(
  { fullItemDTO, selectedSkuId, offers }: Pick<FullItem, 'fullItemDTO' | 'selectedSkuId' | 'offers'>,
  skuId = selectedSkuId,
): Choice {
  const offerOf = (id: number | undefined) => (id === undefined ? undefined : offers[id]);
  const offer = offerOf(skuId);
  const selectedSku = fullItemDTO.skus?.find(({ id }) => id === skuId);
  // Until this SKU's price arrives, the default SKU's is the best guess.
  const { selectedSkuStock, activityForSku } = offer ?? offerOf(selectedSkuId) ?? unknown;
  return {
    selectedSku,
    selectedSkuStock,
    activityForSku,
    checkIfInventory: selectedSkuStock > 0,
    isKnown: !!offer && !offer.isStale,
  };
}
