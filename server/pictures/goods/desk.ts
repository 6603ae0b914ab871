/*
 * Turns a set of colours, and for one entry the product name, into SVG fragments that picture
 * stationery. The fragments carry no outer svg element and assume the 800 by 800 canvas of the
 * shape helpers, so the caller has to supply the wrapper. Pieces are concatenated and painted in
 * that order, so moving a term changes what covers what. Where a scene is embedded, it sits in a
 * nested svg of the size it is told to fill, and it gets a function returning a constant in place
 * of random numbers, so no chance enters from here.
 */
import { columns, kai, line, mix, sans } from '../draw';
import { scenes } from '../scenes';
import { r, o, e, d, s, turn, floor, brass, wood, paper, type Drawing } from './shapes';

/** Pens, paper and other stationery. */
export const desk: Record<string, Drawing> = {
  // The pen is laid out flat, from the barrel at x 110 to the nib at 718, and only then tilted. A
  // negative angle turns anticlockwise, so the nib ends up at the upper right. Edit the
  // coordinates as if the pen were horizontal.
  pen: (t) =>
    turn(
      -38,
      r(110, 374, 330, 52, wood.main, 10) +
        r(110, 374, 330, 16, wood.light, 8) +
        r(440, 370, 22, 60, brass.main, 4) +
        d('M462 374h120q44 6 66 26q-22 20-66 26H462z', t.main) +
        d('M648 400l70-4v8z', brass.main) +
        d('M600 380q50 8 118 20q-68 12-118 20l14-20z', brass.light) +
        s('M636 400h64', brass.dark, 3) +
        r(150, 360, 150, 12, brass.main, 6),
    ),
  // The ellipse is the surface of the ink: its centre lies on the top edge of the ink at y 430,
  // and its radius of 128 is half the ink's width of 256. Change the two together.
  ink: (t) =>
    floor(190) +
    d('M250 360q0-44 44-44h212q44 0 44 44v236q0 44-44 44H294q-44 0-44-44z', '#e9eef0', ' opacity=".95"') +
    d('M272 430h256v160q0 28-28 28H300q-28 0-28-28z', t.main) +
    e(400, 430, 128, 16, t.light) +
    r(330, 228, 140, 92, '#2b2b2b', 10) +
    r(330, 250, 140, 8, '#4a4a4a') +
    r(318, 470, 164, 96, paper, 4) +
    line('彩墨', 400, 532, { size: 40, fill: t.dark, anchor: 'middle', gap: 0.2 }) +
    r(268, 350, 16, 220, '#ffffff', 8, ' opacity=".6"'),
  // The rows hold an angle and an x. Each brush turns about the point (x, 640), 18 units below its
  // tip at 622, so the three fan out from their tips. The handle loses 2 units of width per step
  // while its left edge moves by 1, which keeps it centred: for i = 2 it runs from x - 11 to x +
  // 11. The exclamation marks only satisfy the type checker.
  brush: (t) =>
    [
      [-16, 300],
      [0, 400],
      [16, 500],
    ]
      .map(
        ([angle, x], i) =>
          `<g transform="rotate(${angle} ${x} 640)">${r(x! - 13 + i, 150, 26 - i * 2, 330, i === 1 ? '#3a2c22' : wood.main, 6)}${r(x! - 15, 470, 30, 30, brass.main, 4)}${d(`M${x! - 16} 500q-12 56 16 122q28-66 16-122z`, '#f5efe2')}${d(`M${x! - 9} 570q2 30 9 52q8-22 9-52z`, t.dark)}${s(`M${x} 150v-18`, t.accent, 5)}</g>`,
      )
      .join(''),
  // Takes no colours, so it looks the same for any tones. The ink stick is tilted about its own
  // point through the extra attribute text, because turn would swing it round the centre of the
  // canvas.
  inkstone: () =>
    floor(230, 600) +
    r(200, 330, 400, 264, '#35393d', 46) +
    r(222, 352, 356, 220, '#4a5056', 34) +
    e(400, 478, 140, 76, '#2a2e31') +
    d('M290 384q110-44 220 0q-10 40-110 40t-110-40', '#16181a') +
    r(520, 230, 44, 190, '#1d1d1d', 6, ' transform="rotate(24 540 320)"') +
    line('墨', 505, 300, { size: 30, fill: brass.main, font: kai }) +
    s('M232 380q-6 60 0 150', '#6b737a', 5),
  // The swatches fill rows of six: the remainder gives the column and the quotient the row, so i =
  // 7 lands at x 272, y 374. The last one shows the item's own colour. A thirteenth would start a
  // third row at y 458 and be mostly covered by the white test strip, which begins at 466.
  palette: (t) =>
    floor(240, 590) +
    r(170, 250, 460, 330, '#2f3336', 22) +
    r(186, 266, 428, 298, '#f4f1ea', 14) +
    [
      '#b8392e',
      '#e07b39',
      '#e8b23a',
      '#7aa05a',
      '#2f7d6b',
      '#2c6fa3',
      '#3b4a8c',
      '#7d4f8f',
      '#b85c7a',
      '#8a5a3a',
      '#5c6266',
      t.main,
    ]
      .map(
        (colour, i) =>
          r(206 + (i % 6) * 66, 290 + Math.floor(i / 6) * 84, 56, 70, colour, 8) +
          r(212 + (i % 6) * 66, 296 + Math.floor(i / 6) * 84, 44, 12, '#ffffff', 6, ' opacity=".3"'),
      )
      .join('') +
    r(206, 466, 386, 76, '#ffffff', 10) +
    d(
      'M240 512q40-34 80-6t90-8',
      'none',
      ` stroke="${t.main}" stroke-width="16" stroke-linecap="round" opacity=".7"`,
    ),
  // Painted from back to front: shadow, back cover, pages, front cover. The pages reach x 570 and
  // the front cover only 560, so a strip of paper 10 wide stays visible on the right. The ribbon
  // starts at y 620, where the front cover ends.
  notebook: (t) =>
    turn(
      -6,
      r(262, 172, 320, 470, '#3b2a1a', 14, ' opacity=".12"') +
        r(250, 156, 320, 470, t.dark, 12) +
        r(258, 162, 312, 458, paper, 6) +
        r(240, 150, 320, 470, t.main, 12) +
        r(240, 150, 34, 470, t.dark, 10, ' opacity=".35"') +
        r(506, 150, 14, 470, t.accent) +
        r(318, 250, 136, 84, paper, 4) +
        s('M340 280h92M340 304h60', t.dark, 4) +
        d('M420 620v66l12-14l12 14v-66z', t.accent),
    ),
  // The stitches follow the cover's edges: the long thread runs from its top at 150 to its bottom
  // at 610, and the short ones go 34 units from 516 to the right edge at 550. Resizing the cover
  // means moving them too.
  threadbook: (t) =>
    turn(
      4,
      r(258, 170, 310, 460, '#3b2a1a', 4, ' opacity=".13"') +
        r(252, 160, 310, 460, paper, 3) +
        r(240, 150, 310, 460, mix(t.main, '#1f3550', 0.45), 3) +
        r(262, 180, 66, 250, '#f6efe0', 1) +
        columns(['宣纸册'], 328, 200, { size: 50, fill: '#26211d', gap: 0.24 }) +
        s('M516 150v460M516 186h34M516 300h34M516 440h34M516 560h34', '#f3ead6', 4),
    ),
  // The printing is a separate group that has to repeat the angle and position of the third card.
  // For i = 2 that card starts at x 226 + 24 = 250, y 240 and is turned by 8, which are the
  // numbers used again for the coloured strip along its top.
  cards: (t) =>
    [-14, -4, 8]
      .map((angle, i) =>
        turn(
          angle,
          r(230 + i * 12, 250, 330, 230, '#3b2a1a', 10, ' opacity=".1"') +
            r(226 + i * 12, 240, 330, 230, i === 2 ? paper : mix(t.main, '#ffffff', 0.25 + i * 0.2), 10),
        ),
      )
      .join('') +
    turn(
      8,
      r(250, 240, 330, 12, t.main, 4) +
        line('春', 300, 350, { size: 84, fill: t.main, weight: 700 }) +
        s('M410 316h130M410 350h130M410 384h90M280 424h260', mix(t.dark, '#ffffff', 0.6), 4),
    ),
  // The grid is built as one path with many separate strokes, so a single call draws it. The
  // characters go on afterwards to lie above the lines.
  paper: () => {
    let grid = '';
    // Both loops include 10, since ten cells need eleven lines: the last one here is at x 560 and
    // the last one below at y 600, closing the square sheet's right and bottom edges.
    for (let x = 0; x <= 10; x++) grid += `M${240 + x * 32} 200v400`;
    for (let y = 0; y <= 10; y++) grid += `M240 ${200 + y * 40}h320`;
    return turn(
      -4,
      r(222, 172, 372, 480, '#3b2a1a', 2, ' opacity=".12"') +
        r(214, 160, 372, 480, paper, 2) +
        s(grid, '#6fa287', 2) +
        columns(['故乡'], 560, 204, { size: 30, fill: '#333', font: kai, gap: 0.33 }) +
        columns(['我冒了严寒'], 496, 204, { size: 28, fill: '#333', font: kai, gap: 0.42 }),
    );
  },
  // The nested svg moves the scene to its place and cuts off whatever sticks out of 288 by 290.
  // The scene is told the same pale colour as the rectangle beneath it, so the two must be changed
  // together. The date is fixed text.
  calendar: (t) =>
    floor(180, 690) +
    r(236, 140, 328, 540, paper, 4) +
    r(236, 140, 328, 30, t.dark, 4) +
    `<svg x="256" y="190" width="288" height="290">${r(0, 0, 288, 290, mix(t.main, '#ffffff', 0.8))}${scenes.branch(288, 290, { ground: mix(t.main, '#ffffff', 0.8), ink: t.dark, accent: t.accent, soft: t.light }, () => 0.4)}</svg>` +
    line('春分', 262, 560, { size: 54, fill: t.dark, weight: 700 }) +
    line('三月二十日', 262, 604, { size: 24, fill: t.dark, opacity: 0.7 }) +
    line('20', 536, 590, { size: 92, fill: t.accent, weight: 700, anchor: 'end' }) +
    s('M400 140v-34', '#8a8a8a', 5),
  // The hole is not cut out but painted in the ground colour, and the cord is drawn after it from
  // the same centre, (392, 166), so that it seems to pass through.
  bookmark: (t) =>
    turn(
      18,
      r(340, 150, 120, 470, '#3b2a1a', 12, ' opacity=".12"') +
        r(332, 140, 120, 470, brass.main, 12) +
        d('M392 560q-70-110-14-260q14-60 14-100q44 130 34 200q-4 90-34 160z', mix(t.ground, '#ffffff', 0.5)) +
        s('M392 570V230M392 480l-34-40M392 430l32-44M392 380l-30-40M392 330l22-34', brass.dark, 5) +
        o(392, 166, 9, t.ground) +
        s('M392 166q-40-70 14-110', t.accent, 6),
    ),
  // The index chooses the scene: 0 gives the hills and 1 the pavilion, which is drawn later and so
  // lies on top. The picture keeps a border of 16 units on all four sides of its card, hence the
  // repeated shift of 20 per card.
  postcard: (t) =>
    [-12, 6]
      .map((angle, i) =>
        turn(
          angle,
          r(200, 250 + i * 20, 400, 280, '#3b2a1a', 4, ' opacity=".12"') +
            r(194, 240 + i * 20, 400, 280, paper, 4) +
            `<svg x="210" y="${256 + i * 20}" width="368" height="248">${r(0, 0, 368, 248, mix(t.main, '#ffffff', 0.78))}${scenes[i ? 'pavilion' : 'hills'](368, 248, { ground: mix(t.main, '#ffffff', 0.78), ink: t.dark, accent: t.accent, soft: t.light }, () => 0.5)}</svg>`,
        ),
      )
      .join(''),
  // The shadow is moved to x 330, the middle of the stamp, as the wax lies apart from it. The five
  // petals stand 1.2566 radians apart, a fifth of a full turn, starting at the top: i = 0 gives
  // (540, 492) and i = 1 gives (563, 509).
  seal: (t) =>
    floor(120, 610, 330) +
    d('M300 250q0-46 30-46t30 46q0 50-14 84v130h-32V334q-14-34-14-84z', wood.main) +
    r(296, 460, 68, 110, brass.main, 8) +
    r(286, 566, 88, 40, brass.dark, 8) +
    o(540, 520, 92, t.accent) +
    d('M456 500q-20 60 40 96q70 30 116-16q40-50 12-116q-50-70-116-40q-50 20-52 76z', t.accent) +
    o(540, 516, 62, mix(t.accent, '#000000', 0.16)) +
    [0, 1, 2, 3, 4]
      .map((i) =>
        o(
          Math.round(540 + Math.sin(i * 1.2566) * 24),
          Math.round(516 - Math.cos(i * 1.2566) * 24),
          16,
          mix(t.accent, '#ffffff', 0.22),
        ),
      )
      .join(''),
  // Four plates in two columns and two rows, so i = 3 starts at x 412, y 408. The pictures are
  // entries 0, 3, 6 and 9 of the scenes in the order they are declared, so that table needs at
  // least ten entries, and reordering it changes these plates.
  bookplate: (t) =>
    [0, 1, 2, 3]
      .map(
        (i) =>
          r(216 + (i % 2) * 196, 170 + Math.floor(i / 2) * 238, 172, 214, paper, 3) +
          r(
            228 + (i % 2) * 196,
            182 + Math.floor(i / 2) * 238,
            148,
            190,
            'none',
            0,
            ` stroke="${t.dark}" stroke-width="4"`,
          ) +
          `<svg x="${236 + (i % 2) * 196}" y="${190 + Math.floor(i / 2) * 238}" width="132" height="118">${Object.values(scenes)[i * 3]!(132, 118, { ground: paper, ink: t.dark, accent: t.accent, soft: t.light }, () => 0.45)}</svg>` +
          line('藏书', 302 + (i % 2) * 196, 350 + Math.floor(i / 2) * 238, {
            size: 24,
            fill: t.dark,
            gap: 0.4,
            anchor: 'middle',
          }),
      )
      .join(''),
  // The subject line shows whichever of the two school levels comes first in the name, and falls
  // back to 语文 when the name has neither. The pencil stands outside the tilted group, with a
  // rotation of its own, so changing the book's angle leaves it where it is.
  exercises: (t, name) =>
    turn(
      -5,
      r(236, 160, 340, 480, '#3b2a1a', 6, ' opacity=".12"') +
        r(230, 148, 340, 480, paper, 6) +
        r(230, 148, 340, 190, t.main, 6) +
        line('同步练习', 400, 240, { size: 62, fill: paper, font: sans, weight: 800, anchor: 'middle' }) +
        line(/三年级|初中/.exec(name)?.[0] ?? '语文', 400, 298, {
          size: 32,
          fill: t.light,
          font: sans,
          anchor: 'middle',
        }) +
        s('M262 394h276M262 440h276M262 486h200', mix(t.dark, '#ffffff', 0.72), 5) +
        r(478, 520, 64, 64, t.accent, 6) +
        s('M494 552l12 14l24-28', '#fff', 7),
    ) +
    `<g transform="rotate(40 580 520)">${r(566, 380, 28, 220, '#e8b23a', 4)}${d('M566 600h28l-14 40z', '#f0d9b0')}</g>`,
};
