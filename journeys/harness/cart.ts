import { itemNamed } from '../../server/catalogue';
import type { Shopper } from './shopper';

interface WantedItem {
  name: string;
  quantity?: number;
  cartType?: string;
}

/** Adds items to the cart directly through the API, for journeys that start with a filled cart. */
export async function fillCart({ ask }: Shopper, items: WantedItem[]) {
  for (const { name, quantity = 1, cartType = 'cart.type.mix' } of items) {
    const { id: itemId, skus } = itemNamed(name);
    await ask('POST /api/trade/cart/add', { cartType, lines: [{ itemId, skuId: skus[0]!.id, quantity }] });
  }
}

export async function openCart(shopper: Shopper, items: WantedItem[]) {
  await shopper.open('/setting');
  await fillCart(shopper, items);
  await shopper.open('/indexcart');
}

/** From an item's page to the confirm page. */
export async function buyNow(
  { open, tap, page }: Shopper,
  name: string,
  { button = '立即购买', choice = '' } = {},
) {
  await open(`/items/${itemNamed(name).id}`);
  await tap(button);
  if (choice) await tap(choice);
  await page.getByRole('dialog').getByRole('button', { name: button }).tap();
}
