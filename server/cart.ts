/*
 * Keeps carts per owner and cart type, adds lines to them and counts their pieces. Both endpoints
 * go through `carts`, and counting doesn't create a cart that isn't there.
 */
import { findItem } from './catalogue';
import { Refusal } from './core/answer';
import { defineRoutes } from './core/router';
import { owned } from './core/state';

interface Line {
  skuId: number;
  quantity: number;
}
const carts = owned('carts', (): Record<string, Line[]> => ({}));

export const routes = defineRoutes({
  'GET /api/trade/cart/query/count': (call) => ({
    quantity: (carts(call.owner)[call.query.cartType ?? ''] ?? []).reduce(
      (sum, line) => sum + line.quantity,
      0,
    ),
  }),
  'POST /api/trade/cart/add': (call) => {
    const { cartType = '', lines = [] } = call.body<{
      cartType: string;
      lines: { itemId: number; skuId: number; quantity: number }[];
    }>();
    // Creates the list on the first addition, so that the pushes below land in the stored cart.
    const cart = (carts(call.owner)[cartType] ??= []);
    for (const { itemId, skuId, quantity } of lines) {
      const sku = findItem(itemId)?.skus.find(({ id }) => id === Number(skuId));
      if (!sku?.enabled || !sku.stock) throw new Refusal(400, '商品已售罄');
      // A SKU has one line: adding 2 to a line of 1 makes it 3. `Number` prevents '2' from being
      // joined on as text.
      const line = cart.find((other) => other.skuId === sku.id);
      if (line) line.quantity += Number(quantity);
      else cart.push({ skuId: sku.id, quantity: Number(quantity) });
    }
    return true;
  },
});
