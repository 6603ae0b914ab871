/*
 * Follows one order from a guest's search through sign-in, coupon, payment, delivery and review,
 * then signs in a second user on the same page. Each helper leaves the app on a screen from which
 * the next step can go on, so their order matters; `shopSide('ship')` has to come after the
 * payment and before the receipt. After the sign-out and again for the second user, the page's
 * text is searched for traces of the first.
 */
import { expect } from 'vitest';
import { SECOND_SHOPPER, SHOPPER } from '../server/stand-in/shoppers';
import { agree, logIn } from './harness/login';
import { flavours, type Flavour, type Shopper } from './harness/shopper';
import { journey } from './journey';

const BOOK = '史记（全四册）';
const COUPON = '开卷有益满49减5';
const REVIEW = '注释详尽，值得重读。';

/**
 * The page behind a dialog can have a button of the same name, as with 加入购物车, so the search is
 * confined to the dialog.
 */
const dialogButton = ({ page }: Shopper, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });

/** Goes back screen by screen, recognising each by a text of its own. */
async function backThrough({ back, see }: Shopper, ...signs: (string | RegExp)[]) {
  for (const sign of signs) {
    await back();
    await see(sign);
  }
}

async function signInAs(shopper: Shopper, flavour: Flavour, mobile: string) {
  await shopper.see('忘记密码');
  if (flavour !== 'web') await agree(shopper);
  await logIn(shopper, mobile);
}

async function searchAndAddAsGuest(shopper: Shopper) {
  const { tap, type, see, page } = shopper;
  await tap(/^搜索/);
  await type('搜索词', '史记');
  await page.keyboard.press('Enter');
  await see('仅看有货');
  await tap(/^史记（全四册）.*¥/);
  await tap('加入购物车');
  await dialogButton(shopper, '加入购物车').tap();
  await see('加入购物车成功');
  await tap(/^购物车，/);
}

async function collectCoupon(shopper: Shopper) {
  const { tap, see, page } = shopper;
  await tap('领券中心');
  await page.getByRole('group', { name: '开卷有益' }).getByRole('button').tap();
  await see('领取成功');
  await backThrough(shopper, '限时特惠');
}

async function payWithCoupon(shopper: Shopper) {
  const { tap, see } = shopper;
  await tap(/^购物车/);
  await tap('去结算(1)');
  await see('提交订单');
  await tap(/^优惠券/);
  await tap(new RegExp(`^${COUPON}`));
  await tap('完成');
  // By its name the coupon takes 5 off from 49 upwards, so the order must show 5.00 less before it
  // is sent.
  await see(/-¥5\.00/);
  await tap('提交订单');
  await tap('模拟支付');
  await see('支付成功');
  await tap('查看订单');
  await see('订单号：');
}

async function receiveAndReview(shopper: Shopper) {
  const { tap, type, see } = shopper;
  await tap(/^消息/);
  await tap(/^交易物流/);
  await see(`《${BOOK}》已由仓库发出`);
  await tap(/^您的包裹已发出.*史记/);
  await tap('查看物流');
  await see('已揽收');
  await backThrough(shopper, '订单号：');
  // The first press leads to the parcels of the order, the second confirms the parcel there.
  await tap('确认收货');
  await see('包裹1');
  await tap('确认收货');
  await tap('确定');
  await tap('立即评价');
  await type('请输入您的内容', REVIEW);
  await tap('提交');
  await see('评价成功');
}

async function backToTabs({ back, page }: Shopper) {
  const tab = page.getByRole('tab', { name: '首页' });
  // Looks first and goes back only if the tab isn't visible. The comma expression then gives
  // false, so the next look comes 700 ms later, when the screen has had time to change; a visible
  // tab ends the loop without a further step.
  await expect
    .poll(async () => (await tab.isVisible()) || (await back(), false), { timeout: 30_000, interval: 700 })
    .toBe(true);
}

/** Covered screens count too: a swipe back would show them. */
const expectNothingOfFirstUser = async ({ page }: Shopper) =>
  expect(await page.locator('#root').textContent()).not.toMatch(
    /夏天的书|林知夏|酒仙桥|已由仓库发出|13800138000/,
  );

// The page is loaded only once, so state that one feature leaves in the store affects the next.
for (const flavour of flavours)
  journey(
    `From a search to a review, and a second user who finds nothing of the first (${flavour})`,
    async (shopper) => {
      const { open, tap, type, see, page, shopSide } = shopper;
      await open('/');
      await searchAndAddAsGuest(shopper);
      await tap('去结算(1)');
      await signInAs(shopper, flavour, SHOPPER.mobile);
      await see('提交订单');
      // The screens below the login were loaded for the guest.
      await backThrough(shopper, '去结算(1)', '立即购买', '仅看有货', '限时特惠');
      await collectCoupon(shopper);
      await payWithCoupon(shopper);
      await backThrough(shopper, '待发货', '购物车');
      await shopSide('ship');
      await receiveAndReview(shopper);
      await backToTabs(shopper);

      await tap('我');
      await see('夏天的书');
      await tap('账户设置');
      await tap('退出登录');
      await tap('确定');
      await see('您已退出登录');
      // Reads the text once, without waiting, so it has to follow the notice that the sign-out is
      // complete.
      await expectNothingOfFirstUser(shopper);
      await tap('我');
      await signInAs(shopper, flavour, SECOND_SHOPPER.mobile);
      await see('闻舟');
      // The notice of an empty list is awaited rather than the mere absence of rows, which a page
      // still loading would show as well.
      for (const [entry, empty] of [
        ['全部订单', '暂无相关订单'],
        ['0，优惠券', '去领券中心'],
        ['0，浏览记录', '暂无浏览记录'],
      ] as const) {
        await tap(entry);
        await see(empty);
        await backThrough(shopper, '闻舟');
      }
      await tap(/^消息/);
      await tap(/^交易物流/);
      await see('查看所有订单');
      await expectNothingOfFirstUser(shopper);
      await backThrough(shopper, '互动消息');
      await tap(/^购物车/);
      await see('购物车没有商品喔');

      // The review is public.
      await tap('首页');
      await tap(/^搜索/);
      await type('搜索词', '史记');
      await page.keyboard.press('Enter');
      await tap(/^史记（全四册）.*¥/);
      await see(REVIEW);
    },
    { flavour, limit: 150 },
  );
