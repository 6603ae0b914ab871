/*
 * Fills carts as a guest or as a signed-in shopper and checks what can be done with them:
 * choosing, counting, deleting, merging at the login and recovering from failed loads. The number
 * on the checkout button counts the checked pieces, not the lines, and journeys compare it with
 * the quantity fields to see whether page and server agree. What goes on to the confirm page is
 * read from its address, where the chosen lines travel as JSON. Several journeys replace or
 * withhold the server's answers, so the route has to be set before the page that asks is opened.
 */
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { fillCart, openCart } from './harness/cart';
import { logIn } from './harness/login';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

/** The request with which the confirm-order page was opened. */
async function orderIn({ page }: Shopper) {
  // Right after the tap the page may still have the cart's address, so the query is read only once
  // the confirm page has been reached.
  await page.waitForURL(/\/preorder\?/);
  const query = new URL(page.url()).searchParams;
  const lines = JSON.parse(query.get('skuIdAndQuantity')!) as { itemId: number; quantity: number }[];
  return { lines, query };
}
/**
 * The exact match keeps the field of one title from being confused with that of a longer title
 * containing it.
 */
const quantityOf = ({ page }: Shopper, name: string) =>
  page.getByRole('textbox', { name: `${name}的数量`, exact: true });

journey('Books of two shops; the order holds exactly those that are checked', async (shopper) => {
  const { open, see, tap, page, openSignedIn } = shopper;
  await openSignedIn('/setting');
  await fillCart(shopper, [{ name: '史记（全四册）' }]);
  const cat = itemNamed('我是猫');
  await open(`/items/${cat.id}`);
  await tap('加入购物车');
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  await see('加入购物车成功');
  await tap(/^购物车，/);
  await see('灯塔译文社');
  await see('松烟书局');
  await see('去结算(2)');
  await tap('增加我是猫的数量');
  // New lines start out checked, so this tap takes the set of four out of the order and leaves it
  // in the cart.
  await tap('选择史记（全四册）');
  await tap(/^去结算/);
  const { lines, query } = await orderIn(shopper);
  expect(lines).toMatchObject([{ itemId: cat.id, quantity: 2 }]);
  // An address must not name lines of the cart: they are removed with the order.
  expect(query.get('cartLineIds')).toBeNull();
  // Province, city and district of the shopper's address go along with the order.
  expect(query.get('divisionIds')).toBe('110000,110100,110105');
});

journey('Quantities: quick taps, typing, too much, nothing at all', async (shopper) => {
  const { see, tap, page } = shopper;
  await openCart(shopper, [{ name: '囚绿记' }, { name: '我是猫' }]);
  const cat = quantityOf(shopper, '我是猫');
  await see('去结算(2)');
  const plus = page.getByRole('button', { name: '增加我是猫的数量' });
  // Five taps are made without waiting for the server, so 1 must become 6 with no tap lost.
  for (let taps = 0; taps < 5; taps++) await plus.tap();
  expect(await cat.inputValue()).toBe('6');
  await see('去结算(7)');
  // Read again once the total has arrived (6 and 1 make 7): a late answer to one of the earlier
  // taps must not set the field back.
  expect(await cat.inputValue()).toBe('6');

  // Only two of this book are in stock.
  const rare = quantityOf(shopper, '囚绿记');
  await rare.fill('9');
  await rare.blur();
  // The 9 is cut to the two in stock, so 6 and 2 make 8.
  await see('去结算(8)');
  expect(await rare.inputValue()).toBe('2');
  // Zero doesn't remove the line; it goes back to one piece, and the total to 7.
  await rare.fill('0');
  await rare.blur();
  await see('去结算(7)');
  expect(await rare.inputValue()).toBe('1');

  await cat.fill('12');
  // The field is still focused: checkout waits for its typed quantity to be sent.
  await tap(/^去结算/);
  await see('账号登录');
  await page.goBack();
  // The 12 typed before the checkout has reached the server although the field was never left: 12
  // and 1 make 13.
  await see('去结算(13)');
});

journey('A promotion is reached, and lost again', async (shopper) => {
  const { see, gone, tap } = shopper;
  await openCart(shopper, [{ name: '我是猫' }]);
  await see('活动商品满2件享8.5折');
  await tap('增加我是猫的数量');
  // Two copies cost 64.80, and 8.5折 means paying 85 percent, so 15 percent, 9.72, is taken off.
  await see('活动商品已购2件（已减¥9.72）');
  await see('总额: ¥64.80');
  await see('立减: ¥9.72');
  // Unchecking is enough to lose the discount, though both copies stay in the cart: only checked
  // pieces count towards it.
  await tap('选择我是猫');
  await see('活动商品满2件享8.5折');
  await gone(/立减/);
});

journey('A physical and an electronic gift card are paid separately', async (shopper) => {
  const { open, see, tap } = shopper;
  const cartType = 'cart.type.shopping-card';
  await shopper.signIn();
  await openCart(shopper, [
    { name: '书香礼品卡 梅', cartType },
    { name: '电子礼品卡 生日快乐', cartType, quantity: 2 },
  ]);
  await open('/buyer/cart?isCardList=true');
  await see('卡清单');
  await tap('去结算(3)');
  await see('请分开结算以下商品');
  // Of the three cards only the two electronic ones go on, and the order names the kind of cart it
  // came from.
  await tap('去支付，电子礼品卡');
  const { lines, query } = await orderIn(shopper);
  expect(lines).toMatchObject([{ quantity: 2 }]);
  expect(query.get('orderSource')).toBe(cartType);
});

