/*
 * Runs purchases against the back end through its endpoints, from the confirm page through the
 * order to the cashier and payment, and compares the answers with the server's own state: carts,
 * stock, coupons, cards and coins. `confirm` renders a page and returns `submit`, which sends back
 * the order list as it was shown, so a test can change the state in between or submit twice. `pay`
 * then needs the purchase id from the submitted order.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { CreateOrderAnswer, PreOrderAnswer } from '../../src/trade/checkout/records';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { addressesOf } from '../addresses/routes';
import { renderCart } from '../cart/render';
import { addLines, cartOf } from '../cart/storage';
import { allItems, itemNamed, stockLeft, type Item } from '../catalogue';
import { takeStock } from '../catalogue/stock';
import { sumOf } from '../core/lists';
import { couponsOf } from '../coupons/held';
import { allCards, balanceOf } from '../gift-cards/cards';
import { farProvinces } from '../items/detail';
import { ownedItems } from '../items/owned';
import { allPurchases, findPurchase, totalsOf } from '../orders/book';
import { issuedCards } from '../orders/grants';
import { seedOrder } from '../orders/seed';
import { addRecharge, coinBalanceOf, rechargeRules } from '../wallet/coins';
import { deductions } from './deductions';
import { shareOut } from './lines';

startBackEnd();

/**
 * Carts, coupons and owned items are looked up by this key; coins and gift cards use the bare
 * number 1001.
 */
const owner = 'user:1001';
const management = '/api/trade/order/management';

const lineOf = ({ id, skus }: Item, quantity = 1) => ({ itemId: id, skuId: skus[0]!.id, quantity });
/**
 * Picks an item that can be bought without side conditions: on sale, no presale, and an initial
 * stock of at least 10, as tests order up to nine. Type 1 is let through too, so `bookOf(13)` is
 * an article of stationery.
 */
const bookOf = (shopId: number, at = 0) =>
  allItems.filter(
    (item) =>
      item.shopId === shopId &&
      item.type <= 2 &&
      item.status === 1 &&
      !item.presale &&
      item.skus[0]!.stock > 9,
  )[at]!;

/** Requests the confirm page's data, and returns it with a function that submits the order. */
async function confirm(orderLineList: object[], terms: Record<string, unknown> = {}) {
  const shown = await ask<PreOrderAnswer>('/api/trade/buy/render-order', {
    orderLineList,
    addressId: 1,
    ...terms,
  });
  // With a purchase id the order exists already, and only its balance is left to be paid.
  const path = terms.purchaseOrderId ? 'place-order-balance-due' : 'create-order';
  // `more` is spread last and replaces whole fields: an `extraParam` given here isn't merged with
  // the one in `terms`.
  const submit = (more = {}) =>
    ask<CreateOrderAnswer>(`/api/trade/buy/${path}`, {
      orderList: shown.orderList,
      addressId: 1,
      ...terms,
      ...more,
    });
  return { ...shown, submit };
}
const cashier = (id: unknown) =>
  ask<{ paidFee: number }>(`${management}/payment/cashier?purchaseOrderId=${String(id)}`);
/**
 * The caller states the fee, so that a test can also send a wrong one. A mismatch is answered with
 * `success: false`, not with a refusal.
 */
const apply = (purchaseOrderId: unknown, paidFee: number, payChannel = 'mockpay') =>
  ask<{ success: boolean; result: { redirectInfo: { out_trade_no: string } } }>(
    `${management}/mobile/payment/apply`,
    {
      purchaseOrderId,
      paidFee,
      payChannel,
    },
  );
/**
 * Asks the cashier for the sum that is due now, which makes it fit both stages of a presale.
 */
const pay = async (id: unknown) => apply(id, (await cashier(id)).paidFee);
const withCoupon = { couponParams: [{ activityId: 501, benefitId: 1 }] };

