/*
 * Builds three full-page SVG strings from the shapes in `draw`. Small figures are drawn around
 * their own origin, then placed and scaled with `at`, which lets one figure appear several times.
 * SVG paints in document order, so the order of the joined strings decides what covers what.
 * Everything is computed once, as the module loads, so a figure must be declared above the sheet
 * that uses it.
 */
import { at, bird, box, cloud, disc, ink, openBook, path, ridge, sheet, stroke } from './draw';

/** Five roofs, one above the other, 60 wide at the foot. */
const pagoda = Array.from({ length: 5 }, (_, floor) => {
  // Half the roof's width: 30, 26, 22, 18 and 14 from the ground up.
  const width = 30 - floor * 4;
  // Negative is up. Floors are 21 apart but 25 high with the roof, so each wall covers the tip of
  // the roof below, which is painted earlier.
  const y = -floor * 21;
  return (
    box(-width * 0.62, y - 15, width * 1.24, 15, ink.blush) +
    box(-3, y - 11, 6, 11, ink.dark) +
    path(
      `M${-width} ${y - 14}C${-width * 0.7} ${y - 16} ${-width * 0.5} ${y - 20} ${-width * 0.4} ${y - 25}H${width * 0.4}C${width * 0.5} ${y - 20} ${width * 0.7} ${y - 16} ${width} ${y - 14}Z`,
      ink.dark,
    )
  );
}).join('');

/**
 * The branches end at the origin and the trunk goes 10 below it, so a tree placed at y = 530 with
 * scale 1 reaches down to 540.
 */
const pine = path('M0 -46L15 -20H8L20 0H-20L-8 -20H-15Z', ink.pine) + box(-2.5, 0, 5, 10, ink.dark);

/** The chevrons that hint at swiping. */
const onward =
  stroke('M184 738l11 11l-11 11', ink.red, 3) + stroke('M198 738l11 11l-11 11', ink.red, 3, 'opacity=".4"');

/** A landscape rises from a book. */
const worlds = sheet(
  [ink.cream, ink.blush],
  disc(195, 282, 118, ink.red) +
    cloud(92, 208, 1) +
    cloud(306, 300, 0.9) +
    bird(250, 150, 1) +
    bird(286, 130, 0.7) +
    bird(214, 126, 0.6) +
    ridge('M52 560L98 462L120 486L172 388L196 424L234 342L272 422L294 398L338 560Z', ink.rose) +
    path('M234 342L272 422L262 448L244 420L236 452L226 404Z', ink.blush, 'opacity=".55"') +
    ridge('M48 566L92 494L128 520L186 446L222 500L262 462L344 566Z', ink.coral) +
    at(128, 520, pagoda, 0.95) +
    ridge('M44 580L84 536L132 514L176 540L236 520L296 530L346 580Z', ink.deep) +
    at(262, 530, pine, 1) +
    at(290, 538, pine, 0.75) +
    at(86, 546, pine, 0.7) +
    at(195, 590, openBook(), 1.08) +
    onward,
);

/**
 * Rows and stacks cycle through this list from their `first` index, so a new order recolours every
 * shelf.
 */
const colours = [ink.red, ink.gold, ink.night, ink.coral, ink.pine, ink.cream, ink.deep, ink.sage];
/** A row of books starting at `x`, standing on `floor`. `sizes` has each book's width and height. */
function books(x: number, floor: number, sizes: readonly (readonly [number, number])[], first = 0) {
  // The left edge of the next book. The callback below moves it, so the books must be handled in
  // order.
  let left = x;
  return sizes
    .map(([width, height], index) => {
      // The remainder wraps around the eight colours: `first` 5 and index 3 give 8 % 8 = 0, red.
      // It stays within the list as long as `first` is a whole number from 0 up, which the `!`
      // relies on.
      const color = colours[(index + first) % colours.length]!;
      // Cream bands would vanish on a cream book and be faint on a gold one, so those two get dark
      // bands.
      const band = color === ink.cream || color === ink.gold ? ink.deep : ink.cream;
      // The bands keep fixed distances from the top and the foot. On a book 48 high they start 9
      // and 34 below its top.
      const book =
        box(left, floor - height, width, height, color, 1.5) +
        box(left, floor - height + 9, width, 3, band) +
        box(left, floor - 14, width, 3, band);
      // Leaves a gap of one unit: a book 18 wide at 62 puts the next at 81.
      left += width + 1;
      return book;
    })
    .join('');
}
/**
 * Books lying flat in a stack centred on `x`. The first width is the bottom book.
 */
