import type { ItemId } from '../base/item-types';

/** The item data available from a list. */
export interface ItemPreview {
  name?: string;
  mainImage?: string;
  /** Fen. */
  lowPrice?: number | null;
  courseType?: string | null;
}

const previews = new Map<string, ItemPreview>();
const MAX_PREVIEWS = 50;

/** Remembers what a list shows of an item, so that the item's page can show it while loading. */
export function rememberPreview(itemId: ItemId, { name, mainImage, lowPrice, courseType }: ItemPreview) {
  if (previews.size >= MAX_PREVIEWS) previews.delete(previews.keys().next().value!);
  previews.set(String(itemId), { name, mainImage, lowPrice, courseType });
}
export const previewOf = (itemId: ItemId) => previews.get(String(itemId));