beforeEach(signIn);
// Runs after failed tests too, so that a moved clock or a replaced card function can't leak into
// the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// Shares must add up to the amount: 33 + 34 + 33 = 100, although an exact third is no whole
// number. Weights that are all 0 must give zeros, not the NaN of a division by 0.
test.each([
  [100, [50, 50, 50], [33, 34, 33]],
  [3, [1, 0, 2], [1, 0, 2]],
  [0, [0, 0], [0, 0]],
])('%i fen over %j are %j', (amount, weights, shares) => expect(shareOut(amount, weights)).toEqual(shares));

test('cart, confirm page, cashier and orders agree to the fen; closing gives stock and coupon back', async () => {
  const lines = [lineOf(bookOf(2), 5), lineOf(bookOf(2, 1), 3), lineOf(bookOf(4), 3), lineOf(bookOf(7), 3)];
  addLines(owner, 'cart.type.mix', lines);
  const { cartSummary } = renderCart(owner, 'cart.type.mix', { provinceId: 110000, isIOS: false });
  // A function, because the cart is read twice: for the line ids before the order, and afterwards
  // to see that they are gone.
  const inCart = () => cartOf(owner, 'cart.type.mix').lines.filter(({ checked }) => checked);
  const sku = bookOf(2).skus[0]!;

  const page = await confirm(lines, { ...withCoupon, orderSource: 'cart.type.mix' });
  // The cart's sum knows neither shipping nor the coupon, so the shipping fee is added and the
  // coupon's 2000 fen are taken off.
  const due = cartSummary!.summaryRealPrice! + page.shipFee.shipFeeTotal! - 2000;
  expect(page.priceInfo.totalFee).toBe(due);
  const { purchaseOrderId } = await page.submit({
    extraParam: {
      cartLineIds: inCart()
        .map(({ id }) => id)
        .join(),
    },
  });
  const { orders } = findPurchase(purchaseOrderId)!;
  expect([
    (await cashier(purchaseOrderId)).paidFee,
    sumOf(orders, (order) => totalsOf(order).paidFee),
  ]).toEqual([due, due]);
  // Four lines from shops 2, 4 and 7 make three orders. `sku.stock` stays the initial stock, so
  // the five copies show only in `stockLeft`.
  expect([orders.length, inCart(), stockLeft(sku), couponsOf(owner)[0]!.usedStatus]).toEqual([
    3,
    [],
    sku.stock - 5,
    1,
  ]);

  // Only `Date` is replaced. Real timers go on working for the requests, and the order has to be
  // found expired by the clock alone.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 31 * 60_000 });
  await expect(cashier(purchaseOrderId)).rejects.toThrow('订单已关闭');
  expect([stockLeft(sku), couponsOf(owner)[0]!.usedStatus]).toEqual([sku.stock, 0]);
});

test('free shipping is judged by what the goods cost after their promotions', async () => {
  const book = itemNamed('三国演义', 2);
  const one = await confirm([lineOf(book)]);
  // One copy costs 5930 - 500 = 5430 fen and still pays 600 for shipping. The price depends on the
  // book's id through the random cut in `readItem`, so moving its line in the shelves can change
  // these numbers.
  expect(one.priceInfo).toMatchObject({ skuTotalFee: 5930, shopDiscountFee: 500 });
  const two = await confirm([lineOf(book, 2)]);
  expect([one.shipFee.shipFeeTotal, two.shipFee.shipFeeTotal]).toEqual([600, 0]);
});

test('the confirm page and the order show a coupon and a card in their own rows', async () => {
  const card = allCards()[0]!;
  // Read before the order is submitted, as paying with the card changes its balance. The goods
  // must cost enough to use it up.
  const benefitDiscount = balanceOf(card);
  const benefitParams = [{ benefitType: 'SHOPPING_CARD', benefitId: card.id }];
  const page = await confirm([lineOf(bookOf(2), 9)], { ...withCoupon, benefitParams });
  expect(page.priceInfo).toMatchObject({ platformDiscountFee: 2000, benefitDiscountFee: benefitDiscount });
  const { orderInfos } = await page.submit();
  const { order } = await ask(`${management}/buyer/order/${orderInfos![0]!.orderId}/detail`);
  expect(order).toMatchObject({ platformDiscount: 2000, benefitDiscount, paidFee: page.priceInfo.totalFee });
});

