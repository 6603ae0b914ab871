/*
 * Buys things from the item or the cart through the confirm page and the cashier to the result,
 * and breaks that road at many points: reloads, double taps, lost answers, cancelled payments,
 * vanished stock. The lists from sentTo record requests from the moment they are set up, so they
 * are created before the step that sends and compared after it. Payment ends either in a framed
 * web page or in the phone's pay sheet, and each has its own helper below. The order's number
 * travels in the address, from which journeys take it to open the cashier or the result directly.
 */
import { expect } from 'vitest';
import { itemNamed, type Item } from '../server/catalogue';
import { sentTo } from './harness/calls';
import { buyNow, openCart } from './harness/cart';
import { lastCode } from './harness/login';
import { flavours, type Shopper } from './harness/shopper';
import { opened } from './harness/touch';
import { journey } from './journey';

/**
 * Resolves as soon as the address matches, even if it did so before the call. It says nothing
 * about the content, so a see follows where that matters.
 */
const at = ({ page }: Shopper, address: RegExp) => page.waitForURL(address);

/**
 * Both clicks happen inside one evaluate call, so no answer from the server can come between them.
 * Two separate taps would leave time for the button to be disabled.
 */
async function doubleTap({ page }: Shopper, name: string) {
  await page.getByRole('button', { name, exact: true }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
}

/**
 * Host and port come from the current page, so a page of the shop has to be open before this is
 * called.
 */
const partnerPage = ({ page }: Shopper) => `http://partner.${new URL(page.url()).host}/partner/travel`;

/**
 * The button's name may match in part here, while the pay app's sheet asks for the exact name:
 * "付款" there must not find "确认付款".
 */
const payPage = ({ page }: Shopper, button: string) =>
  page.frameLocator('iframe[title="网页"]').getByRole('button', { name: button }).tap();

/** The pay app's sheet on the simulated phone. */
const payApp = ({ page }: Shopper, outcome: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: outcome, exact: true }).tap();

for (const flavour of flavours)
  journey(
    `From the home page to a paid order (${flavour})`,
    async (shopper) => {
      const { see, tap, back, page, openSignedIn } = shopper;
      const orders = sentTo(shopper.page, '/create-order');
      await openSignedIn('/');
      await tap(/小王子.*¥/);
      await tap('加入购物车');
      // The item page and the sheet above it have a button with the same label, so the second tap
      // is limited to the dialog.
      await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
      await see('加入购物车成功');
      await tap(/^购物车，/);
      await tap('去结算(1)');
      await see('北京北京市朝阳区酒仙桥街道将台路2号院5号楼1202室');
      // Tap at the hint's position, as a finger would, whichever element receives the tap.
      const hint = await see(/^限45字/);
      // A forced tap skips the wait for a steady, uncovered element. Scrolling and waiting for the
      // page to settle therefore have to be done by hand first.
      await hint.scrollIntoViewIfNeeded();
      await opened(page);
      await hint.tap({ force: true });
      // The text goes to whatever has the focus, so it arrives in the note only if the tap on the
      // hint focused the field.
      await page.keyboard.insertText('请用纸箱');
      // Takes the amount from the label's surrounding element, so "共1件，合计：¥12.50" would give
      // "¥12.50". The cashier and the result must then show the same sum, without a price written
      // into the journey.
      const sum = /¥[\d.]+/.exec(await (await see('共1件，合计：')).locator('..').innerText())![0];
      await tap('提交订单');
      await see('选择支付方式');
      await see(sum);
      // Comparing the whole list checks two things at once: exactly one order was sent, and it
      // carried the note.
      expect(orders.map(({ orderList }) => orderList[0].shop.buyerNote)).toEqual(['请用纸箱']);

      await back();
      await tap('继续支付');
      // WeChat payment is offered once in the apps and not at all on the web. count doesn't wait,
      // but the cashier is already drawn when it is read.
      expect(await page.getByRole('button', { name: '微信支付' }).count()).toBe(flavour === 'web' ? 0 : 1);
      await tap('支付宝');
      await (flavour === 'web' ? payPage(shopper, '确认付款') : payApp(shopper, '付款'));
      await see('支付成功');
      // The result page writes a space after the currency sign, so "¥12.50" is looked for as "¥
      // 12.50".
      await see(sum.replace('¥', '¥ '));
      // Android ends here by leaving the result with Back, which must lead home; the other
      // flavours go on to the order instead.
      if (flavour === 'android') {
        await back();
        await see('首页');
        return;
      }
      await tap('查看订单');
      await shopper.gone('支付成功');
      if (flavour === 'web') await at(shopper, /\/buyer\/order-detail\?orderId=\d+/);
    },
    { flavour },
  );

