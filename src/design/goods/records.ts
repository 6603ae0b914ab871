import type { ItemTagRecord } from '../../kit';

/** An item as the server sends it to a goods section. Prices are in fen. */
export interface GoodsRecord {
  itemId: string | number;
  itemName: string;
  mainImage?: string;
  lowPrice?: number;
  iosPrice?: number | null;
  discountPrice?: number | null;
  /** A one-line teaser. */
  advertise?: string;
  tagList?: ItemTagRecord[];
  courseType?: string;
  docentName?: string;
  otherAttributeMap?: { BASIC?: Record<string, { attrVal?: string } | undefined> };
}

/** The data of a goods card. */
export interface ItemInfo {
  itemId?: string | number;
  name: string;
  mainImage?: string;
  author?: string;
  price?: number;
  iosPrice?: number | null;
  discountPrice?: number | null;
  advertise?: string;
  courseType?: string;
  tagList?: ItemTagRecord[];
}

export const writerOf = ({ otherAttributeMap }: Pick<GoodsRecord, 'otherAttributeMap'>) =>
  otherAttributeMap?.BASIC?.['作者']?.attrVal;

export function itemInfoOf(goods: GoodsRecord, showAuthor = true): ItemInfo {
  const { itemName: name, lowPrice: price, docentName, ...info } = goods;
  // The lecturer of a course, else the author of a book.
  return { ...info, name, price, author: showAuthor ? docentName || writerOf(goods) : undefined };
}

export const itemLink = (id: string | number) => `/items/${id}`;
