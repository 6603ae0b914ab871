/*
 * Tests the simulated native side without an app: sketches are turned into nodes, laid out, and
 * read back by place, scroll offset, native counterpart, error or event. Layout can be measured
 * right after `show`, whereas scrolling and native views are read after a pause in which the frame
 * is mounted. Showing the same tags again updates the views that are there, so every test starts a
 * bench of its own. Where the platforms differ, one scenario runs on both with separate
 * expectations.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { layoutFaults } from './faults';
import type { Flavour } from './system';
import { createViews, type View } from './views';

const usual = { width: 360, height: 800, scale: 3 };
const FRAME_MS = 30;

/**
 * Props have to be given, if only as `{}`, as soon as there are children, because the place in the
 * tuple decides. A tag stands for the same view from one `show` to the next.
 */
type Sketch = [tag: number, name: string, props?: object, ...children: Sketch[]];

/** The bench without an app: `show` draws views from sketches of them. */
function startViews(platform: Flavour, screen = usual) {
  const errors: string[] = [];
  const events: string[] = [];
  const views = createViews(platform, screen, (error) => void errors.push(error));
  views.manager.registerEventHandler((_handle, type) => void events.push(type));
  const create = ([tag, name, props = {}, ...children]: Sketch): View => {
    const view = views.manager.createNode(tag, name, 1, { ...props }, {});
    for (const child of children) views.manager.appendChild(view, create(child));
    return view;
  };
  const show = (...sketches: Sketch[]) => views.manager.completeRoot(1, sketches.map(create));
  // Searches anew at each call, since every `show` makes new nodes. A tag that isn't shown gives
  // undefined despite the type.
  const find = (tag: number) => views.all().find((view) => view.tag === tag)!;
  // Rows take the tags from 3 upwards and are 200 high. With 10 rows in the usual window of 800,
  // the content is 2000 and the last offset 1200.
  const list = (rows: number, props = {}): Sketch => [
    1,
    'RCTScrollView',
    { flex: 1, ...props },
    [2, 'RCTScrollContentView', {}, ...Array.from({ length: rows }, (_, at) => row(3 + at))],
  ];
  const row = (tag: number, height = 200): Sketch => [tag, 'RCTView', { height }];
  return { ...views, errors, events, show, find, list, row };
}

test('views are laid out as React Native’s engine does it, with its faults', () => {
  const { show, find, manager } = startViews('ios', { width: 393, height: 852, scale: 3 });
  const placeOf = (tag: number) => {
    let place: number[] = [];
    manager.measureInWindow(find(tag), (...box) => (place = box.map(Math.round)));
    return place;
  };
  const text = '一二三四五六七八九十'.repeat(3);
  // Exact thirds, which the engine adds up to more than the whole.
  const third = (393 - (393 * 114) / 375) / 3;
  const cell = (tag: number): Sketch => [tag, 'RCTView', { width: third, height: 50 }];
  const aside = { marginLeft: (393 * 90) / 375, paddingHorizontal: (393 * 12) / 375 };
  const mark = { position: 'absolute', left: '100%', width: 16, height: 16 };
  show(
    [1, 'RCTText', { fontSize: 20, lineHeight: 30 }, [2, 'RCTRawText', { text }]],
    [
      3,
      'RCTView',
      aside,
      [4, 'RCTView', { flexDirection: 'row', flexWrap: 'wrap' }, cell(5), cell(6), cell(7)],
    ],
    // The corner of an icon, in a column that centres: taken of the column's width, not of the icon's.
    [
      8,
      'RCTView',
      { width: 62, alignItems: 'center' },
      [9, 'RCTView', {}, [10, 'RCTView', { width: 24, height: 24 }], [11, 'RCTView', mark]],
    ],
  );
  // 30 letters of 20 need 600, so they fill two lines of 30. The third cell drops to the second
  // line: its x is 94.32 + 12.58, its y 60 + 50. The mark starts at the icon's 19, (62 - 24) / 2,
  // plus the column's 62, not plus 24.
  expect([1, 7, 11].map(placeOf)).toEqual([
    [0, 0, 393, 60],
    [107, 110, 91, 50],
    [19 + 62, 160, 16, 16],
  ]);
  // A screen is as large as its stack, also where the app is only a column of the window.
  show([12, 'RCTView', { width: 200, height: 300 }, [13, 'RNSScreenStack', { flex: 1 }, [14, 'RNSScreen']]]);
  expect(placeOf(14)).toEqual([0, 0, 200, 300]);
  // The letters of a price stand on one line, whatever their sizes.
  const letters = (tag: number, fontSize: number): Sketch => [
    tag,
    'RCTText',
    { fontSize, lineHeight: fontSize },
    [tag + 1, 'RCTRawText', { text: '9' }],
  ];
  show([20, 'RCTView', { flexDirection: 'row', alignItems: 'baseline' }, letters(21, 40), letters(23, 10)]);
  const [, top = 0, , height = 0] = placeOf(23);
  expect(top + height).toBeLessThan(40);
});

