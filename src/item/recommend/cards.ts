import { withDevicePrice } from '../../app/hub';
import type { RecommendCard, RecommendEntry } from './records';

export const cardOf = (entry: RecommendEntry): RecommendCard => ({
  name: entry.itemName ?? entry.name ?? '',
  // A designed page's entries come from the server as they are.
  price: withDevicePrice(entry).lowPrice ?? undefined,
  mainImage: entry.mainImage ?? '',
  author:
    entry.otherAttributeMap?.BASIC?.['作者']?.attrVal || entry.author || entry.extra?.author || undefined,
  itemId: entry.itemId ?? entry.id,
  courseType: entry.courseType || entry.extra?.courseType || '',
});

/** Pages of equal length. The last one is padded with undefined, so that all have the same height. */
export const pagesOf = <Entry>(entries: readonly Entry[], size: number): (Entry | undefined)[][] =>
  Array.from({ length: Math.ceil(entries.length / size) }, (_page, page) =>
    Array.from({ length: size }, (_place, place) => entries[page * size + place]),
  );