const lying = (x: number, floor: number, widths: readonly number[], first = 0) =>
  widths
    .map((width, index) => {
      // Each book is 12 high with a gap of 1. On a floor at 300 the tops are at 287, 274 and 261.
      const y = floor - (index + 1) * 13;
      const color = colours[(index + first) % colours.length]!;
      // The cream stripe near the left end marks the spine, 7 units in whatever the width.
      return box(x - width / 2, y, width, 12, color, 2) + box(x - width / 2 + 7, y, 3, 12, ink.cream);
    })
    .join('');

/**
 * The base is at y = 0, so `at` can take the shelf's own y. The handle and spout come first and
 * the body covers their inner ends.
 */
const teapot =
  stroke('M30 -30C52 -40 52 -4 28 -10', ink.night, 5) +
  path('M-28 -22L-50 -38L-44 -42L-22 -32Z', ink.night) +
  path('M-30 -20C-30 -44 30 -44 30 -20C30 -6 20 0 0 0S-30 -6 -30 -20Z', ink.night) +
  path('M-16 -37C-12 -45 12 -45 16 -37Z', ink.gold) +
  disc(0, -46, 3.5, ink.gold);
const cup = path('M-11 -16H11L8 0H-8Z', ink.paper) + box(-11, -16, 22, 3, ink.gold);
/**
 * The stems start at the pot's rim, 30 above the foot, and the pot is painted last to hide their
 * ends.
 */
const plant =
  stroke('M0 -30C-4 -52 -18 -60 -26 -62M0 -30C0 -56 2 -66 4 -74M0 -30C6 -48 18 -56 28 -56', ink.pine, 2.5) +
  path(
    'M-26 -62C-34 -74 -20 -78 -12 -60C-16 -58 -22 -58 -26 -62ZM4 -74C-6 -86 8 -96 14 -78C12 -74 8 -72 4 -74ZM28 -56C42 -62 38 -46 22 -46C20 -50 24 -56 28 -56Z',
    ink.sage,
  ) +
  path('M-15 -30H15L11 0H-11Z', ink.gold);
/**
 * The tail is an open line, so its fill is `none` and its stroke goes in through `more`. The eyes
 * come last, or the head would hide them. The cat sits on y = 0; the shelf puts it at 665, the top
 * of three lying books on 704: 704 - 3 * 13.
 */
const cat =
  path('M44 -6C58 -6 62 -24 52 -34', 'none', `stroke="${ink.dark}" stroke-width="7" stroke-linecap="round"`) +
  path('M-34 0C-42 -34 6 -46 34 -26C48 -16 46 0 40 0Z', ink.dark) +
  path('M-50 -22L-48 -42L-36 -34H-24L-12 -42L-10 -22C-10 -8 -50 -8 -50 -22Z', ink.dark) +
  stroke('M-42 -23q4 4 8 0M-26 -23q4 4 8 0', ink.blush, 1.6);
/**
 * Shade, pole and foot meet at -40 and -4, and the lamp stands on y = 0.
 */
const lamp =
  path('M-24 -40L-13 -66H13L24 -40Z', ink.gold) +
  box(-1.5, -40, 3, 36, ink.dark) +
  box(-13, -4, 26, 4, ink.dark, 2);

/** Bookshop shelves with books and other goods. */
const shelves = sheet(
  [ink.blush, ink.cream],
  path('M0 712H390V844H0Z', ink.sand) +
    path('M36 716V300C36 200 106 128 195 128S354 200 354 300V716Z', ink.deep) +
    path('M50 704V300C50 208 114 142 195 142S340 208 340 300V704Z', ink.blush) +
    disc(195, 218, 40, ink.red, 'opacity=".16"') +
    at(195, 212, openBook(), 0.24) +
    [300, 438, 572].map((y) => box(44, y, 302, 10, ink.red)).join('') +
    box(36, 704, 318, 14, ink.dark, 2) +
    lying(112, 300, [66, 58, 50], 2) +
    at(274, 300, plant, 0.8) +
    books(
      62,
      438,
      [
        [18, 92],
        [14, 84],
        [22, 98],
        [16, 78],
        [20, 90],
        [12, 84],
      ],
      0,
    ) +
    at(220, 438, teapot, 0.95) +
    at(290, 438, cup) +
    at(316, 438, cup) +
    at(92, 572, lamp, 1.3) +
    books(
      140,
      572,
      [
        [16, 88],
        [24, 100],
        [14, 80],
        [18, 94],
        [20, 86],
        [14, 96],
        [22, 82],
        [16, 92],
        [18, 100],
      ],
      3,
    ) +
    books(
      62,
      704,
      [
        [20, 96],
        [16, 88],
        [22, 104],
        [14, 92],
        [18, 84],
      ],
      5,
    ) +
    lying(262, 704, [120, 108, 112], 0) +
    at(262, 665, cat, 1) +
    onward,
);