journey(
  'A reload on each page of the road keeps it usable; Back from the result leads home',
  async (shopper) => {
    const { see, tap, signIn, back, page } = shopper;
    await signIn();
    await buyNow(shopper, '我是猫');
    await see('订单总额');
    // The confirm page, the cashier, the framed pay page and the result are each reloaded once,
    // and the step after each reload needs that page to work again.
    await page.reload();
    await tap('提交订单');
    await see('选择支付方式');
    await page.reload();
    await tap('支付宝');
    await at(shopper, /\/webpage/);
    await page.reload();
    await payPage(shopper, '取消');
    await see('支付失败');
    await tap('重新支付');
    await tap('模拟支付');
    await see('支付成功');
    await at(shopper, /\/payresult\?purchaseOrderId=/);
    await page.reload();
    await see('支付成功');
    // The confirm page and the cashier lie behind the result in the history, and Back has to pass
    // over them.
    await back();
    await at(shopper, /\/index/);
  },
);

journey(
  'Double taps and a failing server make one order and one payment, and never a wrong success',
  async (shopper) => {
    const { open, see, tap, signIn, trouble, page } = shopper;
    const [orders, payments] = [
      sentTo(shopper.page, '/create-order'),
      sentTo(shopper.page, '/payment/apply'),
    ];
    await signIn();
    await trouble('fail', '/api/trade/buy/render-order');
    await buyNow(shopper, '我是猫');
    await see('重新加载');
    // The failure isn't lifted by the journey, yet the retry succeeds: the trouble set above hits
    // one request.
    await tap('重新加载');
    await see('订单总额');
    // The slow answer keeps the first order pending while the second click arrives, which is when
    // a duplicate could be sent.
    await trouble('slow=600', '/api/trade/buy/create-order');
    await trouble('fail', '/api/trade/order/management/payment/cashier');
    await doubleTap(shopper, '提交订单');
    await tap('重新加载');
    await see('选择支付方式');
    const id = new URL(page.url()).searchParams.get('purchaseOrderId');

    // The address claims a success although nothing has been paid. The result must follow the
    // server's record and show the failure.
    await open(`/payresult?purchaseOrderId=${id}&success=true`);
    await see('支付失败');
    await tap('重新支付');
    await see('选择支付方式');
    await trouble('fail', `/api/trade/order/management/payment/${id}/query`);
    await doubleTap(shopper, '模拟支付');
    await see('重新加载');
    // While the payment's state is unknown, neither outcome may be shown. The retry button was
    // awaited first, because count reads the page as it is at that moment.
    expect(await page.getByText(/支付(成功|失败)/).count()).toBe(0);
    await tap('重新加载');
    await see('支付成功');
    // Two double taps and several retries later, there must still be one order and one payment
    // request.
    expect([orders.length, payments.length]).toEqual([1, 1]);
    await open(`/cashier?purchaseOrderId=${id}`);
    await see('订单已支付');
  },
);

