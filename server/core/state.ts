/**
 * What the shop remembers. It lives on the process, not in a module: in development an edited
 * module is loaded anew and must find the carts and orders as they were.
 */
const symbol = Symbol.for('norvel.stand-in');
const shelf = ((globalThis as Record<symbol, unknown>)[symbol] ??= new Map()) as Map<string, unknown>;

/** The one value of that name, seeded at its first use. Keep plain data in it, no functions. */
export function state<T>(name: string, seed: () => T): T {
  if (!shelf.has(name)) shelf.set(name, seed());
  return shelf.get(name) as T;
}

/** Ids that follow `last` and are never given twice: `const nextId = counter('coupon', 100)`. */
export const counter = (name: string, last: number) => () => ++state(`last ${name}`, () => ({ id: last })).id;

/** Whose data it is: `user:<id>` once signed in, `guest:<visitor>` before. */
export type Owner = `user:${number}` | `guest:${string}`;

/** Data that everybody has a copy of: `const cart = owned('cart', emptyCart)`, then `cart(call.owner)`. */
export function owned<T>(name: string, seed: (owner: Owner) => T) {
  return (owner: Owner): T => state(`${name} of ${owner}`, () => seed(owner));
}

/** Back to the state at start, for tests. */
export const forgetEverything = () => shelf.clear();
