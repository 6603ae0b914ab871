/*
 * Works out the prices and stamps of goods from a list entry and the details fetched for it. Both
 * candidate functions take the selected SKU's prices, fall back to those of the list entry, and
 * let a running activity override the price to pay. The time is passed in as `now`, so that one
 * moment applies to a whole row and tests can fix it.
 */
import { isAndroid, isIOS, isPC, isWeb, timeOf } from '../../app/hub';
import type {
  ChosenGoods,
  Goods,
  GoodsSearchEntry,
  ItemDetailsEntry,
  PriceField,
  PurchasedSku,
  TimedActivity,
} from '../records';

const DELETED = -3;
const unsoldTexts: Record<number, string> = { [-1]: '已下架', [-2]: '已冻结', [DELETED]: '已删除' };

/** Why an item is no longer sold, or undefined. */
export const unsoldText = ({ status }: Goods): string | undefined => unsoldTexts[Number(status)];

/**
 * A presale hides a price cut, and either of them hides the unsold status.
 */
export const stampOf = (goods: Goods) => (goods.presell ? '预售' : goods.simple ? '直降' : unsoldText(goods));

function platformPriceField(): PriceField {
  if (isAndroid) return 'androidPrice';
  if (isIOS) return 'iosPrice';
  if (isPC) return 'pcPrice';
  return isWeb ? 'h5Price' : 'originalPrice';
}

type Details = ItemDetailsEntry | null | undefined;

export const selectedSkuOf = (details: Details) =>
  details?.skus?.find((sku) => sku.id === details.selectedSkuId);

/** The list price and this platform's price, if the selected SKU has them. */
function skuPricesOf(details: Details) {
  const { price, extraPrice } = selectedSkuOf(details) ?? {};
  if (!extraPrice) return undefined;
  // `||` treats a platform price of 0 as not set: 0 with a SKU price of 80 gives 80.
  return { price: extraPrice.originalPrice, discountPrice: extraPrice[platformPriceField()] || price };
}

const setsPrice = ({ code }: TimedActivity) => code === 'simple' || code === 'presell';
/**
 * The start is exclusive and the end inclusive: from 1000 to 2000, 1000 is too early, while 1001
 * and 2000 count.
 */
const isRunning = ({ startAt, expiredAt }: TimedActivity, now: number) =>
  timeOf(startAt) < now && now <= timeOf(expiredAt);

/** A row of the goods picker: what it shows, and what it adds to the post. */
export interface Candidate {
  /**
   * The SKU's id for a purchase, so two SKUs of one item stay separate rows; the item's id for a
   * search hit.
   */
  id: number;
  shown: Goods;
  goods: ChosenGoods;
}

/** Shows the price paid at the time, but adds the item to the post at today's price. */
export function purchasedCandidate(sku: PurchasedSku, details: Details, now: number): Candidate {
  const { salePrice, itemInfo } = sku;
  const { activity, activityPrice } = details?.activityForSku ?? {};
  const facts = { author: sku.extra?.author, businessType: sku.itemBusinessType };
  // A missing or empty `itemInfo` counts as deleted, whatever the purchase itself says.
  const status = Object.keys(itemInfo ?? {}).length ? itemInfo?.status : DELETED;
  // In `goods` later spreads win: the price paid is only a fallback for the SKU's prices, and a
  // running activity has to come last to replace the discount price.
  return {
    id: sku.skuId,
    shown: { ...facts, mainImage: sku.skuImg, name: sku.skuName, price: salePrice, status },
    goods: {
      id: sku.itemId,
      ...itemInfo,
      ...facts,
      ...(skuPricesOf(details) ?? { price: salePrice, discountPrice: salePrice }),
      ...(activity && setsPrice(activity) && isRunning(activity, now) && { discountPrice: activityPrice }),
    },
  };
}

export function foundCandidate(entry: GoodsSearchEntry, details: Details, now: number): Candidate {
  const { id, name, mainImage, author, status, businessType } = entry;
  const prices = skuPricesOf(details) ?? { price: entry.highPrice, discountPrice: entry.lowPrice };
  const activity = entry.activities?.find(setsPrice);
  const discountPrice = activity && isRunning(activity, now) ? activity.discountPrice : prices.discountPrice;
  const facts = { name, mainImage, author, status, businessType };
  // `shown` has a single price, so a card draws it without a struck one; `goods` keeps both.
  return { id, shown: { ...facts, price: discountPrice }, goods: { id, ...facts, ...prices, discountPrice } };
}