journey('An order whose answer is lost is placed again only after a question', async (shopper) => {
  const { see, tap, signIn, page } = shopper;
  const orders = sentTo(page, '/create-order');
  await signIn();
  await buyNow(shopper, '我是猫');
  // The server receives and creates the order, but its answer is dropped, so the page can't tell
  // whether the order exists.
  await page.route('**/create-order', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await tap('提交订单');
  await tap('知道了');
  // The doubt about the first order has to survive a reload, or the shopper could order twice
  // unawares.
  await page.reload();
  await see(/^订单可能已提交，请先查看/);
  await tap('提交订单');
  await see('仍要提交');
  // The tap before this only opened the question, so the count must still be one.
  expect(orders).toHaveLength(1);
  await tap('仍要提交');
  await see('选择支付方式');
});

journey(
  'Back from a confirm page that is still loading, the one below has its own order',
  async ({ see, tap, back, page, openSignedIn, device }) => {
    // Following links stacks the pages as in the app, so that Back has something to return to. The
    // visible filter skips a heading that belongs to a page lying underneath.
    const buy = async (name: string) => {
      await device.openLink(`/items/${itemNamed(name).id}`);
      await page.getByRole('heading', { name }).filter({ visible: true }).waitFor();
      await tap('立即购买');
      await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).tap();
    };
    await openSignedIn('/');
    await see('首页');
    await buy('我是猫');
    await see('订单总额');
    // The route is handed to the promise's resolver and is neither continued nor answered. The
    // second confirm page therefore keeps loading, while the promise tells the journey that its
    // request has gone out.
    const asked = new Promise((hold) => void page.route('**/render-order', hold, { times: 1 }));
    await buy('沉沦');
    await asked;
    // The first Back leaves the loading confirm page for its item, and the second reaches the
    // confirm page of the first book, which must still show that book.
    await back();
    await see('立即购买');
    await back();
    await see('订单总额');
    await see('我是猫');
  },
  { flavour: 'android' },
);

journey('Stock that runs out after the page was drawn makes no order', async (shopper) => {
  const { see, tap, signIn, page, ask } = shopper;
  await signIn();
  await openCart(shopper, [{ name: '囚绿记', quantity: 2 }]);
  const renders = sentTo(shopper.page, '/render-order');
  await tap('去结算(2)');
  await see('订单总额');
  // The same shopper places the order first from another device.
  const post = (path: string, data: object) => ask<object>(`POST /api/trade/buy/${path}`, data);
  // Repeats the page's own render request and turns its answer into an order, which takes the two
  // copies. The page drawn before still offers them, so its order has to fail.
  await post('create-order', { ...(await post('render-order', renders[0]!)), addressId: 1 });
  await tap('提交订单');
  await see(/囚绿记.*已售罄/);
  await page.getByRole('alertdialog').getByRole('button', { name: '返回' }).tap();
  await at(shopper, /\/indexcart/i);
});

journey(
  'Without an address one is asked for; the book of addresses is kept from the order',
  async (shopper) => {
    const { open, see, tap, type, gone, page, openSignedIn } = shopper;
    await openSignedIn('/setting');
    // Removes the two addresses by direct requests, which share the page's login. A page has to be
    // open already, because its address supplies the host.
    for (const id of [1, 2])
      await page.request.delete(new URL(`/api/user/shipping-address/${id}`, page.url()).href);
    await open('/address');
    await buyNow(shopper, '我是猫');
    await see('新建收货地址');
    await tap('去新建');
    // The first save is made without a region and has to be refused. The picker then opens with a
    // district already chosen, so confirming it is enough for the second save.
    const fill = async (name: string) => {
      await type('收货人', name);
      await type('联系方式', '13700137000');
      await type('详细地址', '幸福路18号3单元');
      await type('邮编', '100020');
      await tap('保存');
      await see('请选择收货地址');
      await tap('所在地区');
      await see('朝阳区');
      await tap('确定');
      await tap('保存');
    };
    await fill('苏小满');
    await see('苏小满 13700137000');
    await type(/^买家留言/, '放门口');

    await tap(/^收货地址，苏小满/);
    await tap('新建地址');
    await fill('苏大山');
    await tap('编辑，苏大山');
    await page.reload();
    await type('邮编', '');
    // The keyboard's "next" leads through the phone number, which stays.
    await (await see('收货人')).press('Enter');
    // Set up after both addresses were created, so the first entry is the edit and not a creation.
    const saved = sentTo(shopper.page, '/shipping-address');
    await tap('完成');
    await tap('设为默认，苏大山');
    await tap('删除，苏小满');
    await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap();
    await gone('苏小满');
    expect(saved[0]).toMatchObject({ postcode: '', mobile: '13700137000', provinceId: 110000 });
    await tap(/^苏大山，/);
    await see('苏大山 13700137000');
  },
);

