import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import { allCards, recordUsage, SPENT } from '../server/gift-cards/cards';
import { forum } from '../server/posts/forum';
import { SHOPPER } from '../server/stand-in/shoppers';
import { isAcross, isScroller } from './mounting';
import { startPhone } from './phone';
import { seenOn, textOf, type Phone, type Seen } from './seen';
import { drag, settle } from './settle';
import type { View } from './views';

// The stand-in's grab is a page of its own. Here other blocks follow it.
vi.mock('../server/design/coupons', async (load) => {
  const coupons = await load<typeof import('../server/design/coupons')>();
  const { blocks, ...page } = coupons.couponGrab();
  return {
    ...coupons,
    couponGrab: () => ({ ...page, blocks: [...blocks, ...coupons.couponCentre().blocks] }),
  };
});

const platforms = ['android', 'ios'] as const;

const scrollersOn = (phone: Phone) =>
  seenOn(phone)
    .map(({ view }) => view)
    .filter(isScroller);
const pageOn = (phone: Phone) => scrollersOn(phone).find((view) => !isAcross(view))!;

test.each(platforms)(
  'on %s what opens at a place stands there, though it came with its rows',
  async (platform) => {
    const phone = await startPhone(platform, { signedIn: true });
    await settle(phone);
    const banner = scrollersOn(phone).find(isAcross)!;
    // After the copy of the last picture.
    expect(phone.mounting.offsetOf(banner).x).toBeCloseTo(phone.mounting.boxOf(banner).width, 0);

    phone.open('/messagelist?messageType=3');
    await settle(phone);
    const messages = scrollersOn(phone).findLast(isAcross)!;
    expect(phone.mounting.offsetOf(messages).x).toBe(2 * phone.screen.width);

    phone.open('/addaddress');
    await phone.tap('所在地区');
    await settle(phone);
    const wheels = phone.views().filter(({ props }) => props.accessibilityRole === 'adjustable');
    expect(wheels).toHaveLength(4);
    for (const wheel of wheels) {
      const [scroller] = wheel.children as [View];
      const rows = scroller.children[0]!.children;
      const middle = rows[Math.round(phone.mounting.offsetOf(scroller).y / 40)]!;
      expect(textOf(middle)).toBe((wheel.props.accessibilityValue as { text: string }).text);
    }
  },
);

test('a wheel rests on a year whatever the density of the screen', async () => {
  const screen = { width: 384, height: 832, scale: 2.8125 };
  const phone = await startPhone('android', {
    signedIn: true,
    screen,
    openedBy: 'daverezoda:///infosetting',
  });
  await phone.tap('生日');
  const [scroller] = (await phone.see('年')).children as [View];
  await settle(phone);
  phone.mounting.drag(scroller, { x: 0, y: 55 * 40 + 10 });
  expect(phone.mounting.offsetOf(scroller).y / 40).toBeCloseTo(55, 1);
});

test.each(platforms)('on %s a list loads on while its rows don’t fill the window', async (platform) => {
  const card = allCards().find(({ id }) => id === 1)!;
  while (card.usages.length < 9) recordUsage(card, SPENT, 10, card.usages.length);
  const phone = await startPhone(platform, {
    signedIn: true,
    openedBy: 'daverezoda:///shoppingCard/history/1',
  });
  await phone.see('没有更多啦');
  expect(phone.errors).toEqual([]);
});

test.each(platforms)(
  'on %s a list whose end is reached while it reloads goes on after that',
  async (platform) => {
    const [first] = forum().comments;
    const own = { userId: SHOPPER.id, isDeleted: false, threadId: undefined, targetId: undefined };
    for (let count = 0; count < 15; count++)
      forum().comments.push({ ...first!, ...own, id: ++forum().lastId, content: `第${count}条` });
    const phone = await startPhone(platform, {
      signedIn: true,
      openedBy: 'daverezoda:///ugc/my-comment-list',
    });
    await settle(phone);
    phone.open('/setting');
    await settle(phone);
    const rows = () => seenOn(phone).filter(({ view }) => view.props.role === 'listitem').length;
    const slow = { trouble: 'slow=800', path: '/api/quiran/web/ugc/comment/my' };
    await phone.device.host.fetch('/api/_stand-in/next', { method: 'POST', body: JSON.stringify(slow) });
    await phone.tap('返回');
    await sleep(300);
    expect(phone.isIdle()).toBe(false);
    drag(phone, 5000);
    const before = rows();
    await settle(phone);
    expect(rows()).toBeGreaterThan(before);
  },
);

test('the home page is drawn as one scrolls, and stays drawn', async () => {
  const phone = await startPhone('android');
  await settle(phone);
  const pictures = () => phone.views().filter(({ viewName }) => /Image/.test(viewName)).length;
  const first = pictures();
  expect(first).toBeLessThan(60);
  for (let step = 0; step < 20; step++) {
    drag(phone, 600);
    await settle(phone);
  }
  const all = pictures();
  expect(all).toBeGreaterThan(2 * first);
  drag(phone, -20_000);
  await settle(phone);
  expect(pictures()).toBe(all);
});

