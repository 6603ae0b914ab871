/*
 * Follows orders after the purchase: lists, parcels, cancellations, invoices, reviews and returns,
 * with the shop's own moves made through `shopSide`. Small helpers find an order's card by its
 * goods, and direct calls through `ask` prepare data or compare the page with the server's counts.
 * Many journeys hold or slow a call to fix the order in which answers arrive. Those holds have to
 * be in place before the tap that sends the call.
 */
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import type { OrderRecord } from '../src/orders/records';
import { holdCalls } from './harness/calls';
import { buyNow } from './harness/cart';
import type { Shopper } from './harness/shopper';
import { doubleTap } from './harness/touch';
import { journey } from './journey';

const LIST = '/api/trade/order/management/buyer/app/list';

/**
 * Hidden cards are left out, since a list can stay mounted beneath the page that covers it.
 */
const cards = ({ page }: Shopper) => page.getByRole('group', { name: /^订单\d/ }).filter({ visible: true });
const cardOf = (shopper: Shopper, goods: string) => cards(shopper).filter({ hasText: goods }).first();
/**
 * Returns an assertion that is still open: the caller adds `toEqual` and awaits it. Polling is
 * needed because `allInnerTexts` reads at once, without waiting for the card.
 */
const buttonsOf = (shopper: Shopper, goods: string) =>
  expect.poll(() => cardOf(shopper, goods).getByRole('button').allInnerTexts(), { timeout: 15_000 });

async function addPicture({ pickFile, see }: Shopper) {
  await pickFile('添加图片');
  // Seeing the delete button means the picture has been taken in; a form sent earlier could go
  // without it.
  await see('删除图片1');
}
async function addTitles({ ask }: Shopper, ...titles: string[]) {
  // One after the other, so the titles are created in the order given.
  for (const title of titles) await ask('POST /api/user/invoice', { invoiceKind: 2, invoiceType: 2, title });
}
async function openOrder(shopper: Shopper, goods: string) {
  await shopper.openSignedIn(`/ordersearchresult?keyword=${goods}`);
  // The goods go into the pattern as they are, so a name with special characters such as brackets
  // would need escaping.
  await shopper.tap(new RegExp(`^${goods}`));
  await shopper.see('订单号：');
}

