import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { addLines, cartOf, joinCarts, storeCartKey } from '../cart/storage';
import { renderCart } from '../cart/render';
import { itemNamed, stockLeft } from '../catalogue';
import { needPickupStore } from '../checkout/pickup';
import { closePurchase } from '../orders/life';
import { seedOrder } from '../orders/seed';

startBackEnd();

const book = itemNamed('骆驼祥子', 2);
const sku = book.skus[0]!;
const lines = (quantity: number, { id, skus } = book) => [{ itemId: id, skuId: skus[0]!.id, quantity }];

test('an order takes from its own store’s stock, costs what the cart said, and gives back when closed', () => {
  const [store, other] = [needPickupStore(9001), needPickupStore(9002)];
  const stocks = () => [store.stockOf(sku), other.stockOf(sku), stockLeft(sku)];
  const before = stocks();
  const quantity = before[0]!;
  addLines('user:1001', storeCartKey(9001), lines(quantity), store.stockOf);
  const { cartSummary } = renderCart('user:1001', storeCartKey(9001), { provinceId: 0, isIOS: false, store });
  const purchase = seedOrder({ goods: [{ name: book.name, type: 2, quantity }], store });
  expect(purchase.payments[0]!.amount).toBe(cartSummary!.summaryRealPrice);
  expect(stocks()).toEqual([0, before[1], before[2]]);
  closePurchase(purchase);
  expect(stocks()).toEqual(before);
});

test.each([
  ['请选择店铺', undefined, lines(1)],
  ['门店不存在', 1, lines(1)],
  ['该门店暂停营业', 9003, lines(1)],
  ['最多可买', 9001, lines(9)],
  ['该商品不在门店销售', 9001, lines(1, itemNamed('菜根谭', 3))],
])('a store’s cart refuses: %s', async (reason, storeId, wanted) => {
  const body = JSON.stringify({ cartType: 'cart.type.offline', storeId, lines: wanted });
  expect(await (await fetch('/api/trade/cart/add', { method: 'POST', body })).text()).toContain(reason);
});

test('what a guest has scanned stays in its store after the login', () => {
  addLines('guest:a', storeCartKey(9002), lines(1));
  joinCarts('guest:a', 'user:1000');
  const carts = [storeCartKey(9001), storeCartKey(9002), 'cart.type.mix' as const];
  expect(carts.map((key) => cartOf('user:1000', key).lines.length)).toEqual([0, 1, 0]);
});