test.each([
  ['a tap beside a carousel that turns', 'link', 'carousel', true],
  ['a tap on a carousel that turns', 'picture', 'carousel', true],
  ['a drag of the page', 'link', 'page', false],
] as const)('on ios %s counts as what it is', async (_what, touched, scrolled, opens) => {
  const phone = await startPhone('ios');
  await settle(phone);
  const page = pageOn(phone);
  const carousel = scrollersOn(phone).find(isAcross)!;
  const { x } = phone.mounting.offsetOf(carousel);
  await phone.until('turn of the carousel', () => phone.mounting.offsetOf(carousel).x !== x);

  const isInCarousel = ({ outer }: Seen) => outer.some(({ view }) => view.tag === carousel.tag);
  const picture = seenOn(phone).find((one) => one.view.props.role === 'link' && isInCarousel(one))!;
  const { tag } = touched === 'picture' ? picture.view : await phone.see('全部分类');
  const target = phone.views().find((view) => view.tag === tag)!;
  const release = phone.mounting.hold();
  const touch = { pageX: 10, pageY: 10, locationX: 1, locationY: 1, identifier: 0, target: tag };
  const start = { ...touch, timestamp: Date.now() };
  phone.send(target, 'topTouchStart', { ...start, touches: [start], changedTouches: [start] });
  await sleep(50);
  const size = { width: 100, height: 100 };
  const contentOffset = { x: 50, y: 0 };
  const scroll = { contentOffset, contentSize: size, layoutMeasurement: size };
  phone.send(scrolled === 'page' ? page : carousel, 'topScroll', scroll);
  const end = { ...touch, timestamp: Date.now() };
  phone.send(target, 'topTouchEnd', { ...end, touches: [], changedTouches: [end] });
  release();
  await settle(phone);
  expect(scrollersOn(phone).some((view) => view.tag === page.tag)).toBe(!opens);
});

test.each(platforms)('on %s the feed holds its place when newer posts come above it', async (platform) => {
  const phone = await startPhone(platform, { signedIn: true, openedBy: 'daverezoda:///discover' });
  await settle(phone);
  // Past the advertisement, which stays where it is among the posts.
  drag(phone, 2000);
  await settle(phone);
  const { view: card, top } = seenOn(phone).find(
    ({ view, top }) => view.props.role === 'listitem' && top > 200,
  )!;
  const name = textOf(card);
  phone.open('/setting');
  await settle(phone);
  const [newest] = forum().posts;
  forum().posts.push({ ...newest!, id: ++forum().lastId, at: Date.now(), title: '新帖' });
  await phone.tap('返回');
  await settle(phone);
  const after = seenOn(phone).find(({ view }) => view.props.role === 'listitem' && textOf(view) === name)!;
  expect(Math.round(after.top)).toBe(Math.round(top));
});

test.each(platforms)('on %s the lists of a course open at the playing lesson', async (platform) => {
  const phone = await startPhone(platform, { signedIn: true, timeoutSeconds: 10 });
  await settle(phone);
  const isInSight = (lesson: RegExp) =>
    phone.until(`${lesson} in sight`, () =>
      seenOn(phone).some(
        ({ view, clip, left, top }) =>
          lesson.test(textOf(view)) &&
          left >= clip.left &&
          left < clip.right &&
          top >= clip.top &&
          top < clip.bottom,
      ),
    );
  phone.open('/lessonaudioplay?itemId=241102&lessonId=241102030');
  await phone.tap('目录');
  await isInSight(/^第30讲/);
  phone.open('/lessonvideoplay?itemId=242102&lessonId=242102012');
  await isInSight(/^12\./);
  expect(phone.errors).toEqual([]);
});

test.each([
  ['android', 'keyboardDidShow', 300, 316],
  ['ios', 'keyboardWillShow', 336, 336],
] as const)(
  'on %s a list scrolls its focused field above the keyboard',
  async (platform, shown, height, room) => {
    const screen = { width: 375, height: 667, scale: 2 };
    const phone = await startPhone(platform, { signedIn: true, screen, timeoutSeconds: 10 });
    await settle(phone);
    for (const [path, name] of [
      ['/buyer/cart', '沉思录的数量'],
      ['/activity/coupon-grab', '手机号'],
    ] as const) {
      phone.open(path);
      const field = await phone.see(name);
      await settle(phone);
      const bottom = () => {
        const place = phone.mounting.placeOf(field);
        return place.y + place.height;
      };
      expect(bottom()).toBeGreaterThan(screen.height - room);
      phone.send(field, 'topFocus', { target: field.tag });
      phone.device.host.send(shown, { endCoordinates: { height } });
      await phone.until('field above the keyboard', () => bottom() <= screen.height - room);
      // The first tap beside the field counts, and doesn't only close the keyboard.
      if (path === '/buyer/cart') {
        const shownNumber = () => phone.views().findLast(({ tag }) => tag === field.tag)!.props.text;
        const before = Number(shownNumber());
        await phone.tap('增加沉思录的数量');
        await phone.until('higher quantity', () => Number(shownNumber()) === before + 1);
      }
      phone.device.host.send(shown.replace('Show', 'Hide'), { endCoordinates: { height: 0 } });
    }
    expect(phone.errors).toEqual([]);
  },
);
