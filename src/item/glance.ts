import type { ItemId } from './records';

/** What a list knows of an item. */
export interface Glance {
  name?: string;
  mainImage?: string;
  /** Fen. */
  lowPrice?: number | null;
}

const glances = new Map<string, Glance>();
const most = 50;

/** Whoever opens an item's page from a list may say what it shows there: the page begins with it. */
export function noteGlance(itemId: ItemId, glance: Glance) {
  if (glances.size >= most) glances.delete(glances.keys().next().value!);
  glances.set(String(itemId), glance);
}
export const glanceOf = (itemId: ItemId) => glances.get(String(itemId));
