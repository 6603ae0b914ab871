/*
 * Takes a family library through adding, editing, review, swiping, deleting and sharing. The
 * journeys start from the fifty seeded books of user 1001, and `nameOf` finds a book on the screen
 * by its index in that list, so the seeded order matters. Totals such as "共51本" prove that a
 * change was stored, each counted from 50. Errors are provoked with `trouble` or a route handler,
 * and the steps after them show that the shopper can carry on.
 */
import { expect } from 'vitest';
import { bareTitle, itemNamed } from '../server/catalogue';
import { booksOf } from '../server/family-library/books';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import type { WechatMenuShare } from '../src/app/wechat-sdk';
import { scan } from './harness/scanning';
import type { Shopper } from './harness/shopper';
import { drag } from './harness/mouse';
import { fingerOn } from './harness/touch';
import { journey } from './journey';

const API = '/api/quiran/web/ugc/favoritebook';
/**
 * Computed in the test's own process: it gives the books as seeded, not the state after a journey
 * has added or deleted some.
 */
const seeded = booksOf(1001);
/** The name of a seeded book's cell or card. */
const nameOf = (index: number) =>
  new RegExp(`^${seeded[index]!.bookName!.replaceAll(/[.*+?()[\]]/g, '\\$&')}(，|$)`);

/**
 * Leaves the list open with its 50 books and the long-press hint tapped, so later steps start from
 * there.
 */
async function openLibrary(shopper: Shopper) {
  const { tap, see, openSignedIn } = shopper;
  await openSignedIn('/family-library');
  await see('共50本');
  await tap(/长按图书封面进入编辑模式/);
}

journey(
  'Books are added from purchases, by search and by barcode',
  async (shopper) => {
    const { tap, see, type, back, page, ask } = shopper;
    await openLibrary(shopper);
    await tap('添加藏书');
    await tap('搜索书籍');
    await see('最近购买');
    await tap(/^加入藏书：怪谈/);
    await see(/^编辑藏书：怪谈/);
    // Leaves the search, not the addition: the button's change from "加入" to "编辑" had shown that
    // the book was stored, hence 51.
    await tap('取消');
    await see('共51本');

    await tap('添加藏书');
    await tap('搜索书籍');
    await type('搜索词', '德古');
    await tap('德古拉');
    await tap(/^加入藏书：德古拉/);
    await see(/^编辑藏书：德古拉/);
    // Removed on another device, the book can be added again.
    const library = 'GET /api/quiran/web/ugc/favoritebook/list?type=curUser&pageNo=1&pageSize=60';
    // One page of 60 is enough to hold the 52 books there are by now.
    const { pagingVO } = await ask<{ pagingVO: { data: { id: number; bookName: string }[] } }>(library);
    const { id } = pagingVO.data.find(({ bookName }) => bookName.startsWith('德古拉'))!;
    await ask('POST /api/quiran/web/ugc/favoritebook/delete', { id });
    await tap('搜索，德古拉');
    await tap('德古拉');
    await tap(/^加入藏书：德古拉/);
    await tap(/^编辑藏书：德古拉/);
    // A book taken from the shop keeps its title; the one entered by hand in the next journey has
    // its title typed in.
    expect(await page.getByRole('textbox', { name: '书名' }).isEditable()).toBe(false);
    // Nothing was changed, so nothing is submitted.
    await tap('保存并提交审核');
    await see('搜索，德古拉');
    await back();
    // 50 seeded books, "怪谈" and "德古拉", which counts once because its first copy was deleted in
    // between.
    await see('共52本');

    await tap('添加藏书');
    await tap('扫条形码');
    await tap('允许');
    // Every plain JavaScript object inherits a property of this name, so a careless lookup by code
    // would find something instead of nothing.
    await scan(shopper, 'constructor');
    await see('抱歉，没有查询到此商品');
    await back();

    const item = itemNamed('海底两万里', 2);
    await tap('添加藏书');
    await tap('扫条形码');
    // A scanned link to a shared library opens it in the app. Going back returns to the scanner,
    // so the next scan needs no tap.
    await scan(shopper, new URL('/family-library-share?sharer=1001', page.url()).href);
    await tap(/左右滑动可对卡片进行切换/);
    await see('分享人的家庭图书馆');
    await back();
    await scan(shopper, item.code);
    await tap(new RegExp(`^加入藏书：${bareTitle(item.name)}`));
    await see('加入成功');
    await back();
    await see('共53本');
    await tap(/^德古拉/);
    await see('查看商品详情');
    await tap('分享');
    await tap('朋友圈');
    await see('/family-library-share/detail?id=');
    await tap('发送');
    await see('分享成功');
  },
  { flavour: 'android', limit: 90 },
);

