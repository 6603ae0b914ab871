import type { SearchFilterValues } from '../records';

export const defaultFilter: SearchFilterValues = {
  keyword: '',
  sort: '',
  lowPrice: '',
  highPrice: '',
  brandIds: '',
  backCategoryIds: '',
  attributes: '',
  showInStock: false,
};

export const sortCodes = {
  usual: '',
  sales: 10,
  salesReversed: 11,
  newest: 30,
  cheapFirst: 40,
  dearFirst: 41,
} as const;

/** Filters never call the server: they pass the change to their parent. */
export type OnFilterChange = (change: Partial<SearchFilterValues>) => void;

/** The chosen values of each attribute group. */
export type AttributeMap = Readonly<Record<string, readonly string[]>>;

/** The server's format has no escaping: a value that contains "_", "," or ":" doesn't round-trip. */
export const writeAttributes = (map: AttributeMap) =>
  Object.entries(map)
    .map(([group, values]) => (group && values.length ? `${group}:${values.join('_')}` : ''))
    .join();

export const readAttributes = (text: string): AttributeMap =>
  Object.fromEntries(
    text.split(',').flatMap((item) => {
      const [group, values = ''] = item.split(':');
      return group ? [[group, values.split('_')]] : [];
    }),
  );

export const toggled = (values: readonly string[], value: string) =>
  values.includes(value) ? values.filter((other) => other !== value) : [...values, value];

/** The filter panel's unconfirmed values. */
export interface Draft {
  lowPrice: string;
  highPrice: string;
  brands: readonly string[];
  backCategories: readonly string[];
  attributes: AttributeMap;
}

export const draftOf = (filter: SearchFilterValues): Draft => ({
  lowPrice: String(filter.lowPrice),
  highPrice: String(filter.highPrice),
  brands: filter.brandIds.split('_').filter(Boolean),
  backCategories: filter.backCategoryIds.split('_').filter(Boolean),
  attributes: readAttributes(filter.attributes),
});

/** Formats a price with two decimals. Zero and non-numeric text stay as typed. */
export function tidyPrice(text: string) {
  const yuan = Number(text);
  return yuan && Number.isFinite(yuan) ? yuan.toFixed(2) : text.trim();
}

export function changeOf(draft: Draft): Partial<SearchFilterValues> {
  const [low, high] = [tidyPrice(draft.lowPrice), tidyPrice(draft.highPrice)];
  const isReversed = low && high && Number(low) > Number(high);
  return {
    lowPrice: isReversed ? high : low,
    highPrice: isReversed ? low : high,
    brandIds: draft.brands.join('_'),
    backCategoryIds: draft.backCategories.join('_'),
    attributes: writeAttributes(draft.attributes),
  };
}
