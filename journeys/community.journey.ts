/*
 * Plays an author and a second shopper in the community: writing posts with pictures and goods,
 * drafts, the review, comments, favourites and the feed. Elements are found by their accessible
 * names, and list rows by the position they announce, because long lists keep only a part of their
 * rows in the document. Much of it is about interruptions: an unsent post has to come back after a
 * reload, a closed app or an expired login, but only to its author. Some journeys change roles by
 * signing in as someone else on the same page, so what the author must do first comes before that.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { logIn } from './harness/login';
import { Shopper } from './harness/shopper';
import { doubleTap } from './harness/touch';
import { journey } from './journey';

const READER = SECOND_SHOPPER.mobile;
const UGC = '/api/quiran/web/ugc';
/** Has 26 comments, the first of them with seven replies. */
const LONG_TALK = 5001;
const PICTURES = ['src/ugc/common/post-empty.png', 'src/trade/cart/empty-cart.png'];

/**
 * Only text blocks are counted: in a post of text, picture, text, the second text is number 2.
 */
const paragraph = (page: Page, number: number) => page.getByRole('textbox', { name: `正文第${number}段` });
/**
 * Waits for the checked state and returns nothing, so it fails by timing out. A pattern as the
 * name allows for labels that contain a count.
 */
const isChecked = (page: Page, role: 'checkbox' | 'radio', name: string | RegExp) =>
  page.getByRole(role, { name, checked: true }).first().waitFor();

/**
 * The sheet stays open between searches, and only "确定" takes the goods over. Each name becomes
 * part of a pattern without escaping, so it must not contain characters with a meaning there.
 */
async function addGoods({ tap, type, see }: Shopper, ...names: string[]) {
  await tap('添加商品');
  for (const name of names) {
    await type('搜索商品', name);
    await tap('搜索');
    await tap(new RegExp(`^添加${name}`));
  }
  await tap(/^确定/);
  await see('已添加的商品');
}

/** Scrolls the list until the row with that number is rendered. */
async function scrollToRow(page: Page, label: string, number: number) {
  // Bringing the last rendered row into view makes the list render the rows after it, and load
  // more when needed. The announced position counts from the start of the whole list, so it keeps
  // growing although rows at the top are dropped.
  const list = page.getByRole('list', { name: label });
  await expect
    .poll(
      async () => {
        await list
          .getByRole('listitem')
          .last()
          .evaluate((row) => row.scrollIntoView());
        return Number(await list.getByRole('listitem').last().getAttribute('aria-posinset'));
      },
      { timeout: 40_000, interval: 20 },
    )
    .toBeGreaterThanOrEqual(number);
}

/**
 * A right click raises the same contextmenu event as a long touch, without having to hold a finger
 * down.
 */
async function longPress({ see }: Shopper, text: string) {
  await (await see(text)).click({ button: 'right' });
}

