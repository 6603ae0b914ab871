/*
 * Walks a shopper through the item page: choosing a variant, adding to the cart, buying at once,
 * coming back, and meeting slow, failed or empty answers. Each journey gets its own browser
 * context and a reset shop, so none depends on another. The shopper's steps are bound functions,
 * which is why they can be destructured. Trouble is arranged through `trouble`, `holdCalls` or
 * `page.route`, and has to be in place before the tap or `open` whose request it should hit. Most
 * checks wait for visible text, and a few compare URLs, positions or focus.
 */
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { holdCalls } from './harness/calls';
import { logIn } from './harness/login';
import type { Shopper } from './harness/shopper';
import { doubleTap } from './harness/touch';
import { journey } from './journey';

/**
 * Items are named here by title and the id is looked up, so a changed id in the catalogue breaks
 * no journey.
 */
const pathOf = (name: string) => `/items/${itemNamed(name).id}`;
const at = (page: Shopper['page'], path: RegExp) => page.waitForURL(path);

journey('From the home page a book goes into the cart', async ({ open, see, tap, page }) => {
  await open();
  await page.getByRole('link', { name: /¥/ }).first().tap();
  await at(page, /\/items\/\d+/);
  await tap('加入购物车');
  await see('数量');
  await tap('增加数量');
  // The page under the sheet has a button of the same name, so the search is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  await see('加入购物车成功');
  // The number starts at 1 and was raised once, so the cart holds 2.
  await see('购物车，2件');
});

journey('Only what is made can be chosen, and only what is chosen is bought', async (shopper) => {
  const { open, see, tap, gone, page } = shopper;
  await open(pathOf('布面精装手账本'));
  await tap('加入购物车');
  await tap('松绿');
  // A locator is resolved anew at each use, so this one constant reads the option as disabled
  // under 松绿 and as enabled under 砖红.
  const blank = page.getByRole('radio', { name: '空白' });
  expect(await blank.isDisabled()).toBe(true);
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: '加入购物车' }).tap();
  await see('请选择 内页');
  await tap('砖红');
  expect(await blank.isDisabled()).toBe(false);
  await tap('点阵');
  await see('已售罄');
  // The request for this SKU fails, so it can't be bought until a request succeeds.
  for (const step of ['空白', '加入购物车']) {
    // Trouble is for the next matching request only, so each pass sets it again: first for the
    // request after choosing 空白, then for the one that the buy button makes.
    await shopper.trouble('fail', '/api/quiran/item/wapItemDetail');
    await tap(step);
    await see('服务器开小差了，请稍后重试');
    // The message must go before the next pass, or that pass would find the old one and prove
    // nothing.
    await gone('服务器开小差了，请稍后重试');
  }
  // No trouble is left now, so the same button gets its answer and the purchase goes through.
  await dialog.getByRole('button', { name: '加入购物车' }).tap();
  await see('加入购物车成功');
  await see('购物车，1件');
});

journey('On a slow line the choice keeps its number; a double tap buys once', async (shopper) => {
  const { open, see, tap, page } = shopper;
  await open(pathOf('布面精装手账本'));
  await tap('加入购物车');
  await tap('增加数量');
  await tap('增加数量');
  await tap('雾蓝');
  // Set just before 空白 is tapped, so that the 1.5 seconds fall on the request for that choice and
  // 加载中 can be seen.
  await shopper.trouble('slow=1500', '/api/quiran/item/wapItemDetail');
  await tap('空白');
  await see('加载中');
  // 1 plus two taps makes 3, and loading must not set it back.
  expect(await page.getByRole('textbox', { name: '数量' }).inputValue()).toBe('3');
  const button = page.getByRole('dialog').getByRole('button', { name: '加入购物车' });
  await button.waitFor();
  const { x, y } = (await button.boundingBox())!;
  // Tap from inside the page: sent from the test, the second tap could be too late for a double tap.
  await page.evaluate(
    ([left, top]) => {
      // The element is looked up at each press, because after 60 ms something else may lie at the
      // point, as it would for a finger.
      const press = () => (document.elementFromPoint(left, top) as HTMLElement).click();
      press();
      setTimeout(press, 60);
    },
    [x + 40, y + 20] as const,
  );
  // Three, not six: the second press added nothing. The URL check after it shows that it led
  // nowhere either.
  await see('购物车，3件');
  expect(page.url()).toContain('/items/');
});

journey('While one book is still on its way into the cart, the next one can be added', async (shopper) => {
  const { open, see, tap, back, page } = shopper;
  // Calls that match are held until `release`, so both additions are under way at the same time.
  const adds = await holdCalls(page, '**/cart/add*');
  const add = async (name: RegExp) => {
    await tap(name);
    await tap('加入购物车');
    await see('数量');
    // This doesn't wait for the success message, which can't come while the call is held.
    await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  };
  await open('/Search?keyword=鲁迅');
  await add(/^热风 坟/);
  // The tap returns before the request has necessarily left, so the count is polled. Going back
  // earlier could leave the page with nothing on its way.
  await expect.poll(() => adds.count).toBe(1);
  await back();
  await add(/^且介亭杂文/);
  await expect.poll(() => adds.count).toBe(2);
  adds.release();
  await see('购物车，2件');
});