/**
 * Uses the given tag and the one after it, so the next view in a sketch must skip one.
 */
const text = (tag: number, words: string, props = {}): Sketch => [
  tag,
  'RCTText',
  { fontSize: 20, ...props },
  [tag + 1, 'RCTRawText', { text: words }],
];
// Each case has a sketch and the fault it must give, or undefined for none. In the window of 360,
// a margin of 340 and a width of 40 end at 380, outside it; cells of 180 and 180.4 exceed it by
// 0.4, little enough that the break is a fault. The button of 52 sticks out of its bar of 44 by 4
// on each side, which is allowed, because the icon of 24 stays inside.
test.each<[string, Sketch, RegExp | undefined]>([
  ['a text', text(1, '书店'), undefined],
  ['a text without room', [1, 'RCTView', { width: 0 }, text(2, '书店')], /^"书店" has no size/],
  [
    'an amount after a smaller sign that sets the height of the line',
    [
      1,
      'RCTText',
      { fontSize: 22, lineHeight: 33 },
      [2, 'RCTVirtualText', { fontSize: 12, lineHeight: 18 }, [3, 'RCTRawText', { text: '¥' }]],
      [4, 'RCTRawText', { text: '20.00' }],
    ],
    /^"¥20.00" loses its upper/,
  ],
  [
    'a text beside its button',
    [
      1,
      'RCTView',
      { width: 60, backgroundColor: 1, flexDirection: 'row' },
      text(2, '加入购物车', { width: 100 }),
    ],
    /sticks out of its box/,
  ],
  ['a text beyond the window', text(1, '书店', { marginLeft: 340, width: 40 }), /sticks out of its window/],
  [
    'two texts in one place',
    [1, 'RCTView', {}, text(2, '书店'), text(4, '分类', { marginTop: -20 })],
    /^"书店" lies on "分类"/,
  ],
  [
    'a mark that its neighbour covers',
    [
      1,
      'RCTView',
      { flexDirection: 'row' },
      [2, 'RCTView', { width: 60 }, text(3, '4', { position: 'absolute', left: '100%' })],
      [5, 'RCTView', { role: 'button', backgroundColor: 1, width: 100, height: 40 }],
    ],
    /^"4" lies on/,
  ],
  [
    'a button wider than its box',
    [
      1,
      'RCTView',
      { width: 100, backgroundColor: 1 },
      [2, 'RCTView', { role: 'button', width: 200, height: 40 }],
    ],
    /sticks out of its box/,
  ],
  [
    'a text that runs under the icon beside it',
    [
      1,
      'RCTView',
      { width: 100, flexDirection: 'row' },
      [2, 'RCTView', { flex: 1 }, text(3, '文学图书', { width: 100 })],
      [5, 'RNSVGSvgView', { width: 20, height: 20 }],
    ],
    /^"文学图书" lies on/,
  ],
  [
    'an icon in the middle of a button that is higher than its bar',
    [
      1,
      'RCTView',
      { marginTop: 20, height: 44, backgroundColor: 1, justifyContent: 'center' },
      [
        2,
        'RCTView',
        { role: 'button' },
        [3, 'RCTView', { height: 52, justifyContent: 'center' }, [4, 'RNSVGSvgView', { height: 24 }]],
      ],
    ],
    undefined,
  ],
  [
    'an icon to tap that lies on a text',
    [
      1,
      'RCTView',
      {},
      text(2, '书店'),
      [4, 'RCTView', { role: 'button', marginTop: -24, width: 24, height: 24 }],
    ],
    /^"书店" lies on/,
  ],
  [
    'a row that breaks early',
    [
      1,
      'RCTView',
      { flexDirection: 'row', flexWrap: 'wrap' },
      [2, 'RCTView', { width: 180, height: 50 }],
      [3, 'RCTView', { width: 180.4, height: 50 }],
    ],
    /breaks although its next cell fits/,
  ],
])('the sweep of all addresses sees %s', (_what, sketch, fault) => {
  const { show, all, roots, mounting } = startViews('ios');
  show([9, 'RNSScreen', {}, sketch]);
  mounting.placeOf(all()[0]!);
  const faults = layoutFaults({ views: all, roots, mounting, screen: usual });
  // The faults are joined into one string, so a pattern that begins with `^` demands that its
  // fault comes first, while the others may match anywhere. Without a pattern, a single fault
  // fails the case.
  if (fault) expect(faults.join()).toMatch(fault);
  else expect(faults).toEqual([]);
});