test('a far province pays its own shipping fee, whatever the goods cost', async () => {
  // Requests carry only an address id, so the province is changed in the stored address itself.
  addressesOf(owner)[0]!.provinceId = farProvinces[0]!;
  expect((await confirm([lineOf(bookOf(2), 9)])).shipFee.shipFeeTotal).toBe(1500);
});

test('on iOS an ebook costs coins, which no card replaces and which are spent once', async () => {
  const ebook = itemNamed('小王子', 3);
  const benefitParams = [{ benefitType: 'SHOPPING_CARD', benefitId: 1 }];
  const terms = { deviceSource: 'IOS', benefitParams };
  // The recharge comes before the balance is read, so that the purchase alone accounts for the
  // difference.
  addRecharge(1001, rechargeRules.at(-1)!, Date.now());
  const before = coinBalanceOf(1001);
  const page = await confirm([lineOf(ebook)], terms);
  expect(page.priceInfo.benefitDiscountFee).toBe(0);
  await page.submit();
  await page.submit();
  expect(coinBalanceOf(1001)).toBe(before - page.priceInfo.totalFee);
});

test('a book from a live room names it in its order, whether bought at once or through the cart', async () => {
  // Looks at the first order only, so the two books in the cart must end up in the same order.
  const roomsOf = ({ purchaseOrderId }: CreateOrderAnswer) =>
    new Map(findPurchase(purchaseOrderId)!.orders[0]!.lines.map((line) => [line.itemId, line.liveRoomId]));
  const [shown, other] = [lineOf(itemNamed('西游记', 2)), lineOf(itemNamed('水浒传', 2))];
  const atOnce = await confirm([shown], { extraParam: { LIVE_ROOM_ID: '3001' } });
  expect(roomsOf(await atOnce.submit()).get(shown.itemId)).toBe(3001);

  addLines(owner, 'cart.type.mix', [
    { ...shown, liveRoomId: '3002' },
    { ...other, liveRoomId: null },
  ]);
  const cartLineIds = cartOf(owner, 'cart.type.mix')
    .lines.map(({ id }) => id)
    .join();
  // The lines sent here name no room. It is stored with the cart's lines, which the submitted
  // `cartLineIds` point to; the text "3002" becomes a number, and null becomes undefined.
  const fromCart = await confirm([shown, other], { orderSource: 'cart.type.mix' });
  expect(roomsOf(await fromCart.submit({ extraParam: { cartLineIds } }))).toEqual(
    new Map([
      [shown.itemId, 3002],
      [other.itemId, undefined],
    ]),
  );
});

test('whatever is sent twice makes one order and one payment', async () => {
  const before = allPurchases().length;
  const page = await confirm([lineOf(bookOf(2))]);
  const [first, second] = [await page.submit(), await page.submit()];
  expect([second, allPurchases().length]).toEqual([first, before + 1]);
  const { totalFee } = page.priceInfo;
  expect((await apply(first.purchaseOrderId, totalFee - 1)).success).toBe(false);
  // This opens a payment without completing it, and its trade number is kept. The next call pays
  // the order through another channel, so a third one must fail.
  const { result } = await apply(first.purchaseOrderId, totalFee, 'wechatpay-app');
  expect((await apply(first.purchaseOrderId, totalFee)).success).toBe(true);
  expect((await apply(first.purchaseOrderId, totalFee)).success).toBe(false);
  // The payment opened first still has its page. It must no longer offer the confirm button, and
  // confirming it directly must fail, or the order would be paid twice.
  const payPage = await fetch(`/gateway/alipay?out_trade_no=${result.redirectInfo.out_trade_no}`);
  expect(await payPage.text()).not.toContain('确认付款');
  await expect(ask('/api/_stand-in/paid', { tradeNo: result.redirectInfo.out_trade_no })).rejects.toThrow(
    '订单已支付',
  );
});

