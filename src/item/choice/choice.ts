import { maxCartCount } from '../../base/constants';
import type { Sku, SkuAttributeGroup } from '../records';

/** The chosen value of each choice, by its name. */
export type Values = Readonly<Record<string, string>>;

const has = ({ attributes }: Sku, name: string, value: string) =>
  !!attributes?.some(({ attrKey, attrVal }) => attrKey === name && attrVal === value);

/** Whether something that has all these values can be sold. Stock plays no part. */
export const isOffered = (skus: readonly Sku[], values: Values) =>
  skus.some(
    (sku) => sku.enable === true && Object.entries(values).every(([name, value]) => has(sku, name, value)),
  );

/** The SKU that the values name, once they name one completely. */
export function skuOf(skus: readonly Sku[], values: Values): Sku | undefined {
  const named = skus.filter(({ attributes }) =>
    (attributes ?? []).every(({ attrKey, attrVal }) => values[attrKey] === attrVal),
  );
  return named.find(({ enable }) => enable === true) ?? named[0];
}

/** Without a real choice there is nothing to choose. */
export const valuesAtStart = (groups: readonly SkuAttributeGroup[]): Values => {
  const [group, ...others] = groups;
  const [value, ...rest] = group?.skuAttributes ?? [];
  return value && !others.length && !rest.length ? { [value.attrKey]: value.attrVal } : {};
};

export const withValue = (values: Values, name: string, value: string): Values => {
  const { [name]: before, ...others } = values;
  return before === value ? others : { ...others, [name]: value };
};

/** The choices still to be made for such a SKU. */
export const missingIn = (sku: Sku | undefined, values: Values): string[] =>
  (sku?.attributes ?? []).flatMap(({ attrKey }) => (values[attrKey] ? [] : [attrKey]));

/** The largest quantity; at least 1 even without stock, so that the stepper keeps a valid value. */
export const mostOf = (stock: number) => Math.max(1, Math.min(stock, maxCartCount));
