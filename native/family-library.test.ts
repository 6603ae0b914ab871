import { expect, test } from 'vitest';
import { startPhone } from './phone';

test('on a phone a swipe turns the card of a shared library, and does not open it', async () => {
  const phone = await startPhone('android', { openedBy: 'daverezoda:///family-library-share?sharer=1001' });
  await phone.tap('左右滑动可对卡片进行切换');
  await phone.see('1/48');
  const card = await phone.see('红楼梦（全二册）');
  const steps = [
    ['Start', 300],
    ['Move', 280],
    ['Move', 60],
    ['End', 60],
  ] as const;
  for (const [phase, pageX] of steps) {
    const touch = { pageX, pageY: 300, identifier: 0, target: card.tag, timestamp: Date.now() };
    phone.send(card, `topTouch${phase}`, {
      ...touch,
      touches: phase === 'End' ? [] : [touch],
      changedTouches: [touch],
    });
  }
  await phone.see('2/48');
  await phone.tap('老残游记');
  await phone.see('作者：刘鹗');
  expect(phone.errors).toEqual([]);
});

test('on a phone a date is picked on wheels that glide', async () => {
  const phone = await startPhone('android', {
    openedBy: 'daverezoda:///family-library/manu-import',
    signedIn: true,
  });
  const offsets = () => phone.views().flatMap(({ props }) => props.contentOffset ?? []);
  await phone.tap('出版时间：选填');
  await phone.see('12月');
  const before = offsets();
  await phone.tap('12月');
  await phone.tap('1992年');
  // A new offset would take the wheel there at once.
  expect(offsets()).toEqual(before);
  await phone.tap('确定');
  await phone.see('出版时间：1992-12-01');
  expect(phone.errors).toEqual([]);
});
