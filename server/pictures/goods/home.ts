/*
 * Builds SVG fragments for household goods from a set of colours, with the product name deciding
 * the lettering or picture of a few of them. As with the stationery, the result is markup for an
 * 800 by 800 canvas and needs a wrapper. Later pieces cover earlier ones, and many drawings depend
 * on this to hide the ends of handles, stems and sticks behind a body painted afterwards. Some
 * goods ignore the tones and keep fixed colours. The functions share no state, so an entry can be
 * changed without touching the others.
 */
import { columns, kai, line, mix } from '../draw';
import { scenes } from '../scenes';
import { r, o, e, d, s, turn, floor, brass, wood, paper, type Drawing } from './shapes';

/** For the study and the tea table. */
export const home: Record<string, Drawing> = {
  // The handles come before the bag because their ends reach down to y 300, while the bag begins
  // at 290: the last 10 units disappear behind the cloth. The cloth has a fixed colour, and only
  // the lettering and its underline follow the tones.
  tote: (t) =>
    floor(190, 680) +
    s('M310 300V210q0-80 90-80t90 80v90', mix('#e8dfcd', '#000000', 0.12), 22) +
    d('M222 290h356l26 360q2 26-24 26H220q-26 0-24-26z', '#efe7d7') +
    d('M222 290h356l2 26H220z', '#dccfb6') +
    line('读书人', 400, 500, { size: 84, fill: t.main, weight: 700, anchor: 'middle', gap: 0.08 }) +
    s('M300 540h200', t.accent, 6) +
    line('一日不读，尘生其中', 400, 584, { size: 20, fill: t.dark, anchor: 'middle', gap: 0.2 }),
  // The darker strip on the left is half transparent and comes after the bands, so they still show
  // through it. The label is painted last and hides the bands and nothing else.
  cover: (t) =>
    turn(
      -5,
      r(236, 180, 330, 460, '#3b2a1a', 8, ' opacity=".12"') +
        r(230, 168, 330, 460, t.main, 8) +
        s(
          'M230 240h330M230 312h330M230 384h330M230 456h330M230 528h330',
          mix(t.main, '#ffffff', 0.16),
          22,
          ' opacity=".6"',
        ) +
        r(230, 168, 40, 460, t.dark, 8, ' opacity=".35"') +
        s('M546 188v420', t.light, 3, ' stroke-dasharray="10 8"') +
        r(340, 250, 130, 60, paper, 4),
    ),
  // Three nested squares share one centre: 430 wide, then 386, then the scene at 366. The scene
  // needs no background rectangle of its own here, because the pale square beneath has the colour
  // it is given as its ground.
  scarf: (t) =>
    turn(
      -8,
      r(190, 190, 430, 430, '#3b2a1a', 6, ' opacity=".1"') +
        r(184, 180, 430, 430, t.main, 4) +
        r(206, 202, 386, 386, mix(t.main, '#ffffff', 0.82), 2) +
        `<svg x="216" y="212" width="366" height="366">${scenes.branch(366, 366, { ground: mix(t.main, '#ffffff', 0.82), ink: t.dark, accent: t.accent, soft: t.light }, () => 0.7)}</svg>` +
        d('M184 610l120-40l-40 84z', t.light),
    ),
  // The remainder varies the height of the books without chance: it is 0, 37, 14 and 51 for the
  // four. It is added to the top and taken from the height, so each book still ends at y 616,
  // level with the stones. For i = 1 the top is 367 and the height 249.
  bookend: (t) =>
    floor(260, 620) +
    d('M150 616l90-230l52 90l38-50v190z', '#3c4144') +
    d('M650 616l-70-260l-54 120l-36-50v190z', '#3c4144') +
    [t.main, t.accent, t.dark, t.light]
      .map(
        (colour, i) =>
          r(334 + i * 38, 330 + ((i * 37) % 60), 36, 286 - ((i * 37) % 60), colour, 3) +
          s(`M${344 + i * 38} 430h16M${344 + i * 38} 440h16`, '#fff', 3, ' opacity=".6"'),
      )
      .join(''),
  // The two pages meet at x 400, from y 296 to 558, and the first stroke of the long path is the
  // fold along that line. The ledge is painted last so that it overlaps the top of the base.
  stand: (t) =>
    floor(230, 640) +
    d('M210 600h380v26H210z', wood.dark) +
    d('M250 250l300 0l34 330H216z', wood.main) +
    d('M250 250h300l3 24H247z', wood.light) +
    turn(0, d('M262 290q70-30 138 6q68-36 138-6l24 260q-90-28-162 8q-72-36-162-8z', paper)) +
    s(
      'M400 296v262M290 330q50-12 88 6M286 370q50-12 92 6M282 410q50-12 96 6M422 336q40-18 88-6M422 376q44-18 92-6M422 416q48-18 96-6',
      mix(t.dark, '#ffffff', 0.55),
      4,
    ) +
    r(196, 586, 408, 20, wood.light, 6),
  // The cone of light goes first, so the shade, the stem and the open book all lie over it. The
  // upper end of the stem is hidden by the shade in the same way. The pale ellipse has the shade's
  // full width, 280 to 472, and marks its lower rim.
  lamp: (t) =>
    floor(170, 660) +
    d('M300 290L150 610h420L440 290z', '#ffe9a8', ' opacity=".45"') +
    s('M470 640V330q0-110-90-110', '#3c4144', 16) +
    d('M280 290q10-90 96-90t96 90z', t.main) +
    r(400, 630, 140, 24, '#3c4144', 12) +
    d('M240 650q60-34 120-4q60-30 120 4v-24q-60-34-120-4q-60-30-120 4z', paper) +
    e(376, 292, 96, 12, '#fff3cf'),
  // The sheet is rotated by itself, about (400, 440), and the lines of writing are not part of
  // that rotation. Their slope is drawn into the path instead: a rise of 30 over 220 is just under
  // 8 degrees, which matches the sheet. A new angle for the sheet needs a new slope here.
  paperweight: (t) =>
    r(220, 250, 330, 380, paper, 2, ' transform="rotate(-8 400 440)"') +
    s('M286 330l220-30M290 366l220-30M296 402l190-26', mix(t.dark, '#ffffff', 0.65), 4) +
    d(
      'M200 500q90-100 250-60q50 12 90 50l84-50q-20 60 0 130l-90-46q-60 60-190 54q-110-10-144-78z',
      brass.main,
    ) +
    d('M214 498q90-84 236-46q40 12 70 40q-160-50-306 6z', brass.light) +
    o(268, 490, 11, brass.dark) +
    s('M340 462q26 40 0 92M390 470q20 34 0 78M436 478q16 28 0 66', brass.dark, 5),
  // The scene's ink is a fixed dark grey and not the item's shadow colour, so its dark parts look
  // alike for all tones. The caption with its number is fixed text as well.
  print: (t) =>
    floor(190, 690) +
    r(212, 130, 376, 550, wood.main, 4) +
    r(230, 148, 340, 514, paper, 2) +
    `<svg x="268" y="190" width="264" height="390">${r(0, 0, 264, 390, mix(t.main, '#ffffff', 0.85))}${scenes.sea(264, 390, { ground: mix(t.main, '#ffffff', 0.85), ink: '#2d3438', accent: t.accent, soft: t.light }, () => 0.5)}</svg>` +
    line('江上孤舟  12/99', 400, 624, { size: 19, fill: '#6c6258', anchor: 'middle' }),
  // The ribbon runs from the top of the lid at y 276 to the bottom of the box at 636, so it must
  // follow both. The bow is a single line that leaves (400, 276), returns there after the left
  // loop and again after the right one. The knot is painted last to cover that meeting point.
  gift: (t) =>
    floor(220, 640) +
    r(200, 330, 400, 306, t.main, 8) +
    r(180, 276, 440, 76, mix(t.main, '#000000', 0.1), 8) +
    r(372, 276, 56, 360, t.accent) +
    d(
      'M400 276q-90-130-150-74q-30 60 150 74q90-130 150-74q30 60-150 74',
      'none',
      ` stroke="${t.accent}" stroke-width="24" stroke-linejoin="round"`,
    ) +
    o(400, 270, 22, mix(t.accent, '#000000', 0.12)) +
    line('开卷', 300, 520, { size: 56, fill: t.light, anchor: 'middle', weight: 700 }),
  // The spout and the handle come first so that the body hides where they join it. The lid and its
  // knob follow the body for the same reason.
  teapot: () =>
    floor(210, 610) +
    d('M560 400q110-40 96-150q90 110-60 230z', '#7c4a36') +
    d(
      'M244 420q-110-60-96 40q10 80 116 96',
      'none',
      ' stroke="#7c4a36" stroke-width="26" stroke-linecap="round"',
    ) +
    d('M236 430q0-120 172-120t172 120q0 176-172 176T236 430z', '#8d5640') +
    d('M258 420q10-86 120-94q-80 60-80 180q-46-30-40-86z', '#a56c54') +
    e(408, 316, 104, 18, '#7c4a36') +
    d('M316 308q10-52 92-52t92 52q-92 22-184 0z', '#955c46') +
    o(408, 246, 20, '#7c4a36'),
  // Two ellipses 8 units apart, the darker one below, give the saucer its thickness. The lid has
  // to follow the bowl, because its lower curve dips to about y 367 and covers the bowl's rim at
  // 360.
  gaiwan: () =>
    floor(200, 620) +
    e(400, 600, 190, 30, '#e7ebee') +
    e(400, 592, 190, 28, '#fbfcfc') +
    d('M250 360h300q-6 190-96 224H346q-90-34-96-224z', '#fbfcfc') +
    d('M250 360h300l-3 34H253z', '#e7ebee') +
    s('M280 470q40-60 76 0t76 0t76 0M300 510q30 30 60 0M400 510q30 30 60 0', '#3f6ca8', 7) +
    o(400, 452, 15, '#3f6ca8') +
    d('M262 352q40-84 138-84t138 84q-138 30-276 0z', '#fbfcfc') +
    s('M310 322q90-50 180 0', '#3f6ca8', 6) +
    r(366, 244, 68, 26, '#fbfcfc', 8),
  // The second number of a pair is only tested for its sign to choose the colour of the cup.
  // Nothing is mirrored by it, as the cup's outline is symmetrical about x.
  cup: () =>
    floor(220, 610) +
    [
      [290, 1],
      [510, -1],
    ]
      .map(
        ([x, side]) =>
          d(`M${x! - 96} 400h192q-4 140-52 204h-88q-48-64-52-204z`, side! > 0 ? '#a87a58' : '#8b6a52') +
          e(x!, 400, 96, 22, '#6e4f3a') +
          e(x!, 404, 78, 15, '#c98c3f') +
          d(`M${x! - 80} 450q40 50 70 0t60 10l-8 60q-60-30-112 0z`, '#d8c3a4', ' opacity=".5"'),
      )
      .join(''),
  // The tea is painted over the glass, not under it, so the glass does not dull its colour. The
  // ellipse for the surface spans 272 to 534, exactly the upper edge of the tea.
  pitcher: () =>
    floor(160, 640) +
    d(
      'M270 270l-36-36h300q-6 60-2 110q20 180 4 250q-10 46-54 46H322q-44 0-54-46q-20-110 2-250z',
      '#dfe9ea',
      ' opacity=".85"',
    ) +
    d(
      'M272 420q130 26 262 0q14 100 0 170q-10 34-48 34H318q-34 0-44-34q-14-70-2-170z',
      '#d99a3d',
      ' opacity=".9"',
    ) +
    e(403, 420, 131, 14, '#eab765') +
    s('M540 330q110 0 100 110q-6 90-98 100', '#cddadb', 20) +
    r(296, 280, 14, 290, '#ffffff', 7, ' opacity=".7"'),
  // The handle is a thick line whose ends, at x 548 and 540, lie under the body's right edge at
  // 558. A name containing 句读 puts a large comma on the mug, and any other name the character 书.
  mug: (t, name) =>
    floor(180, 630) +
    s('M548 350q110-10 104 96q-6 90-112 90', t.main, 34) +
    d('M238 280h320v270q0 76-76 76H314q-76 0-76-76z', t.main) +
    e(398, 280, 160, 28, t.dark) +
    e(398, 286, 142, 20, '#6b432a') +
    line(name.includes('句读') ? '，' : '书', 426, 520, {
      size: 230,
      fill: t.ground,
      weight: 900,
      anchor: 'middle',
    }),
  // The label takes the part of the name before the first space, cut to four characters, so a name
  // without a space shows its first four. The cut keeps the column clear of the leaf lower on the
  // slip. An empty name leaves the column empty.
  tea: (t, name) =>
    floor(150, 670) +
    r(270, 230, 260, 436, t.main, 18) +
    r(270, 230, 48, 436, '#ffffff', 18, ' opacity=".14"') +
    r(262, 170, 276, 84, t.dark, 14) +
    r(316, 320, 168, 260, paper, 4) +
    columns([name.split(' ')[0]!.slice(0, 4)], 430, 342, { size: 50, fill: '#2b2622', weight: 700 }) +
    d('M350 556q50-50 100 0q-50 30-100 0', t.accent),
  // The sticks end at y 560 and the holder, painted afterwards, begins at 540, so their lower 20
  // units seem to stand inside it. Only the first stick has an ember and smoke, which are placed
  // at its tip by fixed numbers and would not follow a change to the formula.
  incense: (t) =>
    floor(220, 600) +
    s('M300 250q-40-50 0-100t0-90', '#b8b2a8', 9, ' opacity=".6"') +
    [0, 1, 2].map((i) => s(`M${300 + i * 56} ${260 + i * 26}L${330 + i * 52} 560`, '#8a5a3a', 9)).join('') +
    o(300, 258, 7, '#e2653c') +
    r(210, 540, 380, 56, t.main, 10) +
    r(210, 540, 380, 16, t.light, 8) +
    line('书房', 400, 584, { size: 26, fill: t.ground, anchor: 'middle', gap: 0.5 }),
  // All the ribs start from (400, 440), and the stick is painted over that point. Ember and smoke
  // are set by hand above its upper end at y 210.
  censer: () =>
    floor(210, 600) +
    d('M190 520q60-90 210-90t210 90q-60 70-210 70T190 520z', brass.main) +
    s(
      'M400 440q-60 40-70 140M400 440q60 40 70 140M400 440q-130 20-190 84M400 440q130 20 190 84M400 440v148',
      brass.dark,
      5,
    ) +
    s('M400 470V210', '#8a5a3a', 9) +
    o(400, 210, 8, '#e2653c') +
    s('M400 190q-30-40 0-80t-6-70', '#b8b2a8', 8, ' opacity=".6"'),
  // The wax begins at y 340, where the ellipse of the same width gives it a round surface. The
  // flame ends at 296, just above the wick's top at 298, and its bright core has to come after the
  // outer flame to be seen.
  candle: (t) =>
    floor(170, 650) +
    r(248, 300, 304, 346, '#f2ede4', 26) +
    r(264, 340, 272, 290, mix(t.main, '#ffffff', 0.55), 18) +
    e(400, 340, 136, 18, mix(t.main, '#ffffff', 0.7)) +
    r(316, 420, 168, 130, paper, 4) +
    line('旧书店', 400, 494, { size: 38, fill: '#2b2622', anchor: 'middle', weight: 700 }) +
    s('M400 338v-40', '#3a3a3a', 6) +
    d('M400 180q44 62 0 116q-44-54 0-116z', '#f0a63c') +
    d('M400 230q20 34 0 62q-20-28 0-62z', '#fff0b8'),
  // The layers are stacked from the bottom up. Each is 96 higher than the last but 100 tall, so it
  // overlaps by 4, and it is 16 narrower but shifted by 8, so it stays centred: i = 2 runs from x
  // 206 to 594. The stripes take the colour the layer itself does not use. The fringe hangs from
  // the bottom layer only, whose edge is at y 620.
  blanket: (t) =>
    floor(240, 610) +
    [0, 1, 2]
      .map(
        (i) =>
          r(190 + i * 8, 520 - i * 96, 420 - i * 16, 100, i % 2 ? t.light : t.main, 34) +
          s(
            `M${250 + i * 8} ${524 - i * 96}v92M${340 + i * 4} ${524 - i * 96}v92M${440} ${524 - i * 96}v92M${530 - i * 6} ${524 - i * 96}v92M${206 + i * 8} ${568 - i * 96}h${388 - i * 16}`,
            i % 2 ? t.main : t.light,
            10,
            ' opacity=".55"',
          ),
      )
      .join('') +
    s('M220 620v22M250 622v22M280 622v22M520 622v22M550 622v22M580 620v22', t.main, 6),
  // The vase comes last, so the branch, which starts at y 330, vanishes into a neck that opens at
  // 320. Each flower has five petals a fifth of a turn apart, 17 units from its centre, and the
  // pale middle is added after them to cover their inner edges.
  vase: (t) =>
    floor(120, 670) +
    s('M400 330Q380 200 440 90M404 260q40-30 70-34', '#5a6b50', 8) +
    [
      [446, 96],
      [478, 224],
      [404, 168],
    ]
      .map(
        ([x, y]) =>
          [0, 1, 2, 3, 4]
            .map((i) =>
              o(
                Math.round(x! + Math.sin(i * 1.2566) * 17),
                Math.round(y! - Math.cos(i * 1.2566) * 17),
                14,
                t.accent,
              ),
            )
            .join('') + o(x!, y!, 7, '#fff4d6'),
      )
      .join('') +
    d('M366 320h68q-4 70 50 130q60 120-20 214H336q-80-94-20-214q54-60 50-130z', t.main) +
    d('M372 330q0 70-44 130q-44 90-6 160q-60-80 0-170q48-60 50-120z', '#ffffff', ' opacity=".3"'),
  // The paper leaves 32 units of wood visible on all four sides. The verse is split by hand into
  // two columns, and the small square stands for a seal below them.
  frame: (t) =>
    floor(180, 670) +
    r(230, 170, 340, 490, wood.main, 6) +
    r(230, 170, 340, 16, wood.light, 6) +
    r(262, 202, 276, 426, paper) +
    columns(['人生若只', '如初见'], 470, 290, { size: 50, fill: '#2b2622', font: kai, gap: 0.3 }, 1.7) +
    r(288, 560, 30, 30, t.accent, 4),
  // The only entry here that reads both words of the name, the first for the large line and the
  // second for the flower and its picture.
  card: (t, name) => {
    // Words after the second are dropped. A name of one word leaves the flower empty, which prints
    // an empty second line.
    const [kind = '', flower = ''] = name.split(' ');
    // Other flowers, and an empty one, are not in this small table and give undefined, which the
    // drawing below turns into the branch scene.
    const scene = { 兰: 'lotus', 竹: 'bamboo' }[flower] as keyof typeof scenes | undefined;
    // The ground is the main colour because the card's face has it too, so the scene blends into
    // the card without a visible border.
    const colours = { ground: t.main, ink: t.dark, accent: t.accent, soft: t.light };
    // The scene fills the card's right part up to its edge at x 654, and a nested svg cuts only
    // along straight sides. The clip path with its corner radius of 24 is what keeps the scene
    // inside the rounded corners. Its id has to be unique in the document that receives the
    // markup.
    return turn(
      -7,
      r(150, 260, 510, 310, '#3b2a1a', 26, ' opacity=".14"') +
        `<clipPath id="k"><rect x="144" y="246" width="510" height="310" rx="24"/></clipPath><g clip-path="url(#k)">${r(144, 246, 510, 310, t.main)}<svg x="350" y="246" width="304" height="310">${scenes[scene ?? 'branch'](304, 310, colours, () => 0.5)}</svg></g>` +
        line(kind, 184, 326, { size: 44, fill: t.ground, weight: 700, gap: 0.04 }) +
        line(flower, 184, 376, { size: 28, fill: t.ground, opacity: 0.85 }) +
        line('Norvel书店', 184, 518, { size: 26, fill: t.ground, opacity: 0.9 }),
    );
  },
};
