import type { SkuAttribute } from '../../trade/checkout/records';

/** A parcel's items bring their attributes as JSON. */
type Attributes = readonly SkuAttribute[] | string | null | undefined;

function listOf(attributes: Attributes): readonly SkuAttribute[] {
  try {
    const list: unknown = typeof attributes === 'string' ? JSON.parse(attributes) : attributes;
    return Array.isArray(list) ? list.filter(Boolean) : [];
  } catch {
    return [];
  }
}

export const skuAttributesFormat = (attributes: Attributes) =>
  listOf(attributes)
    .map(({ attrVal }) => attrVal)
    .join('/');

export const skuAttributesMap = (attributes: Attributes) =>
  Object.fromEntries(listOf(attributes).map(({ attrKey, attrVal }) => [attrKey, attrVal]));