journey(
  'A post goes from the editor through the drafts and the review to a reader, who answers and buys',
  async (shopper) => {
    const { open, tap, type, see, signIn, back, page, openSignedIn, pickFile, shopSide } = shopper;
    await openSignedIn('/discover');
    await see('今年，哪一本书陪你最久？');
    await tap('发帖');
    await tap('发布');
    await see('标题不能为空');
    // The markup in the title, a paragraph and the comment must reach the reader as plain text,
    // which is compared literally below.
    await type('标题', '雪夜<b>闭门</b>');
    await paragraph(page, 1).tap();
    await page.keyboard.type('上下');
    await page.keyboard.press('ArrowLeft');
    // IME composition in the middle of the text.
    const keys = await page.context().newCDPSession(page);
    // Each step replaces the one before, as when the syllable is typed in an input method, and the
    // inserted text then commits it. From "上|下" this gives "上中|下" and with the next key "上中间|下"; a
    // leftover "z" or "zh" would show in the comparison.
    for (const text of ['z', 'zh', 'zhong'])
      await keys.send('Input.imeSetComposition', {
        text,
        selectionStart: text.length,
        selectionEnd: text.length,
      });
    await keys.send('Input.insertText', { text: '中' });
    await page.keyboard.type('间');
    expect(await paragraph(page, 1).inputValue()).toBe('上中间下');
    await pickFile('添加图片', PICTURES[0]!);
    // The picture splits the paragraph at the cursor into "上中间" and "下", and the focus moves to
    // the second part. The next key goes to whatever is focused, so this has to be awaited.
    await page.locator('[aria-label=正文第2段]:focus').waitFor();
    // Moves behind "下", so that the second picture leaves this paragraph whole and opens a third
    // one.
    await page.keyboard.press('End');
    await pickFile('添加图片', PICTURES[1]!);
    await type('正文第3段', '<img src=x onerror=alert(1)>');
    await addGoods(shopper, '旅行本', '呐喊');
    await back();
    await see('清空内容');
    await tap('保存至草稿箱');
    await see('我的帖子');
    await tap(/草稿 雪夜/);
    await see('第2张图片');
    expect([await paragraph(page, 1).inputValue(), await paragraph(page, 2).inputValue()]).toEqual([
      '上中间',
      '下',
    ]);
    await tap('发布');
    await see('发布成功，需后台审核通过后才能显示或再次编辑');
    // Publishing a draft has to take it off the list, or the same post could be sent twice.
    await page.getByRole('button', { name: /草稿 雪夜/ }).waitFor({ state: 'detached' });
    await tap('待审核');
    await tap(/待审核 雪夜/);
    await see('帖子审核中，审核通过后发布成功');
    // Does the shop's part of the review. It has to come before the reader looks for the post in
    // the feed.
    await shopSide('pass-post');

    await signIn(READER);
    await open('/discover');
    await tap(/^雪夜<b>闭门<\/b>/);
    await see('帖子详情');
    await see('<img src=x onerror=alert(1)>');
    await tap('点赞');
    await isChecked(page, 'checkbox', '点赞，1');
    await tap('写评论...');
    await type('写评论', '<i>同感</i>');
    await tap('发表');
    await see('评论成功');
    await see('<i>同感</i>');
    await tap('相关商品，共2件');
    await tap(/^选择旅行本/);
    await tap(/^选择呐喊/);
    await tap('墨黑');
    await isChecked(page, 'radio', '墨黑');
    // The colour just chosen rules this variant out. isDisabled on the whole doesn't wait for a
    // change, so the colour's check mark was awaited first.
    expect(await page.getByRole('radio', { name: '点阵' }).isDisabled()).toBe(true);
    await tap('一键加购');
    await see('加购成功');
    await open('/indexcart');
    await see(/墨黑/);
    await see('呐喊');

    await openSignedIn('/discover');
    // The number of unread messages depends on what is already there, so any number is accepted.
    await tap(/^互动消息，\d+条未读/);
    await tap(/<i>同感<\/i>/);
    await see('帖子详情');
    await tap('<i>同感</i>');
    await type(/^回复闻舟$/, '谢谢');
    await tap('发表');
    await see('回复 闻舟：谢谢');
  },
  { limit: 120 },
);

journey('A rejected post is edited and sent again; a reload keeps the editor', async (shopper) => {
  const { open, tap, type, see, page, openSignedIn, pickFile } = shopper;
  await openSignedIn('/ugc/my-post');
  await see('被隐藏');
  await tap('未通过');
  await tap(/未通过 闲置旧书/);
  await see('审核未通过，请重新编辑后提交审核');
  await tap('重新编辑');
  await type('标题', '搬家时舍不得的书');
  // Backspace merges the two text blocks left by a deleted picture.
  await pickFile('添加图片', PICTURES[0]!);
  await type('正文第2段', '不卖了。');
  await tap('第1张图片');
  await tap('删除');
  await paragraph(page, 2).tap();
  await page.keyboard.press('Home');
  // At the very start of the second block, Backspace joins it to the first. The cursor stays at
  // the seam, so the words typed next land between the old text and "不卖了。".
  await page.keyboard.press('Backspace');
  await page.locator('[aria-label=正文第1段]:focus').waitFor();
  await page.keyboard.type('算了，');
  await page.reload();
  await see('正文第1段');
  expect(await page.getByRole('textbox', { name: '标题' }).inputValue()).toBe('搬家时舍不得的书');
  await tap('发布');
  await see('帖子审核中，审核通过后发布成功');
  await see('搬家时舍不得的书');
  await see('搬家清出两箱书，价格好商量。算了，不卖了。');
  // The post is under review again, so the list of rejected ones must be empty.
  await open('/ugc/my-post?tabIndex=3');
  await see('暂无帖子');
  await tap(/^评论 /);
  await see(/^夏天的书回复了/);
});

