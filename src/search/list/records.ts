import type { ItemKind } from '../../base/item-types';

export interface ItemActivity {
  code?: string;
  tag?: string;
  activityId?: number | string;
  startAt?: number;
  expiredAt?: number;
  /** Fen. */
  discountPrice?: number | null;
}

/** An item as lists of items are given it. */
export interface SearchItem extends ItemKind {
  id: number | string;
  name?: string;
  itemName?: string;
  mainImage?: string;
  itemImageUrl?: string;
  /** Fen; on an iPhone already the price there. */
  lowPrice?: number | null;
  iosPrice?: number | null;
  author?: string | null;
  /** 9 marks an ebook in lists that name no business type. */
  categoryId?: number;
  categoryIds?: readonly number[];
  activities?: readonly ItemActivity[] | null;
}