// The changes are functions because the table is built when the file loads, before `beforeEach`
// has run. They take effect between showing the page and submitting it.
test.each<[string, () => unknown, object?]>([
  ['已售罄', () => takeStock(bookOf(2).skus[0]!.id, 9999)],
  ['价格或优惠已变化', () => (couponsOf(owner)[0]!.usedStatus = 1)],
  ['收货地址不存在', () => {}, { addressId: 77 }],
])('no order is made when it has changed since it was shown: %s', async (error, change, more) => {
  const page = await confirm([lineOf(bookOf(2), 9)], withCoupon);
  change();
  expect(await page.submit(more)).toEqual({ error: expect.stringContaining(error) });
});

test('the same sum on other terms makes no order: a card never makes up for a lost coupon, nor is a gift dropped', async () => {
  allCards().find(({ id }) => id === 6)!.userId = 1001;
  const benefitParams = [{ benefitType: 'SHOPPING_CARD', benefitId: 6 }];
  // The coupon takes 2000 fen and the card pays the rest. Without the coupon, a card with enough
  // left would pay 2000 more and the total would still be 0, so comparing totals can't reveal the
  // change. A gift that drops out leaves the sum unchanged in the same way.
  const covered = await confirm([lineOf(bookOf(2), 9)], { ...withCoupon, benefitParams });
  expect(covered.priceInfo).toMatchObject({ totalFee: 0, couponTotal: 2000 });
  const gift = lineOf(itemNamed('黄铜书签 一叶'));
  const gifted = await confirm([lineOf(bookOf(13), 9), { ...gift, promotionTag: 'emitFreeGift' }]);
  couponsOf(owner)[0]!.usedStatus = 1;
  takeStock(gift.skuId, 9999);
  for (const page of [covered, gifted]) expect((await page.submit()).error).toContain('已变化');
});

test('another user can neither see nor pay an order', async () => {
  // The order belongs to user 1003, while the requests come from 1001. The message is the one for
  // an order that doesn't exist, so it doesn't tell that the id is in use.
  const { id } = seedOrder({ userId: 1003, goods: [{ name: '小王子', type: 3 }] });
  for (const path of [`payment/${id}/query`, `payment/cashier?purchaseOrderId=${id}`])
    await expect(ask(`${management}/${path}`)).rejects.toThrow('订单不存在');
  // The refusal must come before the fee is compared, since a wrong fee would only give `success:
  // false`.
  await expect(apply(id, 0)).rejects.toThrow('订单不存在');
});

test('a gift comes only with the lines that earn it', async () => {
  const gift = { ...lineOf(itemNamed('黄铜书签 一叶'), 5), promotionTag: 'emitFreeGift' };
  const piecesWith = async (item: Item, quantity: number) =>
    (await confirm([lineOf(item, quantity), gift])).totalSkuNum;
  // Five gifts are asked for, but only one is granted: 9 + 1 = 10. Goods from shop 2 don't earn
  // it, so the gift line is dropped and 9 remain.
  expect([await piecesWith(bookOf(13), 9), await piecesWith(bookOf(2), 9)]).toEqual([10, 9]);
});