journey('Deleting asks first; what is left goes to the favourites', async (shopper) => {
  const { see, gone, tap, signIn, page } = shopper;
  await signIn();
  await openCart(shopper, [{ name: '我是猫' }, { name: '史记（全四册）' }]);
  await tap('编辑');
  await tap('选择我是猫');
  // Each row also has a delete button, revealed by swiping.
  const remove = page.getByRole('button', { name: '删除' }).last();
  await remove.tap();
  await see('确定删除么?');
  // Cancelling must leave the line and its check mark alone, since the same button is tapped again
  // without choosing the book anew.
  await tap('取消');
  await see('我是猫');
  await remove.tap();
  await tap('确定');
  await gone('我是猫');
  await tap('选择史记（全四册）');
  await tap('移到收藏夹');
  await see('移入收藏夹成功');
  await gone('史记（全四册）');
  // The server has marked this line as disabled, so that no question is asked.
  const disabled = page.getByText('乐府诗集选').locator('xpath=following::*[.="删除"]').first();
  // The button is hidden until the row is swiped, and a normal tap would wait for it to show. The
  // click from within the page needs no swipe.
  await disabled.evaluate((text: HTMLElement) => text.click());
  await gone('乐府诗集选');
  await tap('清空失效商品');
  await gone('已失效商品');
});

journey('A shopper’s cart asks for no login while their own record is late', async (shopper) => {
  const { page, openSignedIn, see } = shopper;
  // The handler does nothing, so the request stays unanswered and the user's record is late for
  // the whole journey.
  await page.route(/\/api\/user$/, () => {});
  await openSignedIn('/buyer/cart');
  await see('全选');
  expect(await page.getByText('登录后商品将合并到您的账号中').count()).toBe(0);
});

journey('A guest’s cart joins the shopper’s at the login, and is gone after the logout', async (shopper) => {
  const { see, gone, tap, trouble } = shopper;
  await openCart(shopper, [{ name: '我是猫' }]);
  await see('我是猫');
  await see('登录后商品将合并到您的账号中');
  await tap('登录');
  await logIn(shopper);
  // This title was in the shopper's own cart, so seeing both books shows a merge and not a
  // replacement.
  await see('人间词话');
  await see('我是猫');
  await gone('登录后商品将合并到您的账号中');
  await tap('我');
  await tap('账户设置');
  await tap('退出登录');
  await tap('确定');
  await see('首页');
  // The guest's cart fails to load, so only the logout itself can have cleared the user's cart.
  await trouble('fail', '/api/trade/cart/query/render');
  await tap('购物车');
  await see('重新加载');
  await gone('人间词话');
  await tap('重新加载');
  // The guest's line moved to the shopper's cart at the login, so nothing is left for the guest.
  await see('购物车没有商品喔');
});

journey(
  'A cart that didn’t load can be loaded again, and another region changes what can be had',
  async (shopper) => {
    const { open, see, tap, trouble, offline, page } = shopper;
    await open('/setting');
    await fillCart(shopper, [{ name: '白瓷盖碗' }, { name: '我是猫' }]);
    await trouble('fail', '/api/trade/cart/query/render');
    await open('/indexcart');
    await tap('重新加载');
    await see('去结算(2)');
    await trouble('fail', '/api/address');
    await tap(/配送至/);
    await see('地区加载失败');
    // No button is tapped to retry: losing the connection and getting it back has to make the
    // regions load again.
    await offline();
    await offline(false);
    const province = page.getByRole('spinbutton', { name: '省份' });
    await province.getByText('西藏').click();
    // The city column follows the province with a delay. Confirming before it has changed could
    // combine the new province with the old city.
    await expect
      .poll(() => page.getByRole('spinbutton', { name: '城市' }).getAttribute('aria-valuetext'))
      .toBe('拉萨市');
    await tap('确定');
    await see('已失效商品');
    await see('本地无货');
    // Of the two pieces only the book can still be delivered, so the count falls from 2 to 1.
    await see('去结算(1)');
  },
  { expected: /\[store\]/ },
);

journey(
  'Odd answers and odd typing leave the cart usable',
  async (shopper) => {
    const { see, tap, page } = shopper;
    // The route below reads this at each answer and swaps the named fields at any depth. Assigning
    // a new object changes the later answers without another route.
    let odd: Record<string, unknown> = { cartSummary: null };
    await page.route('**/api/trade/cart/**', async (route) => {
      const text = await (await route.fetch()).text();
      await route.fulfill({ json: JSON.parse(text, (key, value) => (key in odd ? odd[key] : value)) });
    });
    await openCart(shopper, [{ name: '我是猫', quantity: 2 }]);
    await see('加载失败，请稍后再试');

    // The limit now has a minimum and no maximum, and the plus button must still raise 2 to 3.
    odd = { buyLimit: { min: 1 } };
    await tap('重新加载');
    await tap('增加我是猫的数量');
    const field = quantityOf(shopper, '我是猫');
    await expect.poll(() => field.inputValue()).toBe('3');
    await field.selectText();
    // Typed key by key, as the decimal point has to pass through the field's own handling. The
    // fraction is dropped and 1 remains.
    await field.pressSequentially('1.5');
    await field.blur();
    await expect.poll(() => field.inputValue()).toBe('1');

    odd = { checkBoxLocked: true };
    await page.reload();
    await see('超过最大购买数量');
    await tap('选择我是猫');
    // The locked box can be unchecked but not checked again, so it ends up both unchecked and
    // disabled.
    await page.getByRole('checkbox', { name: '选择我是猫', checked: false, disabled: true }).waitFor();
    // An answer may still be in the handler when the routes go; its late error must not fail the
    // journey.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },
  { expected: /without its lines or its summary/ },
);
