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
    expect(phone.errors).toEqual([]);
  },
);