journey(
  'A gift is chosen in the cart and ordered; the note outlasts a change of address',
  async (shopper) => {
    const { see, tap, signIn, page } = shopper;
    const orders = sentTo(page, '/create-order');
    await signIn();
    await openCart(shopper, [{ name: '布面精装手账本', quantity: 3 }, { name: '我是猫' }]);
    await tap('领取赠品');
    await tap(/^稿纸/);
    await tap(/^黄铜书签/);
    // One gift is allowed, so the bookmark replaces the paper chosen just before and the count
    // stays at 1 of 1.
    await see('已选择1/1件');
    await tap('确定');
    await see('更换赠品');
    // Three notebooks and one book make 4; the gift isn't counted.
    await tap('去结算(4)');
    await see(/^赠品，黄铜书签/);
    const notes = page.getByLabel(/^买家留言/);
    await notes.first().fill('送人的');
    await notes.last().fill('放门口');
    // The notes are already written when the address changes, which draws the order anew. They
    // must still be in the request below.
    await tap(/^收货地址，林知夏/);
    await tap(/^林树声，/);
    await see('林树声 13900139000');
    await tap(/^运费，快递/);
    await see('普通快递（满59元包邮）');
    await tap('确认');
    await tap('提交订单');
    // The goods belong to two shops, so one request yields two order numbers of twelve digits
    // each.
    await see(/^\d{12}、\d{12}$/);
    expect(orders[0]!.orderList).toMatchObject([
      { shop: { buyerNote: '送人的' } },
      { shop: { buyerNote: '放门口' } },
    ]);
  },
);

journey('A presale: its deposit, then its balance; a reservation needs no cashier', async (shopper) => {
  const { see, tap, type, signIn } = shopper;
  const orders = sentTo(shopper.page, '/create-order');
  await signIn();
  await buyNow(shopper, '山海经（手绘彩图本）', { button: '支付定金' });
  await see('实付定金：');
  await tap('尾款通知号码，13800138000');
  // Differs from the account's own number, so the check of the request can tell the edited value
  // from the default.
  await type('手机号', '13900139000');
  await tap('确定');
  await tap('提交订单');
  await tap('模拟支付');
  await see('¥ 20.00');
  expect(orders[0]!.mobile).toBe('13900139000');
  await tap('查看订单');
  await tap('支付尾款');
  await see('实付尾款：');
  await tap('提交订单');
  await tap('模拟支付');
  // Prices are in hundredths, and the deposit of 20.00 is 2000 of them. A price of 12800 would
  // leave 10800, shown as "¥ 108.00".
  await see(`¥ ${((itemNamed('山海经（手绘彩图本）').price - 2000) / 100).toFixed(2)}`);

  await buyNow(shopper, '榧木围棋套装', { button: '立即预约' });
  await tap('提交订单');
  await see('预约成功');
  await tap('确定');
  await at(shopper, /\/buyer\/order-detail\?orderId=\d+/);
});

journey(
  'Electronic cards need the code; a cancelled payment is tried again, without Alipay on its web page',
  async (shopper) => {
    const { see, tap, type, signIn, device } = shopper;
    await signIn();
    await buyNow(shopper, '电子礼品卡 开学季', { choice: '100元' });
    await device.alipayApp('missing');
    await device.wechatApp('missing');
    await tap('提交订单');
    await see('请输入正确的手机号与验证码');
    await type('手机号码', '13800138000');
    await tap(/获取验证码|发送验证码/);
    await see('验证码发送成功');
    // The code is fetched only after the page has confirmed the sending, since an earlier look
    // might find none.
    await type('输入验证码', await lastCode(shopper));
    await tap('提交订单');
    await tap('微信支付');
    await see('您尚未安装微信，请重新选择支付方式');
    await tap('确定');
    await tap('云闪付');
    await payApp(shopper, '取消');
    await tap('支付宝');
    // Without its app Alipay is paid on the framed web page, while in the partner's journey below
    // it opens the app's sheet.
    await payPage(shopper, '取消');
    await see('支付失败');
    await tap('重新支付');
    await tap('云闪付');
    await payApp(shopper, '付款');
    await see('支付成功');
  },
  { flavour: 'android' },
);

