/*
 * Builds the shop's smaller pictures as SVG markup, from category tiles and icons to avatars, book
 * pages and shoppers' photos. The results are fragments without an outer svg element, so whoever
 * uses them must supply a canvas of the matching size. Catalogue items go through goodsPicture or
 * bareCover, and a nested svg with its own view box scales that drawing into place. Variation
 * comes from stableRandom, keyed by an id and a purpose string, so rewording a purpose changes
 * pictures that already exist. SVG paints in document order, so the order in which strings are
 * joined decides what covers what.
 */
import { lookUp } from '../core/lists';
import { stableRandom, itemsOf, type Item, type Shop } from '../catalogue';
import { bareCover, coverStyle } from './books';
import { columns, line, lines, mix, p, pieces, sans, serif } from './draw';
import { goodsPicture } from './goods';
import { palette } from './palettes';
import { scenes } from './scenes';

/** A category's picture shows its best seller. */
export function categoryPicture(id: number): string | undefined {
  // The sort works on a copy, so the list from itemsOf keeps its order. Items with equal sales
  // stay in that order, and the first of them wins. An empty category leaves nothing to draw and
  // gives undefined.
  const [best] = itemsOf(id).toSorted((a, b) => b.sales - a.sales);
  if (!best) return undefined;
  if (best.type !== 2) {
    // The drawing is overridden on a copy, because changing the item itself would alter it for
    // other users of the catalogue.
    const whole = best.courseType ? { ...best, drawing: 'lamp' } : best;
    // The view box starts at 70 and spans 660 units, which trims the drawing's margin and scales
    // the rest by 280/660, about 0.42. The clip path rounds the corners, which a nested svg can't
    // do by itself.
    return `<clipPath id="c"><rect width="280" height="280" rx="40"/></clipPath><g clip-path="url(#c)"><svg width="280" height="280" viewBox="70 70 660 660">${goodsPicture(whole)}</svg></g>`;
  }
  // The cover keeps its 600 by 840 proportions at 146 by 204, a scale of about 0.243. Its shadow
  // is the same size, moved 8 right and 8 down, and is painted first so that the cover hides most
  // of it.
  const { colours } = coverStyle(best);
  return (
    `<rect width="280" height="280" rx="40" fill="${mix(colours.ground, '#f6f2ea', 0.78)}"/>` +
    `<rect x="78" y="38" width="146" height="204" rx="4" fill="#3b2a1a" opacity=".2"/>` +
    `<svg x="70" y="30" width="146" height="204" viewBox="0 0 600 840">${bareCover(best)}</svg>`
  );
}

/** Glyphs of the round buttons on the home page, in a box of 48. */
const glyphs: Record<string, string> = {
  all: 'M13 13h9v9h-9zM26 13h9v9h-9zM13 26h9v9h-9zM26 26h9v9h-9z',
  ebook: 'M15 10h18v28H15zM20 17h8M20 22h8M20 27h5',
  listen: 'M12 29v-5a12 12 0 0 1 24 0v5M12 27h5v9h-5zM31 27h5v9h-5z',
  rank: 'M16 11h16v9a8 8 0 0 1-16 0zM16 14h-5q0 7 6 8M32 14h5q0 7-6 8M24 28v5M17 37h14M19 33h10v4H19z',
  goods: 'M12 20h21v9a8 8 0 0 1-8 8h-5a8 8 0 0 1-8-8zM33 22h3a4 4 0 0 1 0 9h-3M18 10v5M24 10v5',
  coupon: 'M10 16h28v5a3 3 0 0 0 0 6v5H10v-5a3 3 0 0 0 0-6zM28 16v16',
  member: 'M11 17l7 6l6-10l6 10l7-6l-3 16H14zM15 37h18',
  coin: 'M24 11a13 13 0 1 1-.1 0zM20 20h8v8h-8z',
  parcel: 'M12 17l12-6l12 6v14l-12 6l-12-6zM12 17l12 6l12-6M24 23v14',
  card: 'M10 15h28v19H10zM10 21h28M15 29h8',
  home: 'M12 37V12h6v25M18 37V16h6v21M24 37V12h6v25M30 37l-1-21l5-1l2 22zM10 37h28',
  kids: 'M24 10a9 10 0 1 1-.1 0zM22 30h4M24 31q-3 4 0 8',
  refund: 'M19 12l-7 7l7 7M12 19h16a8 8 0 0 1 0 16H18',
  talk: 'M11 13h26v18H24l-7 6v-6h-6zM17 20h14M17 25h9',
};
/**
 * Needs an entry for each key of the glyphs. Only the glyph is looked up before drawing, so a
 * glyph without a colour would pass the type check and fail in the picture.
 */
