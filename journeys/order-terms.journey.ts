/*
 * Takes orders through the confirm page and the cashier, and checks the sums, the messages and
 * what the cart holds afterwards. Most journeys sign in, fill the cart or buy at once, change the
 * terms and then pay with the simulated payment. Some answers are made to fail, get lost or come
 * late, to show that the page and the shop still agree on the state of the order.
 */
import { expect } from 'vitest';
import { buyNow, openCart } from './harness/cart';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

/**
 * Starts and ends on the confirm page; the choice takes effect with the last tap, which has the
 * order priced again.
 */
const pickCoupon = async ({ tap }: Shopper) => {
  await tap(/^优惠券，/);
  await tap(/图书满100减20/);
  await tap('完成');
};

journey('A coupon and a card lower the sum, and the cashier asks for the rest', async (shopper) => {
  const { see, tap, signIn, trouble } = shopper;
  await signIn();
  await openCart(shopper, [{ name: '我是猫', quantity: 5 }]);
  await tap('去结算(5)');
  // The cart's own sum is the same.
  await see(/^优惠券，/);
  await see('¥137.70');
  await trouble('fail', '/api/trade/buy/render-order');
  await pickCoupon(shopper);
  await see('服务器开小差了');
  // After the failed pricing the page must fall back to no coupon, so that the second pick starts
  // from a clean state.
  await see('不使用优惠券');
  await pickCoupon(shopper);
  await see('-¥20.00（优惠5件商品）');
  await tap(/^礼品卡，已选 0 张/);
  await tap(/^礼品卡\d+，余额¥10.00/);
  await see('本次使用：¥10.00');
  await tap('完成');
  await see('抵用10.00元');
  // A return from the address book isn't a new visit.
  await tap(/^收货地址，林知夏/);
  await tap(/^林树声，/);
  await see('林树声 13900139000');
  await see('抵用10.00元');
  await tap('提交订单');
  await see('选择支付方式');
  // ¥137.70 less ¥20.00 for the coupon and ¥10.00 from the card leaves ¥107.70.
  await see('¥107.70');
  await tap('模拟支付');
  await see('¥ 107.70');
});

journey(
  'An order that a card covers skips the cashier, and the cart below has lost its lines',
  async (shopper) => {
    const { see, tap, type, gone, signIn, back, page } = shopper;
    await signIn();
    await openCart(shopper, [{ name: '我是猫' }]);
    await tap('去结算(1)');
    await tap(/^礼品卡，/);
    await type(/卡密/, '8800000000001000');
    // The answer is lost, but the card is there.
    await page.route('**/card/exchange', (route) => route.fetch().then(() => route.abort()), { times: 1 });
    await tap('绑定');
    await tap('确定');
    await see(/^未收到绑定结果/);
    // The card is in the list although its binding was never confirmed, so it needn't be bound a
    // second time.
    await tap(/^礼品卡\d+，余额¥1000.00/);
    // The card holds ¥1000.00, but no more than the order's ¥38.40 is taken, which leaves nothing
    // for the cashier to ask.
    await see('本次使用：¥38.40');
    await tap('完成');
    await tap('提交订单');
    await see('支付成功');
    await back();
    await see('去结算(0)');
    await gone('我是猫');
  },
  { flavour: 'android' },
);

journey(
  'Slow answers: whoever leaves the confirm page is told of the order; a payment ends the question about leaving',
  async (shopper) => {
    const { open, see, tap, gone, signIn, back, page, ask } = shopper;
    /** Holds the call back until `release`. */
    async function hold(ending: string) {
      // Replaced as soon as the promise below is made, so the caller gets the function that really
      // lets the call go.
      let release = () => {};
      const released = new Promise<void>((done) => (release = done));
      // With `times: 1` later calls to the same address pass freely, such as those of the next
      // purchase.
      await page.route(`**${ending}`, (route) => released.then(() => route.continue()), { times: 1 });
      return release;
    }
    await signIn();
    await openCart(shopper, [{ name: '我是猫' }]);
    await tap('去结算(1)');
    const order = await hold('/create-order');
    await tap('提交订单');
    await back();
    await see('去结算(1)');
    // The order is let through when its page has already been left, so the cart has to bring the
    // news.
    order();
    await see('订单已提交，请到我的订单中查看');
    await see('去结算(0)');

    await buyNow(shopper, '我是猫');
    await tap('提交订单');
    const payment = await hold('/payment/apply');
    await tap('模拟支付');
    // Remembers the cashier's address, to open it again below when the order has been paid.
    const { pathname, search } = new URL(page.url());
    await back();
    await see('确认离开支付？');
    payment();
    await see('支付成功');
    await gone('确认离开支付？');

    await open(pathname + search);
    await see('订单已支付');
    // `count()` doesn't wait, which is fine here because the final message is already on the page.
    expect(await page.getByText('重新加载').count()).toBe(0);
    await tap('查看订单');
    await page.waitForURL(/\/buyer\/order\?/);

    await buyNow(shopper, '我是猫');
    await tap('提交订单');
    await see('选择支付方式');
    // Paid on another device meanwhile.
    const purchaseOrderId = Number(new URL(page.url()).searchParams.get('purchaseOrderId'));
    // Pays behind the back of the open cashier. The fee is in hundredths, so 3840 is the ¥38.40 of
    // one copy.
    await ask('POST /api/trade/order/management/mobile/payment/apply', {
      purchaseOrderId,
      payChannel: 'mockpay',
      paidFee: 3840,
    });
    await tap('模拟支付');
    await see('查看订单');
    await tap('返回');
    await see('首页');
  },
);

journey(
  'A partner’s cashier that is opened again after paying shows the result',
  async ({ open, see, tap, page }) => {
    await open('/');
    // The partner is served from a subdomain of the shop's own host, so the payment starts on
    // another origin.
    await page.goto(`http://partner.${new URL(page.url()).host}/partner/travel`);
    await page.getByRole('link', { name: '去支付' }).tap();
    await tap('模拟支付');
    await see('支付成功');
    const paid = new URL(page.url()).searchParams;
    // Without the trade number the cashier can just say that the bill is paid; with it, as below,
    // it shows the result.
    await open(`/checkout?sourceOrderId=${paid.get('orderId')}`);
    await see('支付单已支付');
    await open(`/checkout?sourceOrderId=${paid.get('orderId')}&tradeNo=${paid.get('tradeNo')}`);
    await see('支付成功');
  },
);

journey(
  'The chosen invoice title goes with the order, and the way back from it ends in a cart without its lines',
  async (shopper) => {
    const { see, tap, signIn, back } = shopper;
    await signIn();
    await openCart(shopper, [{ name: '我是猫' }]);
    await tap('去结算(1)');
    await tap('开具发票，不开发票');
    // The lookahead rules out the buttons for default, edit and delete, whose names also contain
    // the title, and leaves the title itself.
    await tap(/^(?!设为默认|编辑|删除).*知夏文化工作室/);
    await see('开具发票，知夏文化工作室');
    await tap('提交订单');
    await tap('模拟支付');
    await tap('查看订单');
    await see('订单详情');
    await see('知夏文化工作室');
    await back();
    await see('我的订单');
    // Two steps back from the order reach the cart, so the confirm page and the cashier must be
    // gone from the history.
    await back();
    await see('去结算(0)');
  },
);
