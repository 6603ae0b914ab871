/*
 * Checks the import rule's decision directly, without the linter, by giving `violationOf` a file,
 * a target and sometimes an imported name. The rows with names depend on what src/app/hub.ts
 * really exports, since walls.mjs reads it when loaded.
 */
import { expect, it } from 'vitest';
import { violationOf } from './walls.mjs';

it.each([
  ['src/orders/list/Card.tsx', 'src/trade', true],
  ['src/orders/list/Card.tsx', 'src/orders/services', true],
  ['src/orders/list/Card.tsx', 'src/app/hub', true],
  ['src/shop.ts', 'src/trade/feature', true],
  ['src/orders/list/Card.tsx', 'src/trade/cart/model', false],
  ['src/new-feature/Screen.tsx', 'src/orders/services', false],
  ['src/orders/services.ts', 'server/orders/book', false],
  ['src/orders/routes.ts', 'src/shop', false],
  ['src/app/start.tsx', 'src/item', false],
  ['src/app/start.tsx', 'src/app/hub', false],
  ['src/orders/list/Card.tsx', 'src/app/store/hooks', false, 'useShop'],
  ['src/orders/list/Card.tsx', 'src/platform/flags', false, 'isWeb'],
  ['src/orders/list/Card.tsx', 'src/app/store/hooks', true, 'FetchModelContext'],
  ['src/app/start.tsx', 'src/platform/flags', true, 'isWeb'],
  ['src/kit/shell.ts', 'src/app/store/hooks', false],
  ['src/platform/flags.ts', 'src/base/format', false],
])('%s may import %s: %s', (file, target, isAllowed, ...names) => {
  // The result is a reason or undefined, so its negation means allowed. A row without a name
  // passes an empty list, which the hub check never matches.
  expect(!violationOf(file, target, names)).toBe(isAllowed);
});