journey('Who buys at once signs in on the way', async (shopper) => {
  const { open, tap, page } = shopper;
  await open(pathOf('囚绿记'));
  await tap('立即购买');
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).tap();
  await logIn(shopper);
  await at(page, /\/preorder\?/);
  // `searchParams.get` undoes the URL encoding, so the parameter can be parsed as JSON directly.
  const lines = JSON.parse(new URL(page.url()).searchParams.get('skuIdAndQuantity')!);
  // The array must hold exactly one line, but that line may have more fields than these.
  expect(lines).toMatchObject([{ itemId: itemNamed('囚绿记').id, quantity: 1, quickBuy: true }]);
});

journey(
  'Back from one item shows the one before, as it was',
  async ({ open, see, tap, back, gone, page }) => {
    await open(pathOf('布面精装手账本'));
    // A text given to `tap` must be the control's whole name, so this also checks which choice the
    // page starts with.
    await tap('已选 雾蓝 横线');
    await tap('砖红');
    await tap('横线');
    await tap('关闭');
    await see('已选 砖红 横线');
    await tap('推荐');
    await page.getByRole('link', { name: /¥/ }).last().tap();
    // Wait until the next item has covered this one. Otherwise the checks after `back` could pass
    // on a page that was never left.
    await gone('布面精装手账本');
    await back();
    await see('布面精装手账本');
    await see('已选 砖红 横线');
  },
);

journey('A series changes the item under the open choice', async ({ open, see, tap, page }) => {
  await open(pathOf('红楼梦（全二册）'));
  await tap('加入购物车');
  await tap('西游记');
  await at(page, new RegExp(pathOf('西游记（全二册）')));
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  await see('加入购物车成功');
  expect(await page.title()).toContain('西游记');
});

journey('A load that fails offers another try; an item that is gone says so', async (shopper) => {
  const { open, see, tap, trouble } = shopper;
  await open('/index');
  // This goes to the shop directly, not through the page, so it can be set before the item is
  // opened.
  await trouble('fail', '/api/quiran/item/wapItemDetail');
  await open(pathOf('囚绿记'));
  await see('加载失败，请检查网络后重试');
  await tap('重新加载');
  await see('囚绿记');
  for (const path of [pathOf('乐府诗集选'), '/items/5']) {
    await open(path);
    await see('抱歉，该商品已经找不到了');
  }
});

journey('The choice works with the keyboard alone', async ({ open, see, page }) => {
  await open(pathOf('布面精装手账本'));
  const { keyboard } = page;
  const buy = await see('立即购买');
  await buy.focus();
  await keyboard.press('Enter');
  await see('数量');
  const press = async (name: string, key = 'Enter') => {
    // Twenty Tabs are the limit, so a focus that is stuck or goes round ends in an error instead
    // of a loop. Only an `aria-label` equal to the name counts; a control named by its text alone
    // is not found.
    for (let steps = 0; steps < 20; steps++) {
      await keyboard.press('Tab');
      const focused = await page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
      if (focused === name) return keyboard.press(key);
    }
    throw new Error(`Tab never came to ${name}`);
  };
  // The first option is chosen with Space and the next with Enter, so both keys are covered.
  await press('雾蓝', ' ');
  await press('空白');
  await press('增加数量');
  await see('已选 雾蓝 空白');
  await press('关闭');
  // The focus is back where it was.
  await keyboard.press('Enter');
  // The Enter before this reopened the sheet, which works only if closing it gave the focus back
  // to the button. Nobody is signed in, so buying leads to the login.
  await press('立即购买');
  await see('账号登录');
});

journey('Comments: all, with pictures, with later words', async ({ open, see, tap, page }) => {
  await open(pathOf('小王子'));
  await tap('评价');
  await see('全部');
  await tap(/^带图\(\d+\)$/);
  await page.getByRole('button', { name: '查看大图，第1张' }).first().waitFor();
  await tap(/^追评\(\d+\)$/);
  await see(/天后追评|购买当天追评/);
});

journey('When a price drop ends, the page asks what the item costs now', async ({ open, see, page }) => {
  // The clock has to be replaced before the page loads, so that the page's countdown runs on the
  // simulated time.
  await page.clock.install();
  await open(pathOf('草叶集'));
  await see('直降价');
  // Start listening before the clock moves, and await it afterwards; otherwise the request could
  // be missed.
  const asked = page.waitForRequest(/wapItemDetail.*skuId=\d/);
  await page.clock.fastForward('01:00:00');
  await asked;
});