journey(
  "An order's whole life: paid, shipped, followed, received, reviewed, returned and refunded",
  async (shopper) => {
    const { open, see, gone, tap, type, back, signIn, ask, shopSide } = shopper;
    await signIn(SECOND_SHOPPER.mobile);
    // Asks the server and not the page, so each stage below also proves that the order has moved
    // from one count to the next.
    const counts = () => ask<Record<string, number>>('GET /api/misc/app/user-home/count');
    // The address is made before the purchase, because the confirm page below has to show it.
    await ask('POST /api/user/shipping-address', {
      receiveUserName: '周远',
      mobile: '13800138010',
      provinceId: 110000,
      city: '北京市',
      detail: '书院胡同9号',
    });
    await buyNow(shopper, '爱玛');
    await see('书院胡同9号');
    await tap('提交订单');
    await see('模拟支付');

    await open('/buyer/order');
    await buttonsOf(shopper, '爱玛').toEqual(['取消订单', '支付']);
    expect(await counts()).toMatchObject({ payingNum: 1, sendingNum: 0 });
    await tap('支付');
    await tap('模拟支付');
    await see('支付成功');
    expect(await counts()).toMatchObject({ payingNum: 0, sendingNum: 1 });

    await shopSide('ship');
    // The page is opened again because the parcel was sent outside of it.
    await open('/buyer/order');
    await buttonsOf(shopper, '爱玛').toEqual(['延长收货', '查看物流', '确认收货']);
    expect(await counts()).toMatchObject({ sendingNum: 0, receivingNum: 1 });
    await tap('查看物流');
    await see('已揽收');
    await back();
    await tap('确认收货');
    await see('包裹1');
    await tap('确认收货');
    await tap('确定');
    await tap('立即评价');
    expect(await counts()).toMatchObject({ receivingNum: 0, evaluationNum: 1 });

    await tap('4分');
    await tap('提交');
    await see('评价内容不能为空，请重新输入');
    await type('请输入您的内容', '译文流畅，值得重读。');
    await addPicture(shopper);
    // Set up after the refused attempt above, so it catches the submission that has both text and
    // picture.
    const review = shopper.page.waitForRequest('**/add/comment');
    await tap('提交');
    expect((await review).postDataJSON()).toMatchObject([
      { quality: 4, sourceId: -1, images: [expect.any(String)] },
    ]);
    await see('评价成功');
    await buttonsOf(shopper, '爱玛').toEqual(['申请售后', '补开发票', '查看物流']);

    await tap('申请售后');
    // The field is filled with the refundable sum once that is known, hence the poll.
    await expect.poll(async () => (await see('请输入退款金额')).inputValue()).toBe('32.30');
    // More than was paid: the request must still end up at ¥32.30, which is checked in the list of
    // returns below.
    await type('请输入退款金额', '999');
    await tap('提交');
    await see('退货申请成功');
    await buttonsOf(shopper, '爱玛').toEqual(['补开发票', '查看物流']);
    expect(await counts()).toMatchObject({ evaluationNum: 0, refunding: 1 });

    await shopSide('agree');
    await open('/aftersalelist?tabIndex=1');
    await tap(/^爱玛/);
    await see('¥32.30');
    await tap('退回商品');
    await tap(/^物流公司，/);
    // Latin letters find the Chinese name by its sound: SIFA keeps 四方 and drops 青鸟.
    await type('搜索词', 'SIFA');
    await gone('青鸟速运');
    await tap('四方快递');
    await type('退货物流单号', 'SF20260001');
    await tap('提交');
    await see('物流单号：SF20260001');
    await see('商品已寄回，等待商家验货');
    // The shop agrees twice, first to the return and now to the goods that came back; the refund
    // can follow after that.
    await shopSide('agree');
    await shopSide('refund');
    await back();
    await see('申请记录');
    await see('售后完成');
    // The order has left the refunds and counts as completed, which closes the round of counts.
    expect(await counts()).toMatchObject({ refunding: 0, completedNum: 1 });

    await open(`/items/${itemNamed('爱玛').id}`);
    await see('译文流畅，值得重读。');
  },
  { limit: 120 },
);

journey('Two related orders are cancelled together, from the lower of their cards', async (shopper) => {
  const { see, tap, openSignedIn } = shopper;
  await openSignedIn('/buyer/order?activeTabIndex=1');
  await cardOf(shopper, '楚辞').getByRole('button', { name: '合并取消' }).tap();
  await see('确认取消 2 个订单吗');
  await tap('确认取消');
  // Waits for the one card to go; the next line can then count the other without waiting, since
  // both have to leave together.
  await cardOf(shopper, '楚辞').waitFor({ state: 'hidden' });
  expect(await cardOf(shopper, '水经注').count()).toBe(0);
  await see('支付定金');
});

