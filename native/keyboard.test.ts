/*
 * Checks that the keyboard doesn't hide what the user works on: a sheet, a field of a form or a
 * paragraph of a long post. Most tests open a page, send the focus to a field, announce the
 * keyboard by the event of the platform, and wait until the measured places fit into the room that
 * is left. Android gets keyboardDidShow, after the fact, and iOS keyboardWillShow, ahead of it.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { isScroller } from './mounting';
import { startPhone } from './phone';
import { settle } from './settle';

/**
 * In points. It leaves 268 of a screen that is 568 high, and 367 of one that is 667 high.
 */
const KEYBOARD_HEIGHT = 300;
/** Android's keyboard height leaves out the system's bar. */
const SYSTEM_BAR_HEIGHT = 16;

test('a sheet that opens while the keyboard is up stands above it', async () => {
  const phone = await startPhone('android', { openedBy: `daverezoda:///items/${itemNamed('我是猫').id}` });
  await phone.see('加入购物车');
  // Sent before the sheet exists, so the sheet can't wait for an event of its own to learn the
  // height.
  phone.device.host.send('keyboardDidShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
  await phone.tap('加入购物车');
  await phone.see('数量');
  // 300 from the event and 16 for the bar: the sheet's `bottom` has to be 316.
  await phone.until('a sheet above the keyboard', () =>
    phone.views().some(({ props }) => props.bottom === KEYBOARD_HEIGHT + SYSTEM_BAR_HEIGHT),
  );
  expect(phone.errors).toEqual([]);
});

/**
 * Waits for an input with this label. If several views have it, the last one in the list counts.
 */
const fieldNamed = (phone: Awaited<ReturnType<typeof startPhone>>, name: string) =>
  phone.until('field', () =>
    phone
      .views()
      .findLast(({ viewName, props }) => /TextInput/.test(viewName) && props.accessibilityLabel === name),
  );

test('in a sheet on a small iPhone the field that has the focus stays above the keyboard', async () => {
  const phone = await startPhone('ios', {
    openedBy: `daverezoda:///items/${itemNamed('我是猫').id}`,
    screen: { width: 320, height: 568, scale: 2 },
  });
  await phone.tap('加入购物车');
  const field = await fieldNamed(phone, '数量');
  phone.send(field, 'topFocus', { target: field.tag });
  const endCoordinates = { screenX: 0, screenY: 568 - KEYBOARD_HEIGHT, width: 320, height: KEYBOARD_HEIGHT };
  phone.device.host.send('keyboardWillShow', { endCoordinates });
  await phone.until('field above the keyboard', () => {
    const { y, height } = phone.mounting.placeOf(field);
    // A field that has no layout yet could have a box of zeros, which would pass the second
    // condition alone.
    return height > 0 && y + height <= 568 - KEYBOARD_HEIGHT;
  });
});

/** Opens a draft on an iPhone whose second paragraph, between two pictures, has that many sentences. */
async function openPost(sentences: number) {
  const phone = await startPhone('ios', { signedIn: true, screen: { width: 375, height: 667, scale: 2 } });
  const picture = { type: 'image', data: '/picture/item/111204.png' };
  const paragraph = { type: 'text', data: '写在雨天的下午。'.repeat(sentences) };
  // The paragraph is the second text after 长帖, hence its label 正文第2段 below; pictures aren't
  // counted.
  const content = JSON.stringify([{ type: 'text', data: '长帖' }, picture, paragraph, picture]);
  // The number keeps the titles of the drafts apart, so the tap below finds the right one.
  const title = `雨天${sentences}句`;
  const body = JSON.stringify({ title, content });
  // The draft goes straight to the server, and has to be there before the page that lists it
  // opens.
  await phone.device.host.fetch('/api/quiran/web/ugc/draft/save', { method: 'POST', body });
  await phone.see('首页');
  phone.open('/ugc/my-post?tabIndex=4');
  await phone.tap(title);
  const field = await phone.see('正文第2段');
  await settle(phone);
  return { phone, field, page: phone.views().findLast((view) => isScroller(view))! };
}

// Eight sentences are 64 characters, and the paragraph must end at 367 or higher up. Sixty are 480
// characters, too many for that room, so only the top is checked: it must lie between 0 and 200.
test.each([
  ['is short', 8, (_top: number, bottom: number) => bottom <= 667 - KEYBOARD_HEIGHT],
  // Its first lines, which were tapped, would leave the window with its end in sight.
  ['is higher than the room', 60, (top: number) => top > 0 && top < 200],
])(
  'a paragraph of a long post that %s stays in sight above the keyboard',
  async (_what, sentences, isSeen) => {
    const { phone, page, field } = await openPost(sentences);
    phone.mounting.drag(page, { x: 0, y: 100 });
    phone.send(field, 'topFocus', { target: field.tag });
    phone.device.host.send('keyboardWillShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
    await phone.until('paragraph above the keyboard', () => {
      const { y, height } = phone.mounting.placeOf(field);
      // A page that is still scrolling might pass through the right place without staying there.
      return phone.mounting.isStill() && isSeen(y, y + height);
    });
  },
);

test('whoever goes on at the end of a long paragraph sees it above the keyboard', async () => {
  const { phone, page, field } = await openPost(60);
  const end = () => {
    const { y, height } = phone.mounting.placeOf(field);
    return y + height;
  };
  // Scrolls until the paragraph ends at 640, near the lower edge of the screen and well below the
  // 367 that the keyboard leaves.
  phone.mounting.drag(page, { x: 0, y: end() - 640 });
  await settle(phone);
  // Makes sure that the keyboard would cover the end; otherwise the test could pass without any
  // scrolling.
  expect(end()).toBeGreaterThan(667 - KEYBOARD_HEIGHT);
  // The finger lands 10 points above the end. The touch is sent before the focus, as on a phone,
  // and is what tells the end of the paragraph from its beginning.
  const touch = { identifier: 0, target: field.tag, timestamp: Date.now(), pageX: 100, pageY: end() - 10 };
  const touches = { touches: [touch], changedTouches: [touch], targetTouches: [touch] };
  phone.send(field, 'topTouchStart', { ...touch, ...touches });
  phone.send(field, 'topFocus', { target: field.tag });
  phone.device.host.send('keyboardWillShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
  const isSeen = () => phone.mounting.isStill() && end() <= 667 - KEYBOARD_HEIGHT;
  await phone.until('end above the keyboard', isSeen);
  const { height } = phone.mounting.placeOf(field);
  await phone.type('正文第2段', '写在雨天的下午。'.repeat(70));
  // The text grows from 60 sentences to 70. Without this wait the next check could be met by the
  // old, shorter layout.
  await phone.until('more lines', () => phone.mounting.placeOf(field).height > height);
  await phone.until('the last of them above the keyboard', isSeen);
});

test('a form shows the field that has the focus above the keyboard, and its button if that fits', async () => {
  const phone = await startPhone('ios', { signedIn: true, screen: { width: 375, height: 667, scale: 2 } });
  await phone.see('首页');
  phone.open('/addaddress');
  const field = await fieldNamed(phone, '邮编');
  phone.send(field, 'topFocus', { target: field.tag });
  phone.device.host.send('keyboardWillShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
  const button = await phone.see('保存');
  // Both must lie wholly between the top of the screen and 367, at the same moment and at rest.
  await phone.until('field and button above the keyboard', () =>
    [field, button].every((view) => {
      const { y, height } = phone.mounting.placeOf(view);
      return phone.mounting.isStill() && y > 0 && y + height <= 667 - KEYBOARD_HEIGHT;
    }),
  );
});

test("a form stays where it is when Android's Back hides the keyboard", async () => {
  const phone = await startPhone('android', {
    signedIn: true,
    screen: { width: 320, height: 380, scale: 2 },
  });
  await phone.see('首页');
  phone.open('/addaddress');
  const field = await fieldNamed(phone, '联系方式');
  phone.send(field, 'topFocus', { target: field.tag });
  phone.device.host.send('keyboardDidShow', { endCoordinates: { height: 150 } });
  await settle(phone);
  // Measured with the keyboard up, after the form has come to rest. No blur follows, since Back
  // takes away only the keyboard and leaves the focus.
  const { y } = phone.mounting.placeOf(field);
  phone.device.host.send('keyboardDidHide', {});
  await settle(phone);
  expect(phone.mounting.placeOf(field).y).toBe(y);
});
