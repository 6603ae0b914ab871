import { isIOS } from '../platform/flags';

/** A number from the server, or a string from a URL. */
export type ItemId = number | string;

/** The fields that determine the type of an item, a search hit, a cart line or an order line. */
export interface ItemKind {
  businessType?: number | string | null;
  itemBusinessType?: number | string | null;
  bizCode?: string | null;
  courseType?: string | null;
  extra?: { courseType?: string | null } | null;
  itemAttributes?: { courseType?: string | null } | null;
  metaAttributes?: { GROUP_SKU?: unknown } | null;
}
type Kind = ItemKind | null | undefined;

// The checks for ebooks, courses and cards use `Number()`, because their type can also arrive as a string.
export const isNotBook = (record: Kind) => record?.businessType === 1;
const isPhysicalBook = (record: Kind) => record?.businessType === 2;
export const isEBook = (record: Kind) =>
  Number(record?.businessType) === 3 || record?.bizCode === 'cart_qmbk_ereader.cart_line_ebook';
const isSollan = (record: Kind) => record?.businessType === 4;
export const isKnowledgePayment = (record: Kind) =>
  Number(record?.businessType) === 5 || record?.bizCode === 'cart_qmbk_mix.cart_line_course';

/** `key` names the field that holds the business type. */
const hasNumber = (record: object | null | undefined, key: string, number: number) =>
  Number((record as Record<string, unknown> | null | undefined)?.[key]) === number;
export const isEntityShopCart = (record: object | null | undefined, key = 'businessType') =>
  hasNumber(record, key, 6);
const isVirtualShopCart = (record: object | null | undefined, key = 'businessType') =>
  hasNumber(record, key, 7);

const isCourseOf = (record: Kind, kind: string) =>
  isKnowledgePayment(record) &&
  [record?.courseType, record?.extra?.courseType, record?.itemAttributes?.courseType].includes(kind);
const isVideoCourse = (record: Kind) => isCourseOf(record, 'video');
const isAudioCourse = (record: Kind) => isCourseOf(record, 'audio');

/** An item that stands for a group of items. */
const isGroupSKU = (record: Kind) => record?.metaAttributes?.GROUP_SKU;

const names: readonly [string, (record: Kind) => unknown][] = [
  ['普通图书', isPhysicalBook],
  ['非图', isNotBook],
  ['电子书', isEBook],
  ['Sollan', isSollan],
  ['知识付费', isKnowledgePayment],
  ['实物购物卡', (record) => isEntityShopCart(record)],
  ['电子购物卡', (record) => isVirtualShopCart(record)],
  ['商品组', isGroupSKU],
];
export const getItemTypeNames = (record: Kind) => names.filter(([, is]) => is(record)).map(([name]) => name);
export const getItemTypeDescription = (record: Kind) => getItemTypeNames(record).join(',');

/** The marker for an item's card. Physical items have none. */
export function getItemTagType(record: Kind): 'ebook' | 'video' | 'audio' | undefined {
  if (isEBook(record) || record?.itemBusinessType === 3) return 'ebook';
  if (isVideoCourse(record) || record?.courseType === 'video') return 'video';
  if (isAudioCourse(record) || record?.courseType === 'audio') return 'audio';
  return undefined;
}

interface Priced {
  lowPrice?: number | null;
  iosPrice?: number | null;
}
/**
 * On iOS an item costs its `iosPrice` if it has one, because of the App Store's commission. Every service that
 * returns items passes them through here.
 */
export const withDevicePrice = <Item extends Priced | null | undefined>(item: Item): Item =>
  isIOS && item?.iosPrice != null ? { ...item, lowPrice: item.iosPrice } : item;

/** The same for a page of items. */
export const withDevicePrices = <Page extends { data?: readonly (Priced | null | undefined)[] | null }>(
  page: Page,
): Page => (isIOS && page.data ? { ...page, data: page.data.map(withDevicePrice) } : page);

/** The width of a course's cover divided by its height. */
export const COURSE_ASPECT_RATIO = 1.71;