/**
 * The origin is inside the body, not at the foot: the lantern reaches 26 up to its hook and 40
 * down to the end of its tassel.
 */
const lantern =
  box(-1, -26, 2, 12, ink.dark) +
  box(-9, -16, 18, 4, ink.dark, 1) +
  path('M-9 -12H9C20 -4 20 12 9 20H-9C-20 12 -20 -4 -9 -12Z', ink.gold) +
  stroke('M-5 -11C-10 0 -10 8 -5 19M5 -11C10 0 10 8 5 19', ink.coral, 1.5) +
  box(-9, 20, 18, 4, ink.dark, 1) +
  stroke('M0 26V40', ink.gold, 3);
/**
 * Nine stripes side by side, from x = 36 to 36 + 9 * 35.4 = 354.6, slightly wider than the shop
 * front.
 */
const awning = Array.from({ length: 9 }, (_, stripe) => {
  const x = 36 + stripe * 35.4;
  // Even stripes are coral. As the count is odd, both outer stripes are too.
  const fill = stripe % 2 ? ink.paper : ink.coral;
  // The arc's radius of 17.7 is half of the 35.4 step, so the scallop spans its stripe exactly and
  // hangs 14 below 372. A new step also needs a new radius and new widths here.
  return path(`M${x + 3} 330H${x + 32.4 + 3}L${x + 35.4} 372A17.7 14 0 0 1 ${x} 372Z`, fill);
}).join('');
/**
 * The pot is painted last, over the lower edge of the leaves, with its foot at y = 0.
 */
const bush =
  disc(-14, -34, 15, ink.sage) +
  disc(12, -38, 17, ink.pine) +
  disc(0, -52, 15, ink.sage) +
  path('M-18 -26H18L13 0H-13Z', ink.dark);

/** The shop's open door. */
const door = sheet(
  [ink.cream, ink.blush],
  disc(306, 150, 34, ink.gold, 'opacity=".8"') +
    cloud(96, 140, 0.9) +
    cloud(286, 176, 0.8) +
    path('M0 660H390V844H0Z', ink.sand) +
    path('M30 236L195 172L360 236V250H30Z', ink.dark) +
    box(44, 250, 302, 412, ink.red) +
    box(120, 266, 150, 52, ink.dark, 6) +
    at(195, 286, openBook(), 0.26) +
    box(62, 392, 92, 168, ink.dark, 4) +
    box(68, 398, 80, 156, ink.blush, 2) +
    books(
      74,
      474,
      [
        [12, 56],
        [10, 48],
        [14, 62],
        [11, 52],
        [12, 58],
      ],
      1,
    ) +
    box(68, 474, 80, 5, ink.dark) +
    lying(108, 554, [60, 52, 44], 4) +
    box(56, 560, 104, 10, ink.deep, 2) +
    path('M186 662V458C186 412 222 392 254 392S322 412 322 458V662Z', ink.dark) +
    path('M196 662V460C196 420 226 402 254 402S312 420 312 460V662Z', ink.gold) +
    path('M196 662V460C196 450 198 440 202 432L226 452V684L196 662Z', ink.deep) +
    disc(220, 566, 3, ink.gold) +
    path('M226 662H312L212 844H42Z', ink.gold, 'opacity=".45"') +
    awning +
    at(66, 300, lantern, 0.8) +
    at(324, 300, lantern, 0.8) +
    at(172, 664, bush, 0.8) +
    at(340, 664, bush, 0.9) +
    disc(195, 722, 30, ink.red) +
    stroke('M183 722H207M198 712L208 722L198 732', ink.paper, 4),
);

/**
 * The order is that of the slides, and the guide screen makes the last one its button. `name` is
 * also the slide's key, so the names must differ; for the last picture it is used only as that
 * key.
 */
export const guidePictures = [
  { svg: worlds, name: '一本打开的书，升起山水、宝塔和红日' },
  { svg: shelves, name: '摆着书、茶壶、台灯和一只猫的书架' },
  { svg: door, name: '书店开着门' },
];
