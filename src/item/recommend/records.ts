import type { ItemTagRecord } from '../../kit';

/** An item as the recommendation service and designed pages give it. */
export interface RecommendEntry {
  itemId?: number | string;
  id?: number | string;
  itemName?: string;
  name?: string;
  /** Fen. */
  lowPrice?: number | null;
  iosPrice?: number | null;
  mainImage?: string;
  advertise?: string | null;
  otherAttributeMap?: { BASIC?: { 作者?: { attrVal?: string } } } | null;
  author?: string | null;
  courseType?: string | null;
  extra?: { author?: string | null; courseType?: string | null } | null;
  tagList?: readonly ItemTagRecord[] | null;
}

/** What a card shows. */
export interface RecommendCard {
  name: string;
  /** Fen. */
  price?: number;
  mainImage: string;
  author?: string;
  itemId?: number | string;
  /** `audio`, `video`, or empty. */
  courseType: string;
}

/** The request's parameters, and those passed on to the item's page. */
export interface RecommendParams {
  /** The id of a category, recommendation, position or item, depending on the request type. */
  id?: number | string;
  itemSize?: number;
  categoryId?: number | string;
  reloadBack?: boolean;
  recommendReportItem?: { recommendSource: string };
  [further: string]: unknown;
}