journey(
  'A cancellation that ends after the shopper has gone back reaches the list and the counts',
  async (shopper) => {
    const { see, gone, tap, back, page, openSignedIn } = shopper;
    // The number stands beside its label, so the text is read from the parent element.
    const unpaid = async () => (await see(/^待付款/)).locator('..').innerText();
    await openSignedIn('/buyer');
    const before = Number.parseInt(/\d+/.exec(await unpaid())![0], 10);
    await tap(/^待付款/);
    await tap(/^地心游记/);
    // Held before the tap, so the cancellation is still under way when the shopper is back on the
    // list.
    const held = await holdCalls(page, '**/buyer/close/*');
    await tap('取消订单');
    await tap('确定');
    await back();
    const pay = cardOf(shopper, '地心游记').getByRole('button', { name: '支付' });
    // While the cancellation is open, the same order must not be paid from the list.
    await expect.poll(() => pay.isDisabled()).toBe(true);
    held.release();
    await gone('地心游记');

    const heldNext = await holdCalls(page, '**/buyer/close/*');
    await cardOf(shopper, '楚辞').getByRole('button', { name: '合并取消' }).tap();
    await tap('确认取消');
    await back();
    // The first cancellation shows, the held one doesn't yet: from 5 unpaid orders it would be 4
    // here.
    await expect.poll(unpaid).toContain(String(before - 1));
    heldNext.release();
    // The joint cancellation takes two more orders away, so 5 at the start would end as 2.
    await expect.poll(unpaid).toContain(String(before - 3));
  },
);

journey('An order cancelled among the search results is cancelled in the list below too', async (shopper) => {
  const { see, gone, tap, type, back, page, openSignedIn } = shopper;
  await openSignedIn('/buyer/order?activeTabIndex=1');
  await tap('搜索');
  await type('搜索词', '地心游记');
  await page.keyboard.press('Enter');
  await see('订单搜索结果');
  await tap('取消订单');
  await tap('确定');
  await see('已取消');
  // The list was loaded before the search, so it has to learn of the cancellation from the results
  // page.
  await back();
  await see('我的订单');
  await gone('地心游记');
});

journey("An invoice shows although the courier doesn't know its letter yet", async (shopper) => {
  const { see, tap } = shopper;
  await openOrder(shopper, '本草纲目');
  await tap('查看发票');
  await see('91110105MA01D5E6F7');
  await see('暂无物流信息');
});

journey("An unpaid order's countdown ends, and its page shows it closed", async (shopper) => {
  const { see, gone, page, shopSide } = shopper;
  await openOrder(shopper, '地心游记');
  await see('需支付：');
  await shopSide('expire');
  // The open page still counts towards the old deadline; the reload fetches the new one, less than
  // a minute away.
  await page.reload();
  await see(/00时00分\d\d秒后将自动关闭订单/);
  // No reload comes before this: the page has to notice by itself that the time is up.
  await see('已关闭');
  await gone('需支付：');
});

journey('A VAT title is made, added to an order and shown there', async (shopper) => {
  const { see, tap, type, back, page } = shopper;
  await openOrder(shopper, '傲慢与偏见');
  await tap(/^简·爱/);
  // The star at the end lets the address carry a query.
  await page.waitForURL(`**/items/${itemNamed('简·爱').id}*`);
  await back();
  await tap('补开发票');
  await tap('新建发票信息');
  await tap('增值税专用发票');
  const company = {
    公司抬头: '望江图书有限公司',
    纳税人识别号: '91110105ma01x2y3z4',
    注册地址: '北京市朝阳区望江路1号',
    注册电话: '010-00003001',
    开户银行: '京华银行',
    银行账号: '6200000000000002',
  };
  // The keys are the names of the form's fields, so one loop fills the whole form.
  for (const [field, text] of Object.entries(company)) await type(field, text);
  await tap('下一步');
  await see('请输入15或者18或者20位大写字母、数字组成的纳税人识别号');
  await type('纳税人识别号', '91110105MA01X2Y3Z4');
  await tap('下一步');
  await see('北京 北京市 朝阳区 酒仙桥街道');
  await type('收票人手机号', '13800138000');
  await tap('保存发票信息');
  // Choosing the saved title adds it to the order and leads back to the order's page.
  await tap('增值税专用发票，望江图书有限公司');
  await see('订单号：');
  await see('91110105MA01X2Y3Z4');
  await tap('查看发票');
  await see('北京市朝阳区酒仙桥街道将台路2号院5号楼1202室');
  await see('暂无物流信息');
});

