import type { ItemId } from '../base/item-types';

/** What a list knows of an item. */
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
  // Search marks what it has found.
  previews.set(String(itemId), {
    name: name?.replaceAll(/<\/?em>/g, ''),
    mainImage,
    lowPrice,
    courseType,
  });
}
export const previewOf = (itemId: ItemId) => previews.get(String(itemId));