const glyphColours: Record<string, string> = {
  all: '#d9574a',
  ebook: '#3f7d95',
  listen: '#d98a3a',
  rank: '#c9484b',
  goods: '#5b8c6a',
  coupon: '#e0a02f',
  member: '#6a78b8',
  coin: '#d98a3a',
  parcel: '#b5523f',
  card: '#b5523f',
  home: '#7b6a55',
  kids: '#d97a9a',
  refund: '#6a78b8',
  talk: '#4a9c98',
};

/**
 * An unknown name ends at the lookup and yields no markup. The glyph's box of 48 grows by 3.3 to
 * 158.4, which leaves 33.6 of the 192 canvas, hence the offset of 16.8 on each side.
 */
export const iconPicture = (name: string): string | undefined =>
  lookUp(glyphs, name) &&
  `<linearGradient id="i" x2="0" y2="1"><stop stop-color="${mix(glyphColours[name]!, '#ffffff', 0.22)}"/><stop offset="1" stop-color="${glyphColours[name]}"/></linearGradient><rect width="192" height="192" rx="64" fill="url(#i)"/><path transform="translate(16.8 16.8) scale(3.3)" d="${glyphs[name]}" fill="none" stroke="#fff" stroke-width="2.6" stroke-linejoin="round" stroke-linecap="round"/>`;

/** A section's title as a picture, at four times its display size of 67 by 16. */
export const titlePicture = (title: string): string =>
  line(title, 0, 56, { size: Math.min(64, 268 / title.length), fill: '#363433', font: sans, weight: 700 });

/** A publisher's logo: the first character of its name on its colour. */
export function shopPicture(shop: Shop): string {
  // Ids are expected to start at 1: shop 1 gets 'brick', shop 16 gets 'mist' and shop 17 starts
  // again at 'brick'. The divisor must equal the length of the list, and reordering the list
  // recolours existing logos.
  const c = palette(
    [
      'brick',
      'soot',
      'plum',
      'sea',
      'wine',
      'indigo',
      'mustard',
      'bamboo',
      'sky',
      'pine',
      'night',
      'moon',
      'clay',
      'jade',
      'autumn',
      'mist',
    ][(shop.id - 1) % 16]!,
  );
  return `<rect width="200" height="200" rx="36" fill="${c.ground}"/><rect x="16" y="16" width="168" height="168" rx="24" fill="none" stroke="${c.accent}" stroke-width="4"/>${line(shop.name.startsWith('Norvel') ? '书' : shop.name.slice(0, 1), 100, 137, { size: 104, fill: c.ink, weight: 700, anchor: 'middle' })}`;
}

/**
 * Built once when the module loads, since nothing in it varies. Two characters of size 44 take 88
 * of the red box's 112, so the text starts 12 inside it, at 116.
 */
export const newsPicture =
  line('书店', 0, 45, { size: 48, fill: '#363433', weight: 700 }) +
  `<rect x="104" y="3" width="112" height="50" rx="10" fill="#c62f2e"/>` +
  line('快报', 116, 45, { size: 44, fill: '#fff', weight: 700 });

