import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { seededCourses } from '../server/courses/seeds';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';
import { settle } from './settle';

type Phone = Awaited<ReturnType<typeof startPhone>>;

/** Remembers a native view, and tells whether it is still the same, in its place. */
async function keepEyeOn(phone: Phone, name: string) {
  const view = await phone.until(name, () => {
    const found = phone.views().findLast(({ viewName }) => viewName === name);
    return found && phone.mounting.nativeOf(found) && found;
  });
  const native = phone.mounting.nativeOf(view)!;
  const { moves } = native;
  return () => {
    const now = phone.mounting.nativeOf(view);
    const state = !now ? 'gone' : now !== native ? 'new' : now.moves > moves ? 'taken out' : 'kept';
    return `${name} is ${state}`;
  };
}

test.each(['android', 'ios'] as const)(
  'on %s films, web pages and books go on below any number of other screens, sheets and a lift without network',
  async (platform) => {
    const phone = await startPhone(platform, {
      signedIn: true,
      openedBy: `daverezoda:///lessonvideoplay?itemId=${seededCourses.video}`,
    });
    const looks = [await keepEyeOn(phone, 'AliyunVideoView')];
    phone.open('/LiveDetail/3003');
    looks.push(await keepEyeOn(phone, 'PLVCorePlayerView'));
    phone.open('/goldcardwebpage?uri=%2Fpartner');
    looks.push(await keepEyeOn(phone, 'RNCWebView'));
    phone.open(`/items/${itemNamed('菜根谭', 3).id}`);
    await phone.tap('免费阅读');
    looks.push(await keepEyeOn(phone, 'RCTReaderView'));
    const changes = () => looks.map((look) => look()).filter((state) => !state.endsWith('kept'));
    phone.device.controls.network.run('none');
    await settle(phone);
    expect(changes(), 'without a network').toEqual([]);
    phone.device.controls.network.run('wifi');
    phone.open(`/items/${itemNamed('我是猫').id}`);
    await phone.tap('加入购物车');
    await phone.see('数量');
    expect(changes(), 'below a sheet').toEqual([]);
    phone.open('/search');
    await settle(phone);
    expect(changes(), 'below other screens').toEqual([]);
    await phone.tap('返回');
    await phone.tap('关闭');
    await phone.tap('返回');
    await settle(phone);
    expect(changes(), 'on the return').toEqual([]);
    expect(phone.errors).toEqual([]);
  },
);

test('a home tab keeps its place and what was typed while another one is shown', async () => {
  const phone = await startPhone('ios');
  await settle(phone);
  const look = await keepEyeOn(phone, 'RCTScrollView');
  await phone.tap('分类');
  await settle(phone);
  expect(look()).toBe('RCTScrollView is kept');
});

test.each(['android', 'ios'] as const)(
  'on %s a sheet is away while a notification’s page covers its screen, and back with it',
  async (platform) => {
    const phone = await startPhone(platform, { openedBy: `daverezoda:///items/${itemNamed('我是猫').id}` });
    const hasSheet = () => phone.views().some(({ props }) => props.accessibilityLabel === '数量');
    await phone.tap('加入购物车');
    await phone.see('数量');
    phone.open('/login');
    await phone.see('手机号');
    expect(hasSheet()).toBe(false);
    await phone.tap('返回');
    await phone.see('数量');
    expect(phone.errors).toEqual([]);
  },
);

test('a swipe back closes the swiped screen alone, and begins at the edge only', async () => {
  const phone = await startPhone('ios', { openedBy: `daverezoda:///items/${itemNamed('我是猫').id}` });
  const screens = () => phone.views().filter(({ viewName }) => viewName === 'RNSScreen');
  await phone.see('加入购物车');
  const [home, item] = screens();
  // A page that opens while the finger is still moving.
  phone.open('/login');
  await phone.see('手机号');
  expect(screens().map(({ props }) => props.fullScreenSwipeEnabled)).toEqual(['false', 'false', 'false']);
  const login = screens().at(-1)!;
  phone.send(item!, 'topDismissed', { dismissCount: 1 });
  await phone.until('end of the swipe', () => screens().length === 2);
  expect(screens().map(({ tag }) => tag)).toEqual([home!.tag, login.tag]);
});

test.each(['android', 'ios'] as const)(
  'on %s an app that was started in the background stands below the clock',
  async (platform) => {
    const phone = await startPhone(platform, { inBackground: true, openedBy: 'daverezoda:///login' });
    await sleep(1500);
    expect(phone.views()).toEqual([]);
    phone.device.controls.toFront.run();
    const back = await phone.see('返回');
    expect(phone.mounting.placeOf(back).y).toBeGreaterThanOrEqual(platform === 'ios' ? 59 : 24);
    expect(phone.errors).toEqual([]);
  },
);

test('a link that brings an app to the front that was started in the background opens its page', async () => {
  const phone = await startPhone('ios', { inBackground: true });
  await sleep(500);
  phone.open('/login');
  phone.device.controls.toFront.run();
  await phone.see('手机号');
});