journey(
  'The unsent post comes back after the app was closed, and only for its author',
  async (shopper) => {
    const { open, tap, type, see, signIn, device, page, openSignedIn } = shopper;
    // Going to the background comes first, because the unsent post has to be stored by then;
    // opening the start page afterwards is the new start.
    const closeApp = async () => {
      await device.toBackground();
      await open('/');
    };
    await openSignedIn('/');
    await tap('发现');
    await tap('发帖');
    await type('标题', '写到一半');
    await type('正文第1段', '门铃响了');
    await tap(/^栏目/);
    await tap('读书笔记');
    await tap('确定');
    await see('栏目，读书笔记');
    await addGoods(shopper, '呐喊');
    await closeApp();
    await see('栏目，读书笔记');
    await see(/^呐喊/);
    expect(await page.getByRole('textbox', { name: '标题' }).inputValue()).toBe('写到一半');
    expect(await paragraph(page, 1).inputValue()).toBe('门铃响了');

    await device.toBackground();
    const kept = () => page.evaluate(() => localStorage.getItem('android:ugcPostData'));
    expect(await kept()).toContain('写到一半');
    await signIn(READER);
    await open('/');
    // A start by someone else has to delete the stored post, not just hide it. The entry is polled
    // because it goes some time after the page opens.
    await expect.poll(kept, { timeout: 20_000 }).toBe(null);
    await see('发现');
  },
  { flavour: 'android' },
);

journey(
  'A post that is being written stays with its tab; it returns once that is closed',
  async (shopper) => {
    const { type, see, page, shop, openSignedIn } = shopper;
    await openSignedIn('/ugc/post');
    await type('标题', '写到一半');
    // Another tab comes to the front.
    await page.evaluate(() => {
      // The browser doesn't hide the page by itself here, so the state is overridden and the event
      // sent by hand.
      Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    });
    // The second shopper shares the context, and with it the login and the storage, but has a page
    // of its own, like another tab.
    const other = new Shopper(await page.context().newPage(), page.context(), shop, 'web');
    await other.open('/');
    await other.see('限时特惠');
    // That nothing happens can't be awaited, so a wrongly returning editor gets two seconds to
    // appear before the home page is checked again.
    await other.page.waitForTimeout(2000);
    await other.see('限时特惠');
    await see('正文第1段');
    await page.close();
    // With the first tab closed the post is free to return, but not over a page that was opened on
    // purpose: the cart stays, and the home page brings the editor.
    await other.open('/buyer/cart');
    await other.see('去结算');
    await other.page.waitForTimeout(2000);
    await other.see('去结算');
    await other.open('/');
    await other.see('正文第1段');
  },
);

journey('A post outlasts a login that has expired at "发布"', async (shopper) => {
  const { tap, type, see, openSignedIn, ask } = shopper;
  await openSignedIn('/ugc/post');
  await type('标题', '写了很久');
  await type('正文第1段', '登录却过期了');
  // Ends the login on the server without telling the page, which finds out only when the post is
  // sent.
  await ask('POST /api/user/logout');
  await tap('发布');
  await see('快捷登录');
  await logIn(shopper);
  await see('正文第1段');
  await tap('发布');
  await see(/^发布成功/);
});

journey('"发帖" leaves an unsent edit alone, which returns at the next start', async (shopper) => {
  const { open, tap, type, see, back, page, openSignedIn, ask } = shopper;
  await openSignedIn('/ugc/my-post?tabIndex=4');
  await tap('重新编辑');
  await type('标题', '改到一半');
  await ask('POST /api/user/logout');
  await tap('发布');
  await see('快捷登录');
  await back();
  await tap('发现');
  await tap('发帖');
  await logIn(shopper);
  // The editor opened by "发帖" must be empty. The interrupted edit is kept apart from it and
  // returns after the new post has been sent.
  expect(await (await see('标题')).inputValue()).toBe('');
  await type('标题', '另写一篇');
  await type('正文第1段', '和草稿无关');
  await tap('发布');
  await see(/^发布成功/);
  await open('/');
  await see('正文第1段');
  expect(await page.getByRole('textbox', { name: '标题' }).inputValue()).toBe('改到一半');
});

