import { expect } from 'vitest';
import type { DesignPageData } from '../src/design/records';
import { journey } from './journey';

interface Node {
  childIds?: string[];
}
const nodesOf = (data: DesignPageData) => JSON.parse(String(data.designData!['body'])) as [Node, ...Node[]];

journey('A list among other blocks changes its columns where it stands', async ({ open, tap, see, page }) => {
  await page.route(/get-design-data.*shop-goods/, async (route) => {
    const read = async (url: string) => {
      const response = await route.fetch({ url });
      return { response, json: (await response.json()) as { data: DesignPageData } };
    };
    const { response, json } = await read(route.request().url());
    const above = await read(route.request().url().replace('shop-goods', 'coupons'));
    const [body, ...list] = nodesOf(json.data);
    const [others, ...blocks] = nodesOf(above.json.data);
    const childIds = [...others.childIds!, ...body.childIds!];
    json.data.designData = { body: JSON.stringify([{ ...body, childIds }, ...blocks, ...list]) };
    await route.fulfill({ response, json });
  });
  await open('/activity/shop-goods');
  const toggle = await see('双列显示');
  const top = async () => (await toggle.boundingBox())?.y;
  await toggle.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const before = await top();
  await tap('双列显示');
  await see('单列显示');
  expect(
    await page
      .getByLabel('单列显示')
      .boundingBox()
      .then((box) => box?.y),
  ).toBe(before);
});

journey('The chapters of a course open at the playing lesson', async ({ openSignedIn, tap, page }) => {
  await openSignedIn('/lessonaudioplay?itemId=241102&lessonId=241102030');
  await tap('目录');
  const lesson = page.getByRole('list', { name: '目录' }).getByText(/^第30讲/);
  const top = async () => (await lesson.boundingBox())?.y;
  await expect.poll(top).toBeGreaterThan(300);
  expect(await top()).toBeLessThan(800);
});

journey('What is read stays in place when a row above it grows, also in Safari', async ({ open, page }) => {
  // Safari has no scroll anchoring.
  await page.addInitScript(() => {
    const supports = CSS.supports.bind(CSS) as (...rule: string[]) => boolean;
    CSS.supports = (...rule: string[]) => rule[0] !== 'overflow-anchor' && supports(...rule);
  });
  await open('/Search?sort=30');
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' });
  await page.getByRole('listitem').first().waitFor();
  const moved = await page
    .getByRole('list')
    .first()
    .evaluate(async (list) => {
      const pause = () => new Promise((done) => setTimeout(done, 300));
      const scroller = list.closest('[data-scrolls]')!;
      scroller.scrollTop = 2000;
      await pause();
      const { top } = scroller.getBoundingClientRect();
      const rows = [...list.querySelectorAll('li')];
      const read = rows.find((row) => row.getBoundingClientRect().top > top + 100)!;
      const above = rows.findLast((row) => row.getBoundingClientRect().bottom < top)!;
      const before = read.getBoundingClientRect().top;
      above.style.height = `${above.offsetHeight + 50}px`;
      await pause();
      return read.getBoundingClientRect().top - before;
    });
  expect(Math.abs(moved)).toBeLessThan(1);
});
