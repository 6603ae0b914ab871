import { maxCartCount } from '../../app/hub';
import type { Sku, SkuAttributeGroup } from '../records';

/** The selected value of each SKU attribute, by attribute name. */
export type Values = Readonly<Record<string, string>>;

const has = ({ attributes }: Sku, name: string, value: string) =>
  !!attributes?.some(({ attrKey, attrVal }) => attrKey === name && attrVal === value);

/** Whether an enabled SKU has all these values. Stock is ignored. */
export const isOffered = (skus: readonly Sku[], values: Values) =>
  skus.some(
    (sku) => sku.enable === true && Object.entries(values).every(([name, value]) => has(sku, name, value)),
  );

/** The SKU that the values identify, or undefined while some are missing. */
export function skuOf(skus: readonly Sku[], values: Values): Sku | undefined {
  const named = skus.filter(({ attributes }) =>
    (attributes ?? []).every(({ attrKey, attrVal }) => values[attrKey] === attrVal),
  );
  return named.find(({ enable }) => enable === true) ?? named[0];
}

/** Preselects the value if there is only one attribute with one value. */
export const valuesAtStart = (groups: readonly SkuAttributeGroup[]): Values => {
  const [group, ...others] = groups;
  const [value, ...rest] = group?.skuAttributes ?? [];
  return value && !others.length && !rest.length ? { [value.attrKey]: value.attrVal } : {};
};

export const withValue = (values: Values, name: string, value: string): Values => {
  const { [name]: before, ...others } = values;
  return before === value ? others : { ...others, [name]: value };
};

/** The SKU's attributes that have no selected value yet. */
export const missingIn = (sku: Sku | undefined, values: Values): string[] =>
  (sku?.attributes ?? []).flatMap(({ attrKey }) => (values[attrKey] ? [] : [attrKey]));

/** The largest quantity; at least 1 even without stock, so that the stepper keeps a valid value. */
export const maxQuantityOf = (stock: number) => Math.max(1, Math.min(stock, maxCartCount));