journey('A double tap on a title chooses it for the checkout, and touches nothing there', async (shopper) => {
  const { see, gone, tap, page } = shopper;
  await shopper.signIn();
  await addTitles(shopper, '甲社');
  await buyNow(shopper, '爱玛');
  await tap(/^开具发票/);
  await doubleTap(page.getByRole('button', { name: /，甲社/ }));
  await gone('选择发票信息');
  // Leaves time for a second tap that fell through to the confirm page to open something there.
  await page.waitForTimeout(500);
  expect(await page.getByRole('dialog').count()).toBe(0);
  await see('甲社');
});

journey('A double tap on a title deletes no other one', async (shopper) => {
  const { see, page, ask, signIn } = shopper;
  await signIn();
  await addTitles(shopper, '甲社', '乙社');
  const titles = () => ask<object[]>('GET /api/user/invoice/self/list');
  const before = (await titles()).length;
  await shopper.open('/invoices');
  await see('乙社');
  await doubleTap(page.getByRole('button', { name: /^删除/ }).first());
  await see('删除成功');
  await page.waitForTimeout(500);
  // Once a title is deleted, the next one moves up under the finger. Two fewer titles would mean
  // that the second tap had deleted that one too.
  expect(await titles()).toHaveLength(before - 1);
});

journey('A reload while a title is edited leads to the list of titles', async (shopper) => {
  const { see, tap, page, openSignedIn } = shopper;
  await openSignedIn('/invoices');
  await tap('编辑知夏文化工作室');
  await see('编辑发票');
  // The form is opened from the list, and after a reload the title that was being edited isn't
  // expected to be known any more.
  await page.reload();
  await see('新建发票信息');
});

journey("Quick tab changes on a slow line end on the last tab's orders", async (shopper) => {
  const { see, tap, trouble, page, openSignedIn } = shopper;
  await openSignedIn('/buyer/order');
  await see('地心游记');
  await trouble('slow=2000', LIST);
  // Set up before the taps, to follow a call that is overtaken by the one for the last tab.
  const late = page.waitForResponse(/status=100/);
  await tap('待付款');
  await tap('待收货');
  await see('胡桃木钢笔');
  // The check below makes sense when the overtaken answer is in as well, as it could still replace
  // the orders on the screen.
  await (await late).finished();
  await see('为您推荐');
  expect(await cards(shopper).count()).toBe(1);
});

journey(
  'An order that is loading or has failed to load offers nothing of an earlier visit',
  async (shopper) => {
    const { see, tap, back, trouble, page, openSignedIn } = shopper;
    await openSignedIn('/buyer/order');
    await tap(/^地心游记/);
    await see('需支付：');
    await back();
    // The next order's details will fail to load, so whatever the page shows of payment could stem
    // just from the order visited before.
    await trouble('fail', '/api/trade/order/management/buyer/order/');
    await tap(/^水经注/);
    await see('重新加载');
    expect(await page.getByRole('main').filter({ hasText: '订单详情' }).innerText()).not.toMatch(
      /支付|地心游记/,
    );
    await tap('重新加载');
    await see('合并付款');

    await back();
    await trouble('fail', '/api/trade/order/management/buyer/order/');
    // Holds the details back as well, so the page can be examined while it loads and again after
    // it has failed.
    const held = await holdCalls(page, '**/order/*/detail');
    await tap(/^地心游记/);
    // Climbs two elements from the sum to the bar that also holds the buttons.
    const bar = (await see('需支付：')).locator('../..');
    // The sum may already show while the details load, but paying has to wait for them.
    expect(await bar.getByRole('button', { name: '支付', exact: true }).isDisabled()).toBe(true);
    held.release();
    await see('重新加载');
    await shopper.gone('需支付：');
  },
);

