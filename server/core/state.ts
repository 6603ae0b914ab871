/**
 * All of the back end's state. It is kept on `globalThis`, so that carts and orders survive a hot reload of
 * the modules in development.
 */
const symbol = Symbol.for('norvel.stand-in');
const store = ((globalThis as Record<symbol, unknown>)[symbol] ??= new Map()) as Map<string, unknown>;

/** The value stored under `name`, created by `seed` at first use. Store plain data only, no functions. */
export function state<T>(name: string, seed: () => T): T {
  if (!store.has(name)) store.set(name, seed());
  return store.get(name) as T;
}

/** Generates unique ids, starting after `last`: `const nextId = counter('coupon', 100)`. */
export const counter = (name: string, last: number) => () => ++state(`last ${name}`, () => ({ id: last })).id;

/** Whose data it is: `user:<id>` once signed in, `guest:<visitor>` before. */
export type Owner = `user:${number}` | `guest:${string}`;

/** State with a separate value for each owner: `const cart = owned('cart', emptyCart)`, then `cart(call.owner)`. */
export function owned<T>(name: string, seed: (owner: Owner) => T) {
  return (owner: Owner): T => state(`${name} of ${owner}`, () => seed(owner));
}

/** For tests: clears all state, which is seeded again at its next use. */
export const resetState = () => store.clear();
