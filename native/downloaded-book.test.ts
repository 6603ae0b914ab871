import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { ownedItems } from '../server/items/owned';
import { SHOPPER } from '../server/stand-in/shoppers';
import { startPhone } from './phone';
import { settle } from './settle';

type Phone = Awaited<ReturnType<typeof startPhone>>;

const readers = (phone: Phone) => phone.views().filter(({ viewName }) => viewName === 'RCTReaderView');

async function openReader(name: string, button: string) {
  const openedBy = `daverezoda:///items/${itemNamed(name, 3).id}`;
  const phone = await startPhone('ios', { openedBy, signedIn: true });
  await phone.tap(button);
  return { phone, reader: await phone.shellView('RCTReaderView') };
}

async function leave(phone: Phone) {
  phone.send(await phone.shellView('RCTReaderView'), 'topChange', { eventType: 'onScreenTopTouch' });
  await phone.tap('返回');
  await phone.until('end of the reading', () => readers(phone).length === 0);
}

test.each([
  ['菜根谭', '免费阅读', 'slow=15000'],
  ['简·爱', '免费试读', 'slow=15000'],
  ['简·爱', '免费试读', 'fail=500'],
])('a downloaded %s opens at once by "%s" when every answer is %s', async (name, button, trouble) => {
  const { phone } = await openReader(name, button);
  await leave(phone);
  await phone.device.post('/api/_stand-in/next', { trouble, times: 50 });
  const start = Date.now();
  await phone.tap(button);
  await phone.shellView('RCTReaderView');
  expect(Date.now() - start).toBeLessThan(10_000);
});

test('a book whose file the system has deleted is downloaded again, and opens at its place', async () => {
  const { phone, reader } = await openReader('菜根谭', '免费阅读');
  const place = { href: '3.xhtml', chapterProgress: 0.5 };
  phone.send(reader, 'topChange', { eventType: 'onReadPositionChanged', ...place, progress: 0.4 });
  await leave(phone);
  const { files } = phone.device.host;
  const paths = [...files.keys()];
  files.clear();
  await phone.tap('免费阅读');
  expect((await phone.shellView('RCTReaderView')).props.source).toMatchObject({ position: place });
  expect([...files.keys()]).toEqual(paths);
});

test('the end of a trial offers the book when nobody answers', async () => {
  const { phone, reader } = await openReader('简·爱', '免费试读');
  const catalog = [{ href: '1.xhtml', title: '一', readAble: true }];
  phone.send(reader, 'topChange', { eventType: 'onBookLoadSuccess', catalog, complete: false });
  await settle(phone);
  await phone.device.post('/api/_stand-in/next', { trouble: 'slow=15000', times: 50 });
  const start = Date.now();
  phone.send(await phone.shellView('RCTReaderView'), 'topChange', { eventType: 'onReadEnd' });
  await phone.see('试读章节已结束，您可以购买\n完整版以继续阅读');
  expect(Date.now() - start).toBeLessThan(10_000);
});

test('a book that the server has taken back gives way to its trial, and the page offers that', async () => {
  const { id } = itemNamed('简·爱', 3);
  const owned = ownedItems(SHOPPER.owner);
  owned.push(id);
  const { phone, reader } = await openReader('简·爱', '立即阅读');
  const place = { href: '3.xhtml', chapterProgress: 0.5, progress: 0.4 };
  phone.send(reader, 'topChange', { eventType: 'onReadPositionChanged', ...place });
  await leave(phone);
  owned.splice(owned.indexOf(id), 1);
  await phone.tap('立即阅读');
  const trial = await phone.shellView('RCTReaderView');
  expect(trial.props.source).toMatchObject({ position: { href: '' } });
  await leave(phone);
  await phone.see('免费试读');
});

test('a book that other screens have covered is at its last place, which no older one replaces', async () => {
  const { phone } = await openReader('菜根谭', '免费阅读');
  const reader = () => phone.shellView('RCTReaderView');
  const report = async (href: string, chapterProgress: number) =>
    phone.send(await reader(), 'topChange', {
      eventType: 'onReadPositionChanged',
      ...{ href, chapterProgress, progress: 0.4 },
    });
  await report('3.xhtml', 0.5);
  for (const [path, title] of [
    ['/wallet', '我的钱包'],
    ['/rechargerecords', '充值记录'],
  ] as const) {
    phone.open(path);
    await phone.see(title);
    await settle(phone);
  }
  await phone.tap('返回');
  // iOS has deleted the view, and its successor tells where it opens.
  await phone.until('reader below the wallet', () => readers(phone).length > 0);
  await report('1.xhtml', 0);
  await phone.tap('返回');
  expect(await phone.command('RCTReaderView', 'setChapterProgress')).toEqual([
    { chapterHref: '3.xhtml', chapterProgress: 0.5, progress: 0.4 },
  ]);
  expect((await reader()).props.source).toMatchObject({
    position: { href: '3.xhtml', chapterProgress: 0.5 },
  });
});