journey(
  'Of 500 orders few are mounted; back from one, the list reloads from its row',
  async (shopper) => {
    const { see, open, back, page, openSignedIn, ask } = shopper;
    await openSignedIn('/setting');
    // One real order serves as the pattern for the 500, which differ from it just in their ids.
    const [first] = (await ask<{ data: OrderRecord[] }>(`GET ${LIST}`)).data;
    const all = Array.from({ length: 500 }, (_, at) => ({
      ...first,
      order: { ...first!.order, orderId: at + 1, purchaseOrderId: at + 1 },
    }));
    const offsets: number[] = [];
    // Serves ten orders after the given id. As ids count from 1, the id is also the index to start
    // at: `afterId=10` gives orders 11 to 20. Without the parameter, `Number(null)` is 0 and gives
    // the first ten.
    await page.route(`**${LIST}?*`, (route) => {
      const afterId = Number(new URL(route.request().url()).searchParams.get('afterId'));
      offsets.push(afterId);
      return route.fulfill({
        json: { success: true, data: { total: 500, data: all.slice(afterId, afterId + 10) } },
      });
    });
    await page.route('**/buyer/order/*/detail', (route) =>
      route.fulfill({ json: { success: true, data: first } }),
    );
    await open('/buyer/order');
    await see('地心游记');
    const card = page.getByRole('group', { name: '订单500', exact: true });
    // Scrolling to the last mounted card makes the list fetch and mount more, until order 500
    // appears. The count is checked on every round, not just at the end.
    while (!(await card.count())) {
      await cards(shopper).evaluateAll((mounted) => mounted.at(-1)?.scrollIntoView());
      expect(await cards(shopper).count()).toBeLessThan(30);
    }
    await card.getByRole('link').tap();
    await see('订单号：');
    // Emptied in place, because the route's handler keeps adding to this same array.
    offsets.length = 0;
    await back();
    // The first call on return starts after order 499, so it brings back order 500, the one that
    // was opened, and not the top of the list.
    await expect.poll(() => offsets).toEqual([499]);
    await page.getByRole('group', { name: '订单499', exact: true }).waitFor();
  },
  { limit: 120 },
);

journey(
  "On the phone: a pickup code, the shop's notes, and each parcel's own track",
  async (shopper) => {
    const { see, gone, tap, type, back, open, page, openSignedIn } = shopper;
    await openSignedIn('/buyer/order?activeTabIndex=2');
    await see('谨防诈骗');
    await tap('展示提货码');
    await see(/^核销码\d{6}$/);
    await tap('关闭');
    await tap('搜索');
    await type('搜索词', '骆驼');
    await page.keyboard.press('Enter');
    await see('订单搜索结果');
    await tap(/^骆驼祥子/);
    await see('已被卖家取消1件');
    // Takes the digits out of the line with the order number, for the comparison with the
    // clipboard below.
    const [, orderId] = /(\d+)/.exec(await (await see(/^订单号：/)).innerText())!;
    await tap('复制订单号');
    await see('复制成功');
    // The simulated device keeps its clipboard in `localStorage` as JSON, hence the quotes around
    // the number.
    expect(await page.evaluate(() => localStorage.getItem('device:android:clipboard'))).toBe(`"${orderId}"`);
    await tap('联系客服');
    await see('夏天的书，您好！');
    await tap('结束对话');
    await tap(/^商家反馈，未读/);
    await see('留言已收到');
    await back();
    // The title now follows the label directly, so the mark for unread is gone after the visit.
    await see(/^商家反馈，《/);

    await open('/buyer/order?activeTabIndex=3');
    await tap('查看物流');
    await see('快递员正在派件');
    await tap('物流2');
    await see('黄铜书签');
    await see('已揽收');
    // The second parcel's track has to replace the first one's and not be added to it.
    await gone('快递员正在派件');
  },
  { flavour: 'android' },
);