journey('A book entered by hand waits, is rejected, mended and passed', async (shopper) => {
  const { open, tap, see, gone, type, back, page, trouble, shopSide, pickFile } = shopper;
  // The shop's decision is made outside the page, which shows it after the reload.
  const review = async (step: string) => {
    await shopSide(step);
    await page.reload();
  };
  await openLibrary(shopper);
  await open('/family-library/search-result?keyword=没有这本书');
  await see('抱歉，没有查询到此商品');
  await open('/family-library');
  await tap('添加藏书');
  await tap('手动录入');
  await tap('保存并提交审核');
  await see('请选择封面');
  await pickFile('选择封面');
  await see('更换封面');
  await type(/^书名$/, '父亲的笔记');
  await tap('出版时间：选填');
  // Confirms the date picker untouched; "1990.01.01" below is the value it started with.
  await tap('确定');
  await trouble('fail', API);
  await tap('保存并提交审核');
  await see('服务器开小差了');
  // Nothing lifts the trouble or refills the form: a second tap has to be enough.
  await tap('保存并提交审核');
  await see('共51本');
  await tap('父亲的笔记 待审核');
  await see('藏书审核中，暂时无法编辑');
  await see('出版时间：1990.01.01');
  await gone(/^编辑$/);

  await review('reject-book');
  await see('审核未通过，请重新编辑');
  // The form doesn't reuse the record that the previous page loaded.
  await trouble('fail', API);
  await tap('编辑');
  await tap('重新加载');
  await type(/^作者$/, '林远山');
  await tap('取消');
  await see('当前修改未保存，是否要退出？');
  // This "取消" answers the question about leaving, so the form stays open with the new author,
  // which the next tap submits.
  await tap('取消');
  await tap('保存并提交审核');
  await see('作者：林远山');
  await see('藏书审核中，暂时无法编辑');
  await review('pass-book');
  await see(/^编辑$/);
  await back();
  // The end of the pattern matters: while the book waited, its label went on with "待审核".
  await see(/^父亲的笔记，林远山$/);
});

journey(
  'All cards are swiped through, and the slider jumps, also after a failed load',
  async (shopper) => {
    const { tap, see, page, trouble } = shopper;
    const touch = await fingerOn(shopper.page);
    // Indexes count from 0 and the screen from 1: index 40 reads "41/50".
    const seeCard = async (index: number) => {
      await see(new RegExp(`^${index + 1}/50$`));
      await see(nameOf(index));
    };
    await openLibrary(shopper);
    await tap('切换到卡片模式');
    await tap(/左右滑动可对卡片进行切换/);
    for (let index = 1; index < 50; index++) {
      // The next card lies outside the view before the swipe, so it is awaited as attached, not as
      // visible.
      await page.getByText(nameOf(index)).first().waitFor({ state: 'attached' });
      await touch('touchStart', { x: 320, y: 400 });
      for (const x of [280, 100]) await touch('touchMove', { x, y: 400 });
      await touch('touchEnd');
      await seeCard(index);
    }

    await tap('展开进度条');
    const slider = await see('藏书进度');
    await trouble('fail', API);
    await slider.press('Home');
    await see('服务器开小差了');
    // The failed jump must leave the last card in place; the same key then works at the second
    // press.
    await seeCard(49);
    await slider.press('Home');
    await seeCard(0);
    const { width } = (await slider.boundingBox())!;
    // The track is inset by 11 px at both ends and has 49 steps. At a width of 322 px, index 40
    // lies at 11 + 300 × 40 / 49 ≈ 256 px.
    await slider.tap({ position: { x: 11 + ((width - 22) * 40) / 49, y: 22 } });
    await seeCard(40);
    await tap(nameOf(40));
    await see('我的简述');
    await shopper.back();
    await seeCard(40);
  },
  { limit: 120 },
);