/** A user's avatar; the same number always gives the same face. */
export function avatarPicture(number: number): string {
  // Scales a draw to an index, so a draw of 0.5 on six colours picks index 3. Draws must stay
  // below 1 to remain inside the list. Each purpose has its own draw, which keeps skin, hair and
  // coat independent, but adding or removing a colour can change existing avatars.
  const pick = <T>(list: T[], purpose: string) =>
    list[Math.floor(stableRandom(number, purpose) * list.length)]!;
  const ground = pick(['#cfe0da', '#f1d9b5', '#dcd6ea', '#f0c9bd', '#c9dcea', '#e4e2c4'], 'ground');
  const skin = pick(['#f6d7bd', '#eec4a1', '#f9e0cb', '#e0ad86'], 'skin');
  const hair = pick(['#2b2622', '#4a3327', '#1f2a3a', '#6b4a35', '#8c8f94'], 'hair');
  const coat = pick(['#c62f2e', '#2f5d6b', '#e0a02f', '#4b5a8c', '#5b8c6a', '#7b4f6a'], 'coat');
  // One index from 0 to 3 selects both the back and the front of the hair, so the two lists must
  // stay equally long and in matching order.
  const style = Math.floor(stableRandom(number, 'style') * 4);
  const glasses = stableRandom(number, 'glasses') < 0.4;
  // Hair that falls behind the head. Styles 0 and 2 have none, and their empty string makes the
  // path drop out of the markup below.
  const back = [
    '',
    p`M52 104q-6 62 10 74h76q16-12 10-74z`,
    '',
    p`M48 96q-14 40 4 60q10 6 20-4h56q10 10 20 4q18-20 4-60z`,
  ][style]!;
  const front = [
    'M54 96q-6-52 46-54q52 2 46 54q-8-26-30-30q-34 14-62 30z',
    'M54 100q-6-56 46-58q52 2 46 58q-6-28-46-36q-40 8-46 36z',
    'M56 84q0-42 44-42q46 0 44 42q-20-16-44-16t-44 16z',
    'M52 98q-4-56 48-56t48 56q-14-6-20-30q-30 20-76 30z',
  ][style]!;
  // Painted from back to front: ground, back hair, coat, neck, face, front hair, eyes and mouth,
  // then glasses. Moving the back hair later would cover the face.
  return (
    `<rect width="200" height="200" fill="${ground}"/>` +
    (back && `<path d="${back}" fill="${hair}"/>`) +
    `<path d="M30 200q4-48 52-52h36q48 4 52 52z" fill="${coat}"/><path d="M84 132h32v22q-16 14-32 0z" fill="${mix(skin, '#000000', 0.1)}"/><ellipse cx="100" cy="100" rx="42" ry="46" fill="${skin}"/><path d="${front}" fill="${hair}"/>` +
    `<circle cx="84" cy="102" r="4" fill="#2b2622"/><circle cx="116" cy="102" r="4" fill="#2b2622"/><path d="M90 122q10 8 20 0" fill="none" stroke="#b0604a" stroke-width="3.5" stroke-linecap="round"/>` +
    (glasses
      ? `<g fill="none" stroke="#3a3a3a" stroke-width="3"><circle cx="83" cy="102" r="13"/><circle cx="117" cy="102" r="13"/><path d="M96 102h8"/></g>`
      : '')
  );
}

/** Pages of a book for its long description: 1 the opening, 2 the contents, 3 a plate. */
export function spreadPicture(item: Item, number: number): string {
  const { colours, scene } = coverStyle(item);
  const paper = '#fbf6ea';
  // The sheet runs from 48 to 698 across, so its middle is 373, the x of the centred text on these
  // pages.
  const page = `<rect width="750" height="900" fill="${mix(colours.ground, '#efe9dd', 0.75)}"/><rect x="56" y="50" width="650" height="810" fill="#3b2a1a" opacity=".12"/><rect x="48" y="40" width="650" height="810" fill="${paper}"/>`;
  const ink = '#2b2622';
  if (number === 1) {
    // The lookbehind splits after the closing mark without consuming it, so each sentence keeps
    // its own punctuation.
    const sentences = item.description.split(/(?<=[。？！])/);
    // Sentences are cut separately, so each one starts on a new row. Only the first eleven rows
    // are drawn, and the rest of a long description is left out.
    const rows = sentences.flatMap((sentence) => pieces(sentence, 17));
    return (
      page +
      line(item.name, 373, 170, { size: 44, fill: ink, weight: 700, anchor: 'middle' }) +
      `<rect x="343" y="204" width="60" height="4" fill="#c62f2e"/>` +
      lines(rows.slice(0, 11), 104, 290, 1.75, { size: 30, fill: ink })
    );
  }
  // A book without contents falls through to the plate, so page 2 still shows something.
  if (number === 2 && item.contents.length) {
    // At most twelve entries are shown. One of more than 16 characters is cut to 15 plus an
    // ellipsis, so no row exceeds 16.
    const rows = item.contents.slice(0, 12);
    return (
      page +
      columns(['目录'], 640, 110, { size: 56, fill: ink, weight: 700, gap: 0.3 }) +
      lines(
        rows.map((row) => (row.length > 16 ? `${row.slice(0, 15)}…` : row)),
        100,
        150,
        2.05,
        { size: 28, fill: ink },
      ) +
      `<path d="M540 100v690" stroke="#c62f2e" stroke-width="2"/>`
    );
  }
  // Numbers the scene's successive draws: page 3 uses 'plate 300', 'plate 301' and so on. Starting
  // afresh in each call makes the plate repeatable, and the factor of 100 keeps the draws of
  // different pages apart as long as a scene takes no more than a hundred.
  let turn = number * 100;
  const view = { ...colours, ground: mix(colours.ground, paper, 0.55), ink: '#2f3a40' };
  const plate = scenes[scene](554, 620, view, () => stableRandom(item.id, `plate ${turn++}`));
  // The caption drops everything from the first full-width bracket in the name, so 茶经（全译本） is
  // captioned as 茶经.
  return (
    page +
    `<rect x="96" y="88" width="554" height="620" fill="${view.ground}"/><svg x="96" y="88" width="554" height="620">${plate}</svg>` +
    line(`${item.name.replace(/（.*/, '')}  插图`, 373, 780, {
      size: 26,
      fill: ink,
      anchor: 'middle',
      opacity: 0.75,
      font: serif,
    })
  );
}