journey('A double tap opens the choice, and buys nothing', async ({ open, see, page }) => {
  await open(pathOf('我是猫'));
  const { x, y } = (await (await see('加入购物车')).boundingBox())!;
  const pressesSheet = await page.evaluate(
    async ([left, top]) => {
      const under = () => document.elementFromPoint(left, top) as HTMLElement;
      under().click();
      // Give the sheet a frame to be drawn. Finishing its animations then puts it at once where it
      // will rest, the worst case for a second tap at the same point.
      await new Promise((drawn) => requestAnimationFrame(drawn));
      for (const animation of document.querySelector('[role=dialog]')!.getAnimations()) animation.finish();
      // True if the second tap would land on a control of the sheet, and so could choose or buy
      // something unseen.
      return !!under().closest('[role=dialog] [data-press]');
    },
    [x + 20, y + 10] as const,
  );
  expect(pressesSheet).toBe(false);
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  await see('购物车，1件');
});

journey('A double tap claims a coupon, and leaves the item for none of its goods', async (shopper) => {
  const { openSignedIn, see, tap, page } = shopper;
  await openSignedIn(pathOf('老残游记'));
  await tap(/^领券/);
  await doubleTap(page.getByRole('button', { name: '立即领取' }).first());
  // Leave time for a navigation that the second tap might have started; checked at once, the URL
  // would still be the old one.
  await page.waitForTimeout(500);
  await see('立即使用');
  expect(page.url()).toContain(pathOf('老残游记'));
});

journey('An empty record for an item is an item that is gone', async ({ open, see, page }) => {
  await page.route('**/wapItemDetail*', (route) => route.fulfill({ json: { success: true, data: {} } }));
  await open(pathOf('我是猫'));
  await see('抱歉，该商品已经找不到了');
});

journey(
  'On an iPhone a course costs on its page what the cart will ask',
  async ({ open, see }) => {
    // With the `ios` flavour this opens the item under `/ios`, as the iPhone preview.
    await open(pathOf('唐诗里的长安'));
    await see('¥102.00');
  },
  { flavour: 'ios' },
);

journey(
  'A null row or a missing price among the recommendations takes no page',
  async ({ open, see, page }) => {
    await page.route(/find\w*Recommend/, async (route) => {
      // One row is null and the other has no price field. The second must still be listed, with
      // 暂无价格 in place of a price.
      const itemRecommendDetailVOS = [null, { itemId: 1, itemName: '无价之书' }];
      await route.fulfill({ json: { success: true, data: { itemRecommendDetailVOS } } });
    });
    await open('/indexcart');
    await see('无价之书');
    await see('暂无价格');
    await open(pathOf('小王子'));
    await (await see('为您推荐')).scrollIntoViewIfNeeded();
    await see('无价之书');
  },
);

journey(
  'Reviews and a course’s lessons keep their place while their script is late, and come with a retry when it is lost',
  async ({ open, see, tap, page }) => {
    const pages = [
      { script: 'CommentsPage', at: `/itemcomments?itemId=${itemNamed('我是猫').id}`, content: /^全部/ },
      {
        script: 'ItemCourseList',
        at: `/itemcourselist?itemId=${itemNamed('红楼梦人物课').id}`,
        content: /^章节/,
      },
    ];
    for (const { script, at, content } of pages) {
      // Abort the script before the page opens. The browser logs this as ERR_FAILED, which
      // `expected` excuses below.
      await page.route(`**/assets/${script}-*.js`, (route) => route.abort());
      await open(at);
      const retry = await see('加载失败，点击重试');
      const bar = (await (await see(/^(加入购物车|加入学习|立即购买)/)).boundingBox())!;
      // The bar must start in the lowest fifth of the screen, below 675 of 844 pixels, although
      // the content above it is missing.
      expect(bar.y).toBeGreaterThan(page.viewportSize()!.height * 0.8);
      expect((await retry.boundingBox())!.y).toBeLessThan(bar.y);
      // Without this the retry would be aborted, too.
      await page.unrouteAll();
      await tap('加载失败，点击重试');
      await see(content);
    }
  },
  { expected: /ERR_FAILED/ },
);

journey(
  'An item whose lower blocks don’t load keeps its top, and a retry brings the rest',
  async ({ open, see, tap, gone, page }) => {
    // Only the script of the lower blocks is lost, so the buy button must still come.
    await page.route('**/assets/item-more-*.js', (route) => route.abort());
    await open(pathOf('我是猫'));
    await see('加载失败，点击重试');
    await see('立即购买');
    await page.unrouteAll();
    await tap('加载失败，点击重试');
    await see('图文详情');
    await gone('加载失败，点击重试');
  },
  { expected: /ERR_FAILED/ },
);
