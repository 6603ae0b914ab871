import type { CatalogEntry, ChapterJump } from '../../platform/contracts';

export const sumOf = (weights: readonly number[]) => weights.reduce((sum, weight) => sum + weight, 0);

/** The index of a position's catalogue entry, or -1. An exact `href` match wins over a prefix match. */
export function entryIndexOf(catalog: readonly CatalogEntry[], href: string | undefined): number {
  if (!href) return catalog.length > 0 ? 0 : -1;
  const equal = catalog.map((entry) => entry.href).lastIndexOf(href);
  return equal >= 0 ? equal : catalog.map((entry) => entry.href.startsWith(href)).lastIndexOf(true);
}

/** The nearest readable entry after (or before) that index. */
export function readableFrom(catalog: readonly CatalogEntry[], index: number, step: 1 | -1) {
  let at = index + step;
  while (catalog[at]?.readAble === false) at += step;
  return catalog[at];
}

/** The jump target for a slider value, or `locked` if it is outside the trial. */
export function jumpTo(
  value: number,
  catalog: readonly CatalogEntry[],
  weights: readonly number[],
): ChapterJump | 'locked' | undefined {
  let index = 0;
  let start = 0;
  while (index < weights.length - 1 && start + weights[index]! < value) start += weights[index++]!;
  const entry = catalog[index];
  if (!entry) return undefined;
  if (entry.readAble === false) return 'locked';
  const inChapter = Math.min((value - start) / (weights[index] || 1), 1);
  return {
    chapterHref: entry.href,
    chapterProgress: Math.round(inChapter * 1000) / 1000,
    progress: Math.min(value / (sumOf(weights) || 1), 1),
  };
}
