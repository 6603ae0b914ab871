import type { ItemKind } from '../../base/item-types';

export interface ItemActivity {
  code?: string;
  tag?: string;
  activityId?: number | string;
  startAt?: number | null;
  expiredAt?: number | null;
  /** Fen. */
  discountPrice?: number | null;
}

/** An item as item lists receive it. */
export interface SearchItem extends ItemKind {
  id: number | string;
  name?: string;
  itemName?: string;
  mainImage?: string;
  itemImageUrl?: string;
  /** Fen. On iOS it already holds the iOS price. */
  lowPrice?: number | null;
  iosPrice?: number | null;
  author?: string | null;
  /** 9 marks an ebook in lists that have no business type. */
  categoryId?: number;
  categoryIds?: readonly number[];
  activities?: readonly ItemActivity[] | null;
}
