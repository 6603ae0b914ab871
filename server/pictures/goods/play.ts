/*
 * Draws toys and games as SVG fragments, again for an 800 by 800 canvas with the wrapper left to
 * the caller. Repeated parts such as stones, blocks, rings and figures come from short tables or
 * index lists, and the index often sets position, colour and shape at once. The order of a table
 * is therefore part of the picture: it decides what is painted on top, and in places which details
 * a figure gets. The product name is read by only two entries, to choose letters or an animal.
 */
import { kai, line, mix } from '../draw';
import { scenes } from '../scenes';
import { r, o, e, d, s, turn, floor, brass, wood, paper, type Drawing } from './shapes';

/** Toys and games. */
export const play: Record<string, Drawing> = {
  puzzle: (t) => {
    // Collects all the cuts in one path, so they can be painted over the finished picture in a
    // single call.
    let cuts = '';
    // Four cuts each way divide the 420 by 310 picture into pieces of 84 by 62, so i = 1 cuts at x
    // 274 and y 282. A knob spans twice its radius, which makes it a half circle, and the last
    // flag of the arc alternates between 1 and 0 to send neighbouring knobs to opposite sides.
    for (let i = 1; i < 5; i++)
      cuts += `M${190 + i * 84} 220v34a14 14 0 1 1 0 28v56a14 14 0 1 0 0 28v56a14 14 0 1 1 0 28v60M190 ${220 + i * 62}h34a12 12 0 1 1 24 0h62a12 12 0 1 0 24 0h62a12 12 0 1 1 24 0h62a12 12 0 1 0 24 0h54`;
    // The pale ground is used twice, for the rectangle behind the scene and for the scene itself,
    // so that both match.
    const colours = { ground: mix(t.main, '#ffffff', 0.7), ink: t.dark, accent: t.accent, soft: t.light };
    return (
      r(196, 232, 420, 310, '#3b2a1a', 6, ' opacity=".12"') +
      `<svg x="190" y="220" width="420" height="310">${r(0, 0, 420, 310, colours.ground)}${scenes.hills(420, 310, colours, () => 0.55)}</svg>` +
      s(cuts, '#ffffff', 2.5, ' opacity=".75"') +
      `<g transform="rotate(18 560 600)">${d('M520 560h30a14 14 0 1 1 28 0h30v30a14 14 0 1 0 0 28v30h-88v-30a14 14 0 1 0 0-28z', t.accent)}</g>`
    );
  },
  // The regions share corners that are written out separately in each path: (470, 384) belongs to
  // the first three, and (450, 454) to the last three. Moving a corner in one path alone opens a
  // gap or an overlap.
  mappuzzle: (t) =>
    floor(240, 620) +
    r(180, 200, 440, 410, wood.light, 14) +
    r(198, 218, 404, 374, mix(wood.light, '#ffffff', 0.45), 8) +
    d('M240 330l90-60l70 24l60-40l90 50l-20 70l-60 10z', t.main) +
    d('M240 330l230 54l-20 70l-130 20l-70-60z', t.accent) +
    d('M470 384l60-10l26 50l-50 70l-56-40z', '#7aa05a') +
    d('M320 474l130-20l56 40l-60 60l-80-14z', '#e8b23a') +
    o(492, 566, 14, '#2c6fa3'),
  // Seven storeys are painted from the ground up. The wall of a storey ends at y + 18, which is
  // exactly the ridge of the roof below it, since that roof belongs to y + 70 and rises 52 above
  // it.
  tower: (t) =>
    floor(140, 680) +
    [0, 1, 2, 3, 4, 5, 6]
      .map((i) => {
        // Shrinks from 150 at the bottom to 60 at the top. The roof adds 26 on either side, so it
        // narrows along with the wall.
        const w = 150 - i * 15;
        const y = 640 - i * 70;
        return (
          r(400 - w / 2, y - 36, w, 54, i % 2 ? '#f2e7d2' : '#e8d8ba') +
          d(`M${400 - w / 2 - 26} ${y - 30}q26-4 34-22h${w - 16}q8 18 34 22z`, t.main) +
          r(394, y - 24, 12, 30, t.dark)
        );
      })
      .join('') +
    s('M400 150V90', brass.main, 7) +
    o(400, 92, 9, brass.main),
  // The three lists below are matched by index, so they must keep the same length of six and the
  // same order.
  blocks: (t, name) => {
    // Without 汉字 in the name the blocks get empty strings and stay blank.
    const letters = name.includes('汉字') ? ['氵', '工', '江', '木', '林', '日'] : ['', '', '', '', '', ''];
    const colours = [wood.main, t.accent, wood.light, t.main, wood.light, wood.main];
    // Top left corners, bottom row first: three blocks, then two, then one. A block is 118 wide
    // and the spacing in a row is 125, which leaves gaps of 7.
    const places = [
      [220, 500],
      [345, 500],
      [470, 500],
      [280, 376],
      [405, 376],
      [345, 252],
    ];
    // Letters are centred at half a block's width, 59. The second and fourth get pale letters,
    // because those two blocks carry the accent and main colours and not wood.
    return (
      floor(230, 622) +
      places
        .map(
          ([x, y], i) =>
            r(x!, y!, 118, 118, colours[i]!, 10) +
            r(x! + 8, y! + 8, 102, 16, '#ffffff', 8, ' opacity=".25"') +
            line(letters[i]!, x! + 59, y! + 88, {
              size: 72,
              fill: i === 1 || i === 3 ? paper : '#4a2f1c',
              weight: 700,
              anchor: 'middle',
            }),
        )
        .join('')
    );
  },
  go: () => {
    let grid = '';
    // Nine lines each way, 45 apart, whose length of 360 is eight steps, so they end exactly on
    // the outermost crossing lines.
    for (let i = 0; i < 9; i++) grid += `M${220 + i * 45} 210v360M220 ${210 + i * 45}h360`;
    // Column, row and colour of a stone, where 1 means white. Positions count crossings from 0 to
    // 8: [2, 6, 1] is a white stone at x 310, y 480.
    const stones = [
      [3, 3, 0],
      [4, 3, 1],
      [4, 4, 0],
      [5, 4, 1],
      [3, 5, 0],
      [2, 6, 1],
      [6, 2, 0],
      [6, 6, 1],
    ];
    // A stone's radius of 21 stays under half the spacing of 45, so neighbours do not touch. Its
    // shadow is the same circle 3 units lower, painted just before it.
    return (
      r(196, 200, 420, 420, '#3b2a1a', 6, ' opacity=".15"') +
      r(188, 180, 424, 424, '#dcb26b', 6) +
      s(grid, '#7a5a2a', 2.5) +
      stones
        .map(
          ([x, y, white]) =>
            o(220 + x! * 45, 210 + y! * 45 + 3, 21, '#000', ' opacity=".18"') +
            o(220 + x! * 45, 210 + y! * 45, 21, white ? '#fbfaf5' : '#26282a'),
        )
        .join('')
    );
  },
  // The rows mix text and numbers, so their items have a joined type, and the Number and String
  // calls only narrow it again. The third piece stands about 151 from each of the first two, less
  // than the width of 160, and overlaps them because it comes later in the list.
  chess: () =>
    [
      ['帅', 250, 480, '#b8392e'],
      ['车', 550, 480, '#26282a'],
      ['马', 400, 500, '#b8392e'],
      ['炮', 325, 330, '#26282a'],
      ['兵', 480, 330, '#b8392e'],
    ]
      .map(
        ([letter, x, y, ink]) =>
          o(Number(x), Number(y) + 12, 80, '#3b2a1a', ' opacity=".15"') +
          o(Number(x), Number(y), 80, '#d9bd7f') +
          o(Number(x), Number(y), 64, '#e9d4a2', ` stroke="${ink}" stroke-width="4"`) +
          line(String(letter), Number(x), Number(y) + 27, {
            size: 76,
            fill: String(ink),
            font: kai,
            weight: 700,
            anchor: 'middle',
          }),
      )
      .join(''),
  // The rings are 46 apart with a radius of 44, so they overlap like a chain, each lying over the
  // one to its left. Bar and rings are tilted together.
  rings: () =>
    turn(
      -12,
      s('M150 400h470a50 50 0 0 1 0 60H150z', brass.dark, 14) +
        [0, 1, 2, 3, 4, 5, 6, 7, 8]
          .map((i) =>
            o(
              200 + i * 46,
              452,
              44,
              'none',
              ` stroke="${i % 2 ? brass.main : brass.light}" stroke-width="10"`,
            ),
          )
          .join(''),
    ),
  // One body serves two animals, and the parts that differ are chosen in place, so the painting
  // order holds for both.
  plush: (t, name) => {
    // Any name without this character gives the other animal, with round ears and a parcel.
    const fox = name.includes('狐');
    const fur = fox ? '#d9783c' : '#a8794f';
    // The tail comes before the body and the ears before the head, so their inner ends are hidden.
    // The paws follow the parcel, which makes the animal seem to hold it. Where the other animal
    // has no counterpart, as with the tail, an empty string keeps the sum intact.
    return (
      floor(170, 670) +
      (fox
        ? d('M540 640q130-40 90-190q-60 20-100 110z', fur) + d('M630 450q20 40 4 80l-40-40z', paper)
        : '') +
      e(400, 560, 130, 110, fur) +
      e(400, 580, 76, 74, fox ? paper : '#c99b70') +
      (fox
        ? d('M268 300l20-130l90 70zM532 300l-20-130l-90 70z', fur)
        : o(294, 236, 44, fur) + o(506, 236, 44, fur)) +
      e(400, 330, 140, 116, fur) +
      (fox
        ? d('M266 356q70-30 134 60q64-90 134-60q-50 90-134 90t-134-90z', paper)
        : e(400, 376, 58, 44, '#d9b48c')) +
      o(348, 324, 11, '#2b2622') +
      o(452, 324, 11, '#2b2622') +
      e(400, 362, 17, 12, '#2b2622') +
      (fox
        ? s('M330 456q70 30 140 0', t.accent, 18)
        : r(330, 500, 140, 96, t.accent, 6) +
          s('M400 500v96', '#ffffff', 4) +
          e(322, 548, 28, 24, fur) +
          e(478, 548, 28, 24, fur))
    );
  },
  // A row gives only the face and the robe. The headgear is chosen by position, with the last case
  // as the fallback, so reordering the rows gives the faces different headgear.
  puppet: (t) =>
    floor(260, 650) +
    [
      ['#e0a93b', '#8a5a3a'],
      ['#e9b9a6', '#3b4a8c'],
      ['#f3d9c0', '#b8392e'],
      ['#caa27c', t.main],
    ]
      .map(([face, robe], i) => {
        // Spaces the figures evenly at 196, 332, 468 and 604, which is symmetrical about the
        // middle of the canvas.
        const x = 196 + i * 136;
        return (
          d(`M${x - 54} 646q0-150 54-190q54 40 54 190z`, robe!) +
          o(x, 400, 52, face!) +
          o(x - 18, 396, 6, '#2b2622') +
          o(x + 18, 396, 6, '#2b2622') +
          s(`M${x - 12} 420q12 10 24 0`, '#2b2622', 4) +
          (i === 0
            ? r(x - 54, 358, 108, 12, brass.main, 6)
            : i === 1
              ? d(`M${x - 60} 380l-20-40l50 10zM${x + 60} 380l20-40l-50 10z`, face!)
              : i === 2
                ? d(`M${x - 50} 374l10-60l40 24l40-24l10 60z`, '#b8392e')
                : o(x, 340, 16, '#2b2622'))
        );
      })
      .join(''),
};
