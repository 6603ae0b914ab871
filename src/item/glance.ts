import type { ItemId } from '../base/item-types';

/** What a list knows of an item. */
export interface Glance {
  name?: string;
  mainImage?: string;
  /** Fen. */
  lowPrice?: number | null;
  courseType?: string | null;
}

const glances = new Map<string, Glance>();
const most = 50;

/** Whoever opens an item's page from a list may say what it shows there: the page begins with it. */
export function noteGlance(itemId: ItemId, { name, mainImage, lowPrice, courseType }: Glance) {
  if (glances.size >= most) glances.delete(glances.keys().next().value!);
  // Search marks what it has found.
  glances.set(String(itemId), {
    name: name?.replaceAll(/<\/?em>/g, ''),
    mainImage,
    lowPrice,
    courseType,
  });
}
export const glanceOf = (itemId: ItemId) => glances.get(String(itemId));
