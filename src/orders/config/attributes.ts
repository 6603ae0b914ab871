/*
 * Reads SKU attributes from a list or from JSON text, and gives them as one line of values or as
 * an object by key.
 */
import { rowsOf } from '../../base/arrays';
import type { SkuAttribute } from '../../trade/checkout/records';

/** A parcel's items have their attributes as JSON text. */
type Attributes = readonly SkuAttribute[] | string | null | undefined;

function listOf(attributes: Attributes): readonly SkuAttribute[] {
  try {
    return rowsOf(typeof attributes === 'string' ? (JSON.parse(attributes) as SkuAttribute[]) : attributes);
  } catch {
    // Text that isn't valid JSON counts as having no attributes, so the row still renders.
    return [];
  }
}

export const skuAttributesFormat = (attributes: Attributes) =>
  listOf(attributes)
    .map(({ attrVal }) => attrVal)
    .join('/');

/**
 * If a key occurs twice, the last value wins.
 */
export const skuAttributesMap = (attributes: Attributes) =>
  Object.fromEntries(listOf(attributes).map(({ attrKey, attrVal }) => [attrKey, attrVal]));