test('cards pay in the order chosen, shipping too; an order that they cover is free', async () => {
  // Two invented cards, worth 500 and 100000 fen. `spend` is replaced as well, because there is no
  // real card behind them to charge.
  vi.spyOn(deductions.card, 'offers').mockImplementation(({ lines }) =>
    [500, 100_000].map((worth, benefitId) => ({
      entry: {
        benefitId,
        activity: { id: 1 },
        display: { key: '', details: {} },
        benefitUsageInfo: { resourceId: '', available: worth, currentUse: 0 },
      },
      worth,
      lines,
      coversShipping: true,
    })),
  );
  vi.spyOn(deductions.card, 'spend').mockImplementation(() => {});
  const lines = [lineOf(itemNamed('小王子', 2))];
  const whole = (await confirm(lines)).priceInfo.totalFee;
  const page = await confirm(lines, {
    benefitParams: [0, 1].map((benefitId) => ({ benefitType: 'SHOPPING_CARD', benefitId })),
  });
  // The first card is used up before the second pays what is left. `whole` includes shipping, so
  // the cards cover that too.
  expect(page.benefitInfo!.availableList!.map((card) => card.benefitUsageInfo.currentUse)).toEqual([
    500,
    whole - 500,
  ]);
  const { extra, purchaseOrderId } = await page.submit();
  // The order has status 200, as a fully paid one does, without any call to the cashier or the
  // payment.
  expect([extra, findPurchase(purchaseOrderId)!.orders[0]!.status]).toEqual([{ isFreeOrder: '1' }, 200]);
});

test('a presale is paid in two stages, with coupon and shipping in the second', async () => {
  const item = itemNamed('山海经（手绘彩图本）', 2);
  const deposit = await confirm([lineOf(item, 3)], withCoupon);
  // Three copies at a deposit of 2000 fen each. The coupon is sent along but must not count yet.
  expect(deposit.priceInfo).toMatchObject({ totalFee: 6000, couponTotal: 0 });
  const { purchaseOrderId } = await deposit.submit();
  const terms = { ...withCoupon, orderSource: 'order', purchaseOrderId };
  // The lines are left empty because the existing order holds them. The balance can't be paid
  // before the deposit.
  expect((await confirm([], terms)).purchaseStatus!.canBuy).toBe(false);
  await pay(purchaseOrderId);
  const balance = await confirm([], terms);
  // A presale is always shipped: a request that claims store pickup must not change that.
  await balance.submit({ orderSource: 'cart.type.offline', storeId: 1 });
  expect((await cashier(purchaseOrderId)).paidFee).toBe(item.price * 3 - 6000 - 2000);
  await pay(purchaseOrderId);
  const [order] = findPurchase(purchaseOrderId)!.orders;
  // The order's total spans both stages: the 6000 fen of the deposit are part of it, and only the
  // coupon is taken off.
  expect([order!.status, totalsOf(order!).paidFee]).toEqual([200, item.price * 3 - 2000]);
});

test('paying makes an ebook owned, once, and issues electronic cards', async () => {
  const ebook = itemNamed('小王子', 3);
  const order = async () => (await (await confirm([lineOf(ebook)])).submit()).purchaseOrderId;
  // Both orders are made while the ebook isn't owned yet, so the second can only be refused when
  // it is paid.
  const [first, second] = [await order(), await order()];
  expect(ownedItems(owner)).not.toContain(ebook.id);
  await pay(first);
  expect(ownedItems(owner)).toContain(ebook.id);
  await expect(pay(second)).rejects.toThrow('您已购买过');

  const cards = await confirm([lineOf(itemNamed('电子礼品卡 开学季'), 2)]);
  await expect(
    cards.submit({ extraParam: { verifyMobile: '13800138000', verifyCode: '1' } }),
  ).rejects.toThrow('验证码');
  // Seeded as already paid, which bypasses the verification code. Two units must issue two cards.
  const { orders } = seedOrder({ goods: [{ name: '电子礼品卡 开学季', quantity: 2 }], paidBy: 'mockpay' });
  expect(issuedCards().filter(({ orderId }) => orderId === orders[0]!.id)).toHaveLength(2);
});

test('pickup codes come as one piece of markup each; what is no code is refused', async () => {
  // The pieces are joined by commas, so the markup itself must not contain one, or this split
  // would yield too many.
  const pieces = (await (await fetch('/app/qrcode?barcodes=123456,654321')).text()).split(',');
  expect(pieces).toEqual(
    ['123456', '654321'].map((code) => expect.stringMatching(`^<svg.*${code}.*d="M.*</svg>$`)),
  );
  expect((await fetch('/app/qrcode?barcodes=<b>')).status).toBe(400);
});