journey('A return is priced for the quantity asked for last, and can be withdrawn', async (shopper) => {
  const { see, tap, type, trouble, page, openSignedIn } = shopper;
  await openSignedIn('/aftersalelist');
  await tap('申请售后');
  const amount = await see('请输入退款金额');
  await expect.poll(() => amount.inputValue()).toBe('87.21');
  await trouble('slow=1500', '/api/trade/reverse/buyer/apply-page/dynamic-calculate');
  // The price for two is slow and will be overtaken: the quantity goes on to 1 before it has
  // arrived.
  const late = page.waitForResponse(/quantity=2/);
  await tap('减少数量');
  await page.getByRole('textbox', { name: '数量' }).fill('1');
  await (await late).finished();
  // 87.21 for three is 29.07 for one. The late answer for two would have put 58.14 here.
  await expect.poll(() => amount.inputValue()).toBe('29.07');
  await type('请输入描述', '多买了一本');
  await addPicture(shopper);
  await tap('提交');
  await see('退货申请成功');
  await tap('申请记录');
  await tap('傲慢与偏见，x1');
  await see('多买了一本');
  await see('查看大图，第1张');
  await tap('取消申请');
  await tap('确定');
  await see('您的售后已取消');
});

journey('A quantity that is still being priced holds the application back', async (shopper) => {
  const { see, tap, trouble, page, openSignedIn } = shopper;
  await openSignedIn('/aftersalelist');
  await tap('申请售后');
  const amount = await see('请输入退款金额');
  await expect.poll(() => amount.inputValue()).toBe('87.21');
  // Set up before the early tap, so an application sent too soon would be the one that is caught.
  const sent = page.waitForRequest('**/returned/buyer/apply');
  await trouble('slow=2000', '/api/trade/reverse/buyer/apply-page/dynamic-calculate');
  await tap('减少数量');
  // `force` skips Playwright's wait for an enabled button, so the tap lands while the price is
  // still on its way.
  await page.getByRole('button', { name: '提交' }).tap({ force: true });
  await expect.poll(() => amount.inputValue(), { timeout: 15_000 }).toBe('58.14');
  await tap('提交');
  // The sum travels as text in hundredths: 58.14 becomes 5814. An application from the early tap
  // could not have carried this price.
  expect((await sent).postDataJSON()).toMatchObject({ quantity: 2, refundAmount: '5814' });
});

journey(
  'A request withdrawn among the search results is withdrawn in the list below too',
  async (shopper) => {
    const { see, gone, tap, type, back, page, openSignedIn } = shopper;
    await openSignedIn('/aftersalelist?tabIndex=1');
    // The number is read from the page, so the search below finds the very request that the list
    // shows.
    const orderId = /\d+/.exec(await (await see('订单编号：')).innerText())![0];
    await tap('搜索');
    // An empty search is refused with a message, and the shopper stays in the field to try again.
    await (await see('搜索词')).press('Enter');
    await see('请输入正确格式的订单号');
    await type('搜索词', orderId);
    await page.keyboard.press('Enter');
    await see('订单搜索结果');
    await tap('取消申请');
    await tap('确定');
    await gone('待卖家审核');
    await back();
    await see('申请记录');
    // The list had been loaded before the withdrawal, so it must not go on showing the old state.
    await gone('待卖家审核');
  },
);

journey("A presale's balance is confirmed and paid from its order", async (shopper) => {
  const { see, tap, open, openSignedIn } = shopper;
  await openSignedIn('/buyer/order?activeTabIndex=1');
  await tap('支付尾款');
  await tap('提交订单');
  await tap('模拟支付');
  await see('支付成功');
  // With the balance paid, the order is looked for under another tab than the one it was paid
  // from.
  await open('/buyer/order?activeTabIndex=2');
  await tap(/^山海经/);
  await see('支付信息（尾款）');
  await see('合计实付');
  await open('/buyer/order?activeTabIndex=1');
  // Another order of the same book still waits for its deposit, and its page must ask for that and
  // not for a balance.
  await tap(/^山海经/);
  await see('需支付定金：¥20.00');
});