journey('A draft that is gone on the server can still be cleared, or sent as a new post', async (shopper) => {
  const { tap, type, see, page, openSignedIn, ask } = shopper;
  const editGoneDraft = async () => {
    // Listening starts before the tap, or the request could be missed. Its address gives the
    // draft's number, with which the draft is deleted on the server while the editor still shows
    // it.
    const asked = page.waitForRequest(/draft\/detail/);
    await tap('重新编辑');
    await type('标题', '别处已发');
    await ask(`POST ${UGC}/draft/delete`, { id: new URL((await asked).url()).searchParams.get('id') });
  };
  await openSignedIn('/ugc/my-post?tabIndex=4');
  await editGoneDraft();
  await tap('取消');
  await tap('清空内容');
  await see(/^草稿箱/);

  await ask(`POST ${UGC}/draft/save`, { title: '又一篇', content: '[{"type":"text","data":"正文"}]' });
  await page.reload();
  await editGoneDraft();
  await tap('发布');
  await see(/可能已经发布/);
  // This time the request is cut off before it reaches the server, so the attempt after it can't
  // publish the post a second time.
  await page.route('**/post/publish', (route) => route.abort(), { times: 1 });
  await tap('发布');
  await see(/^未收到发布结果/);
  await tap('发布');
  await see(/^发布成功/);
});

journey(
  'All 26 comments can be reached after a like and after a send that failed at first',
  async (shopper) => {
    const { open, tap, type, see, gone, signIn, trouble, page } = shopper;
    await signIn(READER);
    await open(`/ugc/post-detail/${LONG_TALK}`);
    await see('查看全部评论');
    await trouble('fail', `${UGC}/comment/list`);
    await tap('查看全部评论');
    await tap('重新加载');
    await see('写评论...');
    await tap(/^赞/);
    await isChecked(page, 'checkbox', /^赞/);
    await scrollToRow(page, '评论', 26);

    await tap('写评论...');
    await type('写评论', '《雪国》');
    await trouble('fail', `${UGC}/comment/save`);
    // The wait and the tap start together, so that a quick answer isn't missed. The text must
    // still be there after the failed send.
    await Promise.all([page.waitForResponse(/comment\/save/), tap('发表')]);
    await tap('收起键盘');
    await see('《雪国》');
    await trouble('slow=600', `${UGC}/comment/save`);
    // The slow answer leaves the second click time to send again. The list must grow from 26 to
    // 27, not to 28.
    await (await see('发表')).dblclick();
    await see('评论成功!');
    await page.getByRole('listitem').getByText('《雪国》').waitFor();
    await scrollToRow(page, '评论', 27);
    await see('没有更多啦');
    expect(await page.getByRole('listitem').last().getAttribute('aria-setsize')).toBe('27');

    await page.reload();
    await tap('查看所有回复');
    await see('7条回复');
    await tap(/第一次读，该从哪个版本开始/);
    await type(/^回复橘子汽水$/, '带注释的');
    await tap('发表');
    await see('8条回复');
    await see('回复 橘子汽水：带注释的');
    await longPress(shopper, '今年读到第几回？');
    await tap('举报');
    await tap('信息不实');
    await see(/^举报成功/);
    await tap('删除');
    await tap('确认');
    // Seven replies became eight with the shopper's own, and deleting that one brings the count
    // back.
    await see('7条回复');
    await gone('带注释的');
  },
);

journey('In the goods sheet the last tap holds, and a presale loses its tick', async (shopper) => {
  const { open, tap, see, trouble, page } = shopper;
  await open('/ugc/post-detail/5002');
  await tap('相关商品，共3件');
  // The answer for the first colour is held up while the second is tapped. When it arrives late,
  // it must not move the choice back.
  await trouble('slow=1500', '/api/item/itemDetails');
  await tap('墨黑');
  await tap('姜黄');
  await see('一键加购');
  await isChecked(page, 'radio', '姜黄');
  await tap('选择山海经');
  await tap('手绘彩图本');
  await see('预售');
  await tap('一键加购');
  // The presale variant can't go into the cart, so its choice removed the tick, and now nothing is
  // selected.
  await see('请选择商品');
  await tap(/^选择旅行本/);
  // This colour was still chosen, so another tap takes it off and the item lacks a variant.
  await tap('姜黄');
  await tap('一键加购');
  await see('请选择商品规格');
});