journey(
  'A partner’s order is paid from its page, and leads back to it',
  async (shopper) => {
    const { open, see, tap, back, page, openSignedIn } = shopper;
    const partner = page.frameLocator('iframe[title="网页"]');
    await openSignedIn('/');
    await open(`/webpage?uri=${encodeURIComponent(partnerPage(shopper))}`);
    await partner.getByRole('link', { name: '去支付' }).tap();
    await see('您正在第三方平台金卡联智购买');
    await back();
    await see('您的订单在一定时间内会被取消，请尽快完成支付');
    await tap('继续支付');
    await tap('微信支付');
    await payApp(shopper, '失败');
    await see('支付失败');
    await tap('重新支付');
    await tap('支付宝');
    // A payment was already applied for by another method and failed, so a change of method has to
    // be confirmed first.
    await see('您已经发起过支付申请，请确认是否继续支付');
    await tap('确定');
    await payApp(shopper, '付款');
    await see('支付成功');
    await tap('查看订单');
    // More than one frame can carry this title by now, and last picks the one latest in the
    // document.
    await partner
      .last()
      .getByText(/^已支付/)
      .waitFor();
  },
  { flavour: 'android' },
);

journey(
  'On the mobile site the partner’s cashier is left for the partner, and its pay page ends on its own result',
  async (shopper) => {
    const { open, see, tap, back, page } = shopper;
    // The partner's page is the top document here, not a frame, so its link is looked up on the
    // page directly.
    const toCashier = async () => {
      await page.getByRole('link', { name: '去支付' }).tap();
      await see('选择支付方式');
    };
    await open('/');
    await page.goto(partnerPage(shopper));
    await toCashier();
    await back();
    await tap('确定离开');
    await toCashier();
    await tap('支付宝');
    await payPage(shopper, '确认付款');
    await see('支付成功');
    // This result address has a hyphen, unlike the shop's own "/payresult", so the pattern tells
    // the two pages apart.
    await at(shopper, /\/pay-result\?/);
    const result = page.url();
    await tap('查看订单');
    await see(/^已支付/);

    const forged = new URL(result);
    // Only the return target is changed, the rest of the address stays as the payment left it. The
    // message below must therefore come from a check of that target.
    forged.searchParams.set('thirdPartyRedirectUrl', 'https://evil.example/');
    await page.goto(forged.href);
    await tap('查看订单');
    await see('暂时无法打开订单页面');
  },
);

journey(
  'What can’t be sent to an address offers another; a free order skips the cashier',
  async (shopper) => {
    const { open, see, tap, openSignedIn, ask } = shopper;
    await openSignedIn('/setting');
    // Moves the first address to a province where the tea bowl can't be had, before the confirm
    // page is opened with it.
    await ask('PUT /api/user/shipping-address', { id: 1, provinceId: 540000, province: '西藏' });
    const confirm = (item: Item) =>
      open(
        `/preorder?skuIdAndQuantity=${JSON.stringify([{ itemId: item.id, skuId: item.skus[0]!.id, quantity: 1 }])}`,
      );
    await confirm(itemNamed('白瓷盖碗 青花缠枝'));
    await see(/在该地区无货/);
    await tap('切换地址');
    await tap(/^林树声，/);
    await see('林树声 13900139000');
    await tap('提交订单');
    await see('选择支付方式');

    await confirm(itemNamed('菜根谭', 3));
    await tap('提交订单');
    // The result follows the submission directly, with no payment method tapped in between.
    await see('支付成功');
  },
);
