import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
// oxlint-disable-next-line no-restricted-imports -- the kit's index needs a browser
import { baseScript, genInnerHtml, withScript } from '../src/kit/webview/page';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

const STRANGER = 'https://evil.example/';
const WHOLE_WINDOW = 'position:fixed!important;inset:0!important;z-index:9999!important;background:red';
const svgLink = (attribute: string) =>
  `<svg width=390 height=200><a ${attribute}="${STRANGER}"><rect width=390 height=200 fill-opacity=0 /></a></svg>`;
const block = 'style="display:block;height:200px"';

/** Opens an item with this description, and returns the element that contains it. */
async function openDescription({ page, open, see, tap }: Shopper, content: string) {
  await page.route('**/api/quiran/item/wapItemDetail*', async (route) => {
    const response = await route.fetch();
    const json = JSON.parse(await response.text(), (key, value) =>
      key === 'wapDetail' ? [{ content: `${content}<i id="end"></i>` }] : value,
    );
    await route.fulfill({ json });
  });
  await open(`/items/${itemNamed('我是猫').id}`);
  await see('加入购物车');
  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, 400);
  await tap('详情');
  await page.locator('#end').waitFor({ state: 'attached' });
  return page.locator('.item_detail_richtext');
}

const overlays = {
  'its host': `<style>:host{contain:none!important;${WHOLE_WINDOW}}</style>${svgLink('xlink:href')}`,
  'a fixed child': `<style>:host{contain:none!important}</style><p style="${WHOLE_WINDOW}">¥1</p>`,
  'no host box': `<style>:host{display:contents!important}</style><p style="${WHOLE_WINDOW}">¥1</p>`,
  'a grown host': '<style>:host{transform:scale(99)!important;z-index:9999!important}</style><p>¥1</p>',
  'an open dialog': `<style>:host{contain:none!important}</style><dialog open style="${WHOLE_WINDOW};width:auto;height:auto">¥1</dialog>`,
};
for (const [name, content] of Object.entries(overlays))
  journey(`A description draws nothing outside its box: ${name}`, async (shopper) => {
    const text = await openDescription(shopper, content);
    const pointsOutside = await text.evaluate((element) => {
      const { host } = element.getRootNode() as ShadowRoot;
      const box = host.parentElement!.getBoundingClientRect();
      const heights = Array.from({ length: 42 }, (_, at) => at * 20);
      return heights.filter(
        (y) => (y < box.top - 1 || y > box.bottom) && document.elementFromPoint(195, y) === host,
      );
    });
    expect(pointsOutside).toEqual([]);
  });

journey('A description loads nothing from the API', async (shopper) => {
  const calls: string[] = [];
  shopper.page.on('request', (request) => request.url().includes('send') && calls.push(request.url()));
  const call = '/api/misc/privacy/send';
  const control = shopper.page.waitForResponse('**/brand/logo.svg?control');
  await openDescription(
    shopper,
    `<style>b{background:url(${call}?1)}</style><b>x</b><video src="${call}?2"></video>` +
      `<video poster="${call}?3"></video><svg><image href="${call}?4"/></svg>` +
      `<p style="background:url(/brand/logo.svg?control)">x</p><img src="${call}?5"><img srcset="${call}?6">`,
  );
  await control;
  expect(calls).toEqual([]);
});

const wide =
  `<div style="width:750px;padding:0 20px"><p>${'收到后请先拆封检查。'.repeat(9)}</p>` +
  '<img src="/brand/logo.svg" style="width:750px;height:300px">' +
  `<table width="750"><tr>${'<td>每月温度</td>'.repeat(12)}</tr></table></div>`;

/** Runs in the page. What reaches beyond the text's right edge, and whether its table can be scrolled. */
function widthOf(text: Element) {
  const table = text.querySelector('[data-wide]')!;
  const { right } = text.getBoundingClientRect();
  const beyond = [...text.querySelectorAll('*')].filter(
    (element) => !table.contains(element.parentElement) && element.getBoundingClientRect().right > right + 1,
  );
  return { beyond: beyond.map(({ tagName }) => tagName), scrolls: table.scrollWidth > table.clientWidth };
}

journey('A text laid out for a wider page can be read whole, on the site and on phones', async (shopper) => {
  const { page } = shopper;
  const fits = { beyond: [], scrolls: true };
  expect(await (await openDescription(shopper, wide)).evaluate(widthOf)).toEqual(fits);
  await page.evaluate('window.ReactNativeWebView = { postMessage() {} }');
  await page.setContent(withScript(genInnerHtml(wide, shopper.shop), baseScript));
  expect(await page.locator('body').evaluate(widthOf)).toEqual(fits);
});

journey(
  'On a phone a text is as tall as it is before its pictures have come, and grows with them',
  async ({ page, shop }) => {
    const heights: number[] = [];
    await page.exposeFunction('tell', (text: string) => heights.push(JSON.parse(text).height));
    await page.evaluate('window.ReactNativeWebView = { postMessage: tell }');
    let send = () => {};
    const isWanted = new Promise<void>((resolve) => (send = resolve));
    await page.route('**/late.svg', async (route) => {
      await isWanted;
      const body = '<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>';
      await route.fulfill({ contentType: 'image/svg+xml', body });
    });
    const text = '<p style="height:300px;margin:0">目录</p><img src="/late.svg">';
    await page.setContent(withScript(genInnerHtml(text, shop), baseScript), { waitUntil: 'commit' });
    await expect.poll(() => heights).toEqual([300]);
    send();
    await expect.poll(() => heights).toEqual([300, 300 + page.viewportSize()!.width]);
  },
);

const links = {
  plain: `<a href="${STRANGER}" ${block}>x</a>`,
  'with a target': `<a href="${STRANGER}" target="_top" download ${block}>x</a>`,
  svg: svgLink('href'),
  'svg, the older way': svgLink('xlink:href'),
  'image map': `<img data-src="/brand/cover.svg" usemap="#m" ${block}><map name="m"><area shape="default" href="${STRANGER}"></map>`,
  formula: `<math href="${STRANGER}" ${block}><mi>x</mi></math>`,
};
for (const [name, content] of Object.entries(links))
  journey(`A link in a description passes the outer-link check: ${name}`, async (shopper) => {
    const { page } = shopper;
    const visits: string[] = [];
    await page.context().route(`${STRANGER}**`, (route) => {
      visits.push(route.request().url());
      return route.fulfill({ body: '' });
    });
    const text = await openDescription(shopper, content);
    // A middle click opens a new tab without firing `click`.
    await text.click({ button: 'middle' });
    const checked = page.waitForResponse(/outer-url\?target=.*evil\.example/);
    await text.tap();
    await checked;
    expect(visits).toEqual([]);
  });