journey(
  'Back to the feed keeps its place after more than ten pages',
  async (shopper) => {
    const { open, tap, see, back, page } = shopper;
    await open('/discover');
    await see('广告');
    await scrollToRow(page, '帖子', 118);
    const rows = page.getByRole('list', { name: '帖子' }).getByRole('listitem');
    // More than a hundred rows were passed, but fewer than 20 may be in the document at once.
    expect(await rows.count()).toBeLessThan(20);
    // The row is found again by its announced position, as its place in the document changes with
    // the rows rendered around it.
    const row = page.locator(`[aria-posinset="${await rows.last().getAttribute('aria-posinset')}"]`);
    const card = row.getByRole('link', { name: /《/ }).first();
    await card.evaluate((link) => link.scrollIntoView({ block: 'center' }));
    const [name, place] = [await card.getAttribute('aria-label'), await card.boundingBox()];
    await card.tap();
    await see('帖子详情');
    // The size of 100 to 190 shows that the rows seen before are fetched in one request instead of
    // page by page. The wait starts with Back, so that this request isn't missed.
    await Promise.all([page.waitForResponse(/post\/list.*pageSize=1\d0/), back()]);
    await expect.poll(() => card.boundingBox()).toEqual(place);
    expect(await card.getAttribute('aria-label')).toBe(name);

    await tap('亲子共读');
    await tap(/^阿禾妈妈/);
    await see('他发布的帖子');
    await see('五岁的孩子，听得懂王尔德吗');
    await back();
    // A column shorter than the window still shows its end-of-list text.
    await tap('闲聊');
    await see('没有更多啦');
  },
  { limit: 120 },
);

journey(
  'An author collects, deletes a comment, keeps an edit as a draft and deletes the post',
  async (shopper) => {
    const { open, tap, type, see, gone, page, openSignedIn } = shopper;
    await openSignedIn('/ugc/my-post');
    await tap(/^读《浮生六记》/);
    await tap('收藏');
    await isChecked(page, 'checkbox', '收藏');
    await longPress(shopper, '所以才要写下来吧。');
    await tap('删除');
    await tap('确认删除');
    await gone('所以才要写下来吧。');
    await tap('更多');
    await see('编辑');
    await tap('编辑');
    await type('标题', '改了一半');
    await tap('取消');
    await tap('保存至草稿箱');
    await tap(/草稿 改了一半/);
    await tap('取消');
    await tap('清空内容');
    await see(/^重读/);
    await gone('改了一半');
    await tap('收藏 4');
    await tap(/读《浮生六记》/);
    await tap('更多');
    await tap('删除');
    // If the user leaves before the response, the response must not trigger a second Back.
    let answer = () => {};
    // Holds the delete request until answer is called, so that the journey can leave the post
    // while the deletion is pending.
    const isLeft = new Promise<void>((resolve) => (answer = resolve));
    await page.route(/post\/delete/, (route) => isLeft.then(() => route.continue()));
    await tap('确认删除');
    await tap('返回');
    await gone('帖子详情');
    answer();
    await see('删除成功');
    await gone('删除成功');
    // Being still in the favourites shows that the late answer caused no further Back.
    await see('我的收藏');
    await open('/ugc/post-detail/5006');
    await see('抱歉，您访问的帖子已删除，暂时无法访问');
    await open('/ugc/comment-list?id=5006');
    await see('该评论被隐藏，无法查看');
  },
  { flavour: 'ios' },
);

journey(
  'A guest in WeChat is signed in on the way to a comment, and comes back to the post',
  async (shopper) => {
    const { open, tap, type, see, page } = shopper;
    // The script runs before the page's own ones, so the replaced user agent is in place at the
    // first check. It has to be added before the page is opened.
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'userAgent', { value: 'Android MicroMessenger/8.0' }),
    );
    await open('/ugc/post-detail/5003?isShare=true');
    await tap('写评论...');
    await see('更多');
    await tap('写评论...');
    await type('写评论', '从微信来');
    const [sent] = await Promise.all([page.waitForRequest(/comment\/save/), tap('发表')]);
    // toEqual compares the whole body, so an additional field with a value would fail here, too.
    expect(sent.postDataJSON()).toEqual({ bizType: 0, targetId: 5003, content: '从微信来', isAdmin: false });
    await see('评论成功');
  },
);

journey(
  'A double tap takes one item off a post, not the next one, too',
  async ({ openSignedIn, tap, page }) => {
    await openSignedIn('/ugc/post/choose-item');
    for (const name of ['怪谈', '骆驼祥子', '沉沦']) await tap(`添加${name}`);
    const chosen = page.getByRole('button', { name: /^移除/ });
    // Once the first item is gone, the next one moves up under the finger, and the second tap
    // would hit it.
    await doubleTap(chosen.first());
    // Leaves time for a second, unwanted removal to show before counting: three items less one are
    // 2.
    await page.waitForTimeout(500);
    expect(await chosen.count()).toBe(2);
  },
);