journey(
  'Five books are deleted with the third failing: two are gone, and Back works',
  async (shopper) => {
    const { tap, see, gone, back, page, openSignedIn } = shopper;
    await openSignedIn('/');
    await tap('家庭图书馆');
    await tap(/长按图书封面进入编辑模式/);
    const cell = await see(nameOf(0));
    await cell.hover();
    await page.mouse.down();
    // The button is held until the selection appears; let go sooner, it would be a plain click on
    // the book.
    await see(/已选\s1\s本/);
    await page.mouse.up();
    await tap('全选');
    // Selects what the list has loaded by then, 15 or 30 books, not all 50.
    await see(/已选\s(15|30)\s本/);
    // In edit mode Back ends the selection and stays in the library.
    await back();
    await see('共50本');

    const touch = await fingerOn(shopper.page);
    const { x, y } = (await cell.boundingBox())!;
    await touch('touchStart', { x: x + 50, y: y + 50 });
    await see(/已选\s1\s本/);
    await touch('touchEnd');
    for (const index of [1, 2, 3, 4]) await tap(nameOf(index));
    let deletes = 0;
    await page.route(`**${API}/delete`, async (route) => {
      // Calls 1 and 2 go through. During call 3 Back is pressed and must change nothing, then the
      // call fails. So 50 − 2 = 48 books remain, index 2 among them, and the last two are never
      // tried.
      if (++deletes < 3) return route.continue();
      await see('正在删除3/5...');
      await back();
      await see('正在删除3/5...');
      return route.fulfill({ status: 500, json: { error: '删除失败' } });
    });
    await tap('删除');
    await tap('确定');
    await see('删除失败');
    await see('共48本');
    await see(nameOf(2));
    expect(deletes).toBe(3);
    // A single Back leaves the library, so the failed run hasn't left the edit mode open.
    await back();
    await gone('共48本');
    await see('家庭图书馆');
  },
  { flavour: 'android' },
);

journey('A friend sees the passed books, and nothing to change them with', async (shopper) => {
  const { open, tap, see, page, trouble } = shopper;
  const ownersThings = () =>
    page
      .getByText(/编辑$|藏书位置/)
      .or(page.getByLabel('添加藏书'))
      .count();
  await trouble('fail', API);
  await open('/family-library-share?sharer=1001&sharerNickName=林知夏');
  await tap('重新加载');
  await tap(/左右滑动可对卡片进行切换/);
  await see('林知夏的家庭图书馆');
  // Two of the 50 books haven't passed the review and are left out for friends; index 4, opened
  // below, is one.
  await see('1/48');
  // Simulates WebKit, where the click after a drag still goes to the card.
  await page.evaluate(() => void (Element.prototype.setPointerCapture = () => {}));
  await drag(page, [300, 300], [-200, 0]);
  await see('2/48');
  await tap(/^下一本/);
  await see(`作者：${seeded[2]!.author}`);
  await shopper.back();
  await tap('切换到列表模式');
  await see('共48本');
  expect(await ownersThings()).toBe(0);
  await tap(nameOf(0));
  await see('林知夏的简述');

  await open(`/family-library-share/detail?id=${seeded[1]!.id}`);
  // This address has no nickname, so the general word for the sharer stands in for the name.
  await see('分享人的简述');
  expect(await ownersThings()).toBe(0);
  await open(`/family-library-share/detail?id=${seeded[4]!.id}`);
  await see('藏书不存在或已被删除');

  await open('/family-library');
  await see('密码');
  await shopper.signIn(SECOND_SHOPPER.mobile);
  await open('/family-library');
  await see('暂无藏书');
  await see('立即添加');
  await open(`/family-library/edit-item?id=${seeded[0]!.id}`);
  await see('只能修改自己的藏书');
});

journey(
  "WeChat's menu shares the library or the book in view; a waiting book has no form",
  async (shopper) => {
    const { open, tap, see, back, page } = shopper;
    // Runs before the page's own scripts at every load, so the app takes the browser for WeChat
    // from the start.
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'userAgent', { value: 'Android MicroMessenger/8.0' }),
    );
    const sharedLink = () =>
      page.evaluate(
        () => (globalThis as { wx?: { menu: { friend?: WechatMenuShare } } }).wx?.menu.friend?.link,
      );
    // Polls, because the menu is set some time after the page has opened.
    const expectLink = (part: string) => expect.poll(sharedLink, { timeout: 10_000 }).toContain(part);
    await openLibrary(shopper);
    await tap(nameOf(0));
    await expectLink(`/family-library-share/detail?id=${seeded[0]!.id}&sharerNickName=`);
    await back();
    await expectLink('/family-library-share?sharer=1001&sharerNickName=');

    await open(`/family-library/edit-item?id=${seeded[4]!.id}`);
    await see('藏书审核中，暂时无法编辑');
    expect(await page.getByRole('textbox').count()).toBe(0);
  },
);