test('a scroll that comes with new rows meets the old ones on Android, and the new ones on iOS', async () => {
  for (const [platform, offset] of [
    ['android', 0],
    ['ios', 600],
  ] as const) {
    const { show, find, list, manager, mounting } = startViews(platform);
    show(list(1));
    await sleep(FRAME_MS);
    show(list(10));
    // Sent with no pause after the ten rows. Android still has one row of 200 in a window of 800
    // and can't scroll, so it stays at 0; iOS has the 2000 already and reaches 600.
    manager.dispatchCommand(find(1), 'scrollTo', [0, 600, false]);
    await sleep(FRAME_MS);
    expect(mounting.offsetOf(find(1)).y, platform).toBe(offset);
    manager.dispatchCommand(find(1), 'scrollTo', [0, 5000, false]);
    await sleep(FRAME_MS);
    expect(mounting.offsetOf(find(1)).y, platform).toBe(1200);
  }
});

test('a list that holds its place is moved by what grows above the first visible row', async () => {
  const { show, find, row, mounting } = startViews('android');
  const list = (top: number, props: object) =>
    show([
      1,
      'RCTScrollView',
      { flex: 1, ...props },
      [2, 'RCTScrollContentView', {}, row(3, top), row(4, 900), row(5, 900)],
    ]);
  for (const [props, offset] of [
    [{ maintainVisibleContentPosition: { minIndexForVisible: 0 } }, 400],
    [{}, 300],
  ] as const) {
    list(100, props);
    await sleep(FRAME_MS);
    mounting.drag(find(1), { x: 0, y: 300 });
    // At 300 the first visible row is the second, which begins at 100. The row above it grows by
    // 100, so the offset goes from 300 to 400 if the list holds its place, and stays without the
    // property.
    list(200, props);
    await sleep(FRAME_MS);
    expect(mounting.offsetOf(find(1)).y).toBe(offset);
  }
});

test('a list that holds its place stays where it is when the row that held it is gone', async () => {
  const { show, find, row, mounting } = startViews('ios');
  const list = (...rows: Sketch[]) =>
    show([
      1,
      'RCTScrollView',
      { flex: 1, maintainVisibleContentPosition: { minIndexForVisible: 0 } },
      [2, 'RCTScrollContentView', {}, ...rows],
    ]);
  list(row(3), row(4), row(5, 2000));
  await sleep(FRAME_MS);
  mounting.drag(find(1), { x: 0, y: 300 });
  // The row that covered 300, from 200 to 400, is removed and the next moves up from 400 to 200.
  // With its anchor gone, the list must not follow that shift.
  list(row(3), row(5, 2000));
  await sleep(FRAME_MS);
  expect(mounting.offsetOf(find(1)).y).toBe(300);
});

