import type { ItemTagRecord } from '../../kit';

/** An item as the recommendation service and designed pages give it. */
export interface RecommendEntry {
  itemId?: number | string;
  id?: number | string;
  itemName?: string;
  name?: string;
  /** Fen; on an iPhone already the price there. */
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
  /** `audio`, `video`, or nothing. */
  courseType: string;
}

/** The request, and what travels on to the item's page. */
export interface RecommendParams {
  /** A category, a recommendation, a place in the app, or an item, by the kind of the request. */
  id?: number | string;
  itemSize?: number;
  categoryId?: number | string;
  reloadBack?: boolean;
  recommendReportItem?: { recommendSource: string };
  [further: string]: unknown;
}