/** A shopper's photo for reviews and posts: the item on a table. */
export function photoPicture(item: Item, number: number): string {
  const c = palette(['autumn', 'jade', 'rice', 'mist', 'bamboo', 'lotus'][number % 6]!);
  // Tilts the item by -13 to 13 degrees; a draw of 0.75 gives 6.5, rounded to 7.
  const angle = Math.round((stableRandom(item.id, `photo${number}`) - 0.5) * 26);
  const table = mix(c.ground, '#a87b54', 0.5);
  const thing =
    item.type === 2 || item.type === 3
      ? `<rect x="196" y="136" width="370" height="518" fill="#000" opacity=".25"/><svg x="180" y="116" width="370" height="518" viewBox="0 0 600 840">${bareCover(item)}</svg>`
      : `<rect x="150" y="150" width="440" height="440" rx="8" fill="#000" opacity=".2"/><svg x="140" y="136" width="440" height="440" viewBox="90 90 620 620">${goodsPicture(item)}</svg>`;
  // Zoom and props vary with the number, so that an item's photos all differ.
  const zoom = [1, 1.7, 0.72, 1.25, 2.3][(number + 3) % 5]!;
  const shift = Math.round((stableRandom(item.id, `shift${number}`) - 0.5) * 140);
  // The surface repeats every 3 numbers, the prop every 4 and the zoom every 5, so a combination
  // returns only after 60. Photo 1, for example, takes surface 2, prop 3 and zoom 2.3.
  const surface = [
    `<rect width="750" height="750" fill="${table}"/><path d="M0 180H750M0 400H750M0 620H750" stroke="#000" stroke-opacity=".1" stroke-width="4"/>`,
    `<rect width="750" height="750" fill="#e9e4da"/><path d="M0 125H750M0 375H750M0 625H750M125 0V750M375 0V750M625 0V750" stroke="${table}" stroke-opacity=".35" stroke-width="90"/>`,
    `<rect width="750" height="750" fill="${mix(c.ground, '#2f3a40', 0.75)}"/>`,
  ][(number + 1) % 3]!;
  const beside = [
    '<circle cx="650" cy="640" r="96" fill="#fff" stroke="#ddd" stroke-width="6"/><circle cx="650" cy="640" r="76" fill="#8a5636"/>',
    '',
    '<path d="M60 300L130 700" stroke="#d9a441" stroke-width="22"/><path d="M49 302L52 254L71 298z" fill="#3a3028"/>',
    '<path d="M0 0Q190 10 200 170Q30 170 0 0M0 120Q110 200 70 330Q-20 260 0 120" fill="#4f7a4a"/>',
  ][(number + 2) % 4]!;
  // Transforms apply from right to left: the canvas centre moves to the origin, the item is scaled
  // and turned there, then put back with its shift. Without the first step it would swing around
  // the corner. Larger zooms sit lower: 2.3 adds 143 to the y of 375, while 0.72 takes off about
  // 31.
  const place = `translate(${375 + shift} ${375 + (zoom - 1) * 110}) rotate(${angle}) scale(${zoom}) translate(-375 -375)`;
  // The band of light lies over the surface but under the prop and the item, because it is painted
  // before them.
  return `${surface}<path d="M420 0L750 0V330L250 750H0V420z" fill="#fff" opacity=".16"/>${beside}<g transform="${place}">${thing}</g>`;
}