test('a wheel comes to rest on a row, unless Android cuts its interval to whole pixels', async () => {
  const offsets = Array.from({ length: 100 }, (_, at) => at * 40);
  for (const [platform, props, rest] of [
    ['ios', { snapToInterval: 40 }, 2400],
    ['android', { snapToInterval: 40 }, (60 * 112) / 2.8125],
    ['android', { snapToOffsets: offsets }, 2400],
  ] as const) {
    const { show, find, list, mounting } = startViews(platform, { width: 384, height: 800, scale: 2.8125 });
    show(list(100, props));
    await sleep(FRAME_MS);
    // 2390 is nearest to row 60, at 2400. Android cuts 40 × 2.8125 = 112.5 pixels to 112, so 60
    // intervals end at 6720 pixels, or about 2389.3; explicit offsets keep 2400.
    mounting.drag(find(1), { x: 0, y: 2390 });
    expect(mounting.offsetOf(find(1)).y).toBeCloseTo(rest);
  }
});

test('native views below a hidden one are new on iOS when they return, and keep what they know on Android', async () => {
  for (const [platform, known] of [
    ['android', 1],
    ['ios', 0],
  ] as const) {
    const { show, find, manager, mounting } = startViews(platform);
    const film = (display: string) => show([1, 'RCTView', { display }, [2, 'AliyunVideoView']]);
    film('flex');
    await sleep(FRAME_MS);
    manager.dispatchCommand(find(2), 'startPlay', []);
    await sleep(FRAME_MS);
    expect(mounting.nativeOf(find(2))!.commands).toHaveLength(1);
    // The hidden state gets a frame of its own before the view returns. Afterwards the counterpart
    // on iOS knows no command, while on Android the one `startPlay` is still there.
    film('none');
    await sleep(FRAME_MS);
    film('flex');
    await sleep(FRAME_MS);
    expect(mounting.nativeOf(find(2))!.commands, platform).toHaveLength(known);
  }
});

test('a list that iOS has deleted hears no scroll, and comes back where it was', async () => {
  const { show, find, list, manager, mounting } = startViews('ios');
  const page = (display: string) => show([90, 'RCTView', { display, flex: 1 }, list(10)]);
  page('flex');
  await sleep(FRAME_MS);
  mounting.drag(find(1), { x: 0, y: 300 });
  page('none');
  await sleep(FRAME_MS);
  // The list has no native counterpart while hidden, so this 600 is lost and the offset from the
  // drag, 300, returns.
  manager.dispatchCommand(find(1), 'scrollTo', [0, 600, false]);
  page('flex');
  await sleep(FRAME_MS);
  expect(mounting.offsetOf(find(1)).y).toBe(300);
});

test.each([{ importantForAccessibility: 'no-hide-descendants' }, { onTouchStart: true }])(
  'a view that gets a native counterpart by %o takes what it contains out of the window',
  async (prop) => {
    const { show, find, mounting } = startViews('android');
    const page = (props: object) => show([1, 'RCTView', props, [2, 'RCTView', {}, [3, 'RNCWebView']]]);
    // The three states follow one another on the same view. A background alone must leave the web
    // view where it is; the one move comes from the last property.
    for (const props of [{}, { backgroundColor: 1 }, prop]) {
      page(props);
      await sleep(FRAME_MS);
    }
    expect(mounting.nativeOf(find(3))!.moves).toBe(1);
  },
);

test('an address is loaded only if a phone would', async () => {
  const { show, errors, events } = startViews('ios');
  const picture = (tag: number, uri: string) =>
    [tag, 'RCTImageView', { source: [{ uri }] }] as [number, string, object];
  show(
    picture(1, 'https://shop.example/a.png'),
    picture(2, '/a.png'),
    picture(3, '//shop.example/a.png'),
    picture(4, 'http://shop.example/a.png'),
    [5, 'PlainVideoView', { uri: 'https://shop.example/a.mp4', poster: '/a.png' }],
  );
  await sleep(FRAME_MS);
  // Three pictures fail: two begin with a slash and so have no host, and one uses `http:` on a
  // host other than the machine itself. The fourth error is the video's poster, which brings no
  // event, so four errors stand beside three `topError`.
  expect(errors).toHaveLength(4);
  expect(events.filter((type) => /Load|Error/.test(type))).toEqual([
    'topLoad',
    'topError',
    'topError',
    'topError',
  ]);
});
