/*
 * Composes book covers as SVG fragments on a page of 600 by 840, with one function for each
 * design. A design typically splits the title into short pieces, works out the largest letter size
 * that fits, and then joins background, scene, title and author in painting order. The helpers at
 * the top do the splitting, measuring and author wording, and the table at the end makes the
 * designs available by name. Nothing is kept between calls. Chance comes only from the book's
 * random function, so a generator that repeats its numbers repeats the cover as long as the order
 * of the calls stays the same.
 */
import { columns, isDark, kai, line, lines, mix, p, pieces, sans, seal } from './draw';
import { scenes, type Palette, type SceneName } from './scenes';

/**
 * Many designs also use plain numbers that assume this size, such as 300 for the middle, so
 * changing the page size here does not rescale them.
 */
export const pageWidth = 600;
export const pageHeight = 840;

interface Book {
  /** The title in parts: one for each work in the volume. */
  title: string[];
  /** "郁达夫小说选", "全二册": smaller than the title. */
  subtitle: string;
  /**
   * Names separated by spaces, possibly followed by a role such as 编 or 注.
   */
  author: string;
  publisher: string;
  /**
   * Designs compare these colours as strings, to notice when the accent would vanish against
   * another colour.
   */
  colours: Palette;
  scene: SceneName;
  /**
   * Expected to return a number from 0 up to but not including 1, as Math.random does: the choices
   * made with Math.floor count on never reaching the upper end.
   */
  random: () => number;
}

type Layout = (book: Book) => string;

const [W, H] = [pageWidth, pageHeight];
/**
 * The extra text needs a leading space, because it follows the last attribute directly.
 */
const rect = (x: number, y: number, w: number, h: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}"${more}/>`;
/**
 * A stroke is centred on its edge, so half of its width lies outside the inset: an inset of 34
 * with a width of 5 begins at 31.5.
 */
const frame = (inset: number, colour: string, width: number) =>
  rect(inset, inset, W - inset * 2, H - inset * 2, 'none', ` stroke="${colour}" stroke-width="${width}"`);
const ground = ({ colours }: Book) => rect(0, 0, W, H, colours.ground);
/**
 * Places a scene in a nested svg, which also cuts off what exceeds the given size. The scene
 * receives the book's own random function, so the numbers it takes are gone for calls made after
 * it.
 */
const scene = ({ scene: name, colours, random }: Book, x: number, y: number, w: number, h: number) =>
  `<svg x="${x}" y="${y}" width="${w}" height="${h}">${scenes[name](w, h, colours, random)}</svg>`;

/**
 * Splits each work's title separately, so two works never share a piece.
 */
const fit = (parts: string[], maxLength: number) => parts.flatMap((part) => pieces(part, maxLength));
/** The largest font size at which all columns fit. */
const columnSize = (texts: string[], height: number, width: number, largest: number) => {
  // Needs at least one text, as the maximum of an empty list is minus infinity.
  const longest = Math.max(...texts.map((text) => text.length));
  // The height allows 1.1 of the size per letter and the width 1.35 per further column. Two
  // columns of four letters in 470 by 150 give 106.8 by height and 63.8 by width, so 63.8 is used.
  // Designs that place columns repeat the factor 1.35, and it should stay the same in both places.
  return Math.min(largest, height / (longest * 1.1), width / (1 + (texts.length - 1) * 1.35));
};
/**
 * Counts a letter as wide as it is high, which suits Chinese characters. Eight letters in 430 give
 * 53.75. Extra gaps between letters are not counted, so the width passed in has to leave room for
 * them.
 */
const lineSize = (texts: string[], width: number, largest: number) =>
  Math.min(largest, width / Math.max(...texts.map((text) => text.length)));
/** The author line: "曹雪芹 著", or only the first name if there are many. */
const by = (author: string) => {
  // Drops role words but never the first entry, so the list keeps a name even if it looks like a
  // role.
  const names = author.split(' ').filter((name, i) => !i || !/^(编|注|校录)$/.test(name));
  // Reached with one or two names and a role that was dropped: "A 编" already says what the person
  // did and is returned whole, without a second role.
  if (names.length < 3 && names.length < author.split(' ').length) return author;
  // Three or more names are cut to the first: "A B C 编" becomes "A 等", losing the role as well.
  const all = names.length > 2 ? `${names[0]} 等` : names.join(' ');
  // Adds the word for author unless the text already ends in a role or 等, so "A B" becomes "A B 著"
  // while "A 等" stays as it is.
  return /等$|编$|注$|校录$/.test(all) ? all : `${all} 著`;
};
/**
 * Removes everything up to the last middle dot, so a transliterated name "A·B" gives "B", and then
 * takes the first character for the seal.
 */
const surname = (author: string) => author.replace(/^.*·/, '').slice(0, 1);
const printer = (name: string) => name;

/** 题签: cloth boards with a pasted paper slip, as thread-bound books have it. */
const slip: Layout = (book) => {
  const { colours: c, title } = book;
  // The pattern and the author line are lighter than the cloth, so a pale ground is replaced by
  // the ink colour.
  const cloth = isDark(c.ground) ? c.ground : c.ink;
  const texts = fit(title, 8);
  const size = columnSize(texts, 470, 150, 92);
  // The width of the title's columns plus 26 on either side, so the slip grows with the number of
  // columns.
  const width = size * (1 + (texts.length - 1) * 1.35) + 52;
  const paper = '#f6efe0';
  const step = 75;
  let weave = '';
  // Rows are half a step apart, and every second one starts half a step further left, which makes
  // the arcs overlap like scales. The row number is found by division, which works because 37.5 is
  // stored exactly, so the remainder is precisely 0 or 1. The columns run past the page's width so
  // that the shifted rows reach the right edge.
  for (let y = 0; y <= H; y += step / 2)
    for (let x = (y / (step / 2)) % 2 ? -step / 2 : 0; x < W + step; x += step)
      weave += p`M${x - 30} ${y}a30 30 0 0 1 60 0M${x - 17} ${y}a17 17 0 0 1 34 0`;
  // The seal normally has the accent colour, and takes a fixed red when the accent is the same as
  // the cloth it would be stamped on.
  return (
    rect(0, 0, W, H, cloth) +
    `<path d="${weave}" fill="none" stroke="${mix(cloth, '#ffffff', 0.13)}" stroke-width="2"/>` +
    rect(64, 60, width, 560, paper) +
    rect(74, 70, width - 20, 540, 'none', ` stroke="#3a3028" stroke-width="2.5"`) +
    columns(texts, 64 + width - 26, 98, { size, fill: '#26211d', weight: 700 }, 1.35) +
    columns([by(book.author)], W - 66, 470, { size: 27, fill: mix(cloth, '#ffffff', 0.75), gap: 0.18 }) +
    seal(surname(book.author), W - 96, 740, 34, c.accent === cloth ? '#b83a2c' : c.accent, paper)
  );
};

/** A landscape at the bottom, with the title in the sky. */
const landscape: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 5);
  const size = columnSize(texts, 322, 270, 100);
  // Left of the title with a gap of 34: four letters in one column have a size of 73.2, which puts
  // the author line at 422.8. The seal hangs below it and moves down by 33 for each character of
  // that line.
  const after = W - 70 - size * (1 + (texts.length - 1) * 1.35) - 34;
  return (
    ground(book) +
    scene(book, 0, 400, W, 440) +
    columns(texts, W - 70, 72, { size, fill: c.ink, weight: 700 }, 1.35) +
    columns([by(book.author)], after, 78, { size: 27, fill: c.ink, gap: 0.2 }) +
    seal(surname(book.author), after - 31, 96 + by(book.author).length * 33, 34, c.accent, c.ground)
  );
};

/** A round garden window with a view. */
const moonGate: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 8);
  const size = lineSize(texts, 430, 74);
  // A copy of the book with a lighter or softer ground, so the view stands out from the page
  // around it. The book passed in is left unchanged.
  const view = {
    ...book,
    colours: { ...c, ground: mix(c.ground, isDark(c.ground) ? '#ffffff' : c.soft, 0.22) },
  };
  // Further lines move the start up by 14 each, so three begin at 582, which leaves more room
  // before the author at 770.
  const top = 610 - (texts.length - 1) * 14;
  // The square from 86 to 514 exactly encloses the clipping circle of radius 214, and the ring of
  // 226 leaves a margin of 12 around it. The clip id must be unique in the document that holds the
  // cover, and the arched window uses the same id for another shape.
  return (
    ground(book) +
    `<clipPath id="g"><circle cx="300" cy="300" r="214"/></clipPath><g clip-path="url(#g)">${rect(86, 86, 428, 428, view.colours.ground)}${scene(view, 86, 86, 428, 428)}</g>` +
    `<circle cx="300" cy="300" r="226" fill="none" stroke="${c.ink}" stroke-width="3"/>` +
    lines(texts, W / 2, top, 1.25, { size, fill: c.ink, weight: 700, gap: 0.14, anchor: 'middle' }) +
    line(by(book.author), W / 2, 770, { size: 25, fill: c.ink, gap: 0.2, anchor: 'middle', opacity: 0.8 })
  );
};

/** A very large title above a woodcut strip, in the style of the 1930s. */
const poster: Layout = (book) => {
  const { colours: c, title } = book;
  // Pieces beyond the fourth are left out.
  const texts = fit(title, 4).slice(0, 4);
  // Limited by height as well as width, unlike the common line size. Two pieces, the longer with
  // four letters, give the smallest of 230, 125 and 235, so 125.
  const size = Math.min(230, 500 / Math.max(...texts.map((text) => text.length)), 470 / texts.length);
  // The scene fills only 190 of the lower 280 units, because the bar with author and subtitle
  // covers the page from 750 down.
  return (
    rect(0, 0, W, H, c.accent) +
    rect(0, 560, W, 280, c.ground) +
    scene(book, 0, 560, W, 190) +
    lines(texts, 48, 70 + size * 0.86, 1.04, {
      size,
      fill: isDark(c.accent) ? '#fbf4e6' : '#231f1c',
      font: sans,
      weight: 900,
    }) +
    rect(0, 750, W, 90, isDark(c.ground) ? c.ground : c.ink) +
    line(by(book.author), 48, 806, { size: 28, fill: isDark(c.ground) ? c.ink : c.ground, gap: 0.16 }) +
    line(book.subtitle, W - 48, 806, {
      size: 22,
      fill: isDark(c.ground) ? c.ink : c.ground,
      anchor: 'end',
      opacity: 0.8,
    })
  );
};

/** A scene in an arched window, for translated novels. */
const arch: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 8);
  const size = lineSize(texts, 460, 66);
  const inner = mix(c.ground, isDark(c.ground) ? '#ffffff' : c.soft, 0.28);
  // The bottom of the title block, from which everything below is placed: the author 34 under it
  // and the window 78 under it. One line of size 66 puts this at 176.5 and the window at 254.5,
  // and each further line makes the window shorter.
  const head = 96 + texts.length * size * 1.22;
  const top = head + 78;
  const r = 170;
  // The window has straight sides up to top + 170 and closes with a half circle. The outline is 12
  // wider on each side but keeps the same centre, so its distance from the window is equal all
  // round. The scene gets the window's own colour as its ground.
  return (
    ground(book) +
    lines(texts, W / 2, 96 + size * 0.7, 1.22, {
      size,
      fill: c.ink,
      weight: 700,
      gap: 0.06,
      anchor: 'middle',
    }) +
    line(book.author, W / 2, head + 34, {
      size: 24,
      fill: c.ink,
      gap: 0.1,
      anchor: 'middle',
      opacity: 0.85,
    }) +
    `<clipPath id="g"><path d="M${300 - r} ${H}V${top + r}a${r} ${r} 0 0 1 ${r * 2} 0V${H}Z"/></clipPath><g clip-path="url(#g)">${rect(300 - r, top, r * 2, H, inner)}${scene({ ...book, colours: { ...c, ground: inner } }, 300 - r, top, r * 2, H - top)}</g>` +
    `<path d="M${288 - r} ${H}V${top + r}a${r + 12} ${r + 12} 0 0 1 ${r * 2 + 24} 0V${H}" fill="none" stroke="${c.ink}" stroke-width="3"/>`
  );
};

/** A plain modern layout: rules, a column of text and one picture. */
const grid: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 6);
  const size = lineSize(texts, 470, 84);
  const foot = 118 + texts.length * size * 1.16;
  // The picture starts 40 under the title but never above 330. One line of size 84 ends at 215, so
  // 330 applies, while three lines of six letters move it to about 431. Its lower edge stays at
  // 690 in any case, 40 above the rule.
  const top = Math.max(foot + 40, 330);
  return (
    ground(book) +
    rect(56, 56, 488, 4, c.ink) +
    lines(texts, 54, 92 + size * 0.86, 1.16, { size, fill: c.ink, weight: 700 }) +
    rect(56, top, 488, H - top - 150, mix(c.ground, c.soft, 0.45)) +
    scene({ ...book, colours: { ...c, ground: mix(c.ground, c.soft, 0.45) } }, 56, top, 488, H - top - 150) +
    rect(56, 730, 488, 1.5, c.ink) +
    line(book.author, 56, 772, { size: 26, fill: c.ink, weight: 600 }) +
    line(printer(book.publisher), 544, 772, { size: 20, fill: c.ink, anchor: 'end', opacity: 0.7 })
  );
};

const meander = (x: number, y: number, width: number, colour: string) => {
  const unit = 30;
  const count = Math.floor(width / unit);
  // Spreads the leftover width evenly on both sides: 504 holds 16 units of 30, and the remaining
  // 24 move the start 12 to the right.
  const start = x + (width - count * unit) / 2;
  let path = '';
  // One hook per unit, drawn 22 wide so that 8 remain as a gap. A width under 30 gives no hooks
  // and an empty path.
  for (let i = 0; i < count; i++) path += p`M${start + i * unit + 3} ${y + 21}v-18h22v13h-13v-6`;
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="3"/>`;
};

/** The title between two bronze borders, for history and philosophy. */
const bronze: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 6);
  const size = columnSize(texts, 470, 250, 118);
  const width = size * (1 + (texts.length - 1) * 1.35);
  // The x of the title's right edge, not its middle: half the title's width is added to the centre
  // of the page, so one column of size 118 gives 359.
  const middle = W / 2 + width / 2;
  return (
    ground(book) +
    meander(48, 52, 504, c.accent) +
    meander(48, 764, 504, c.accent) +
    rect(48, 92, 504, 2, c.accent) +
    rect(48, 746, 504, 2, c.accent) +
    columns(texts, middle, 142, { size, fill: c.ink, weight: 700 }, 1.35) +
    line(by(book.author), W / 2, 704, { size: 26, fill: c.ink, gap: 0.22, anchor: 'middle' })
  );
};

/** One wide brush stroke on an otherwise empty page. */
const brush: Layout = (book) => {
  const { colours: c, title, random } = book;
  const texts = fit(title, 4);
  const size = columnSize(texts, 270, 270, 92);
  // Taken before anything else uses the random function. It turns the opening of the ring to a
  // different side for each cover.
  const turn = Math.round(random() * 360);
  // Five thinner and fainter circles, one inside the other, imitate the hairs of a brush. Each
  // dash is shorter than its circle by about 150 to 165, and the gap of 400 is longer than that
  // rest, so there is exactly one opening. The outermost circle measures some 1294 against a dash
  // of 1130.
  const ring = [0, 9, 17, 24, 31]
    .map(
      (inset, i) =>
        `<circle cx="300" cy="360" r="${206 - inset}" stroke="${c.soft}" stroke-width="${10 - i * 1.2}" stroke-dasharray="${1130 - i * 46} 400" opacity="${(0.95 - i * 0.1).toFixed(2)}"/>`,
    )
    .join('');
  // The title is centred on the ring: half of its estimated height, 1.08 of the size per letter,
  // is taken from the ring's centre at y 360.
  return (
    ground(book) +
    `<g fill="none" stroke-linecap="round" transform="rotate(${turn} 300 360)">${ring}</g>` +
    `<circle cx="430" cy="212" r="25" fill="${c.accent}"/>` +
    columns(
      texts,
      W / 2 + (size * (1 + (texts.length - 1) * 1.35)) / 2,
      360 - (Math.max(...texts.map((t) => t.length)) * size * 1.08) / 2,
      { size, fill: c.ink, weight: 700, font: kai },
      1.35,
    ) +
    line(by(book.author), W / 2, 706, { size: 25, fill: c.ink, gap: 0.2, anchor: 'middle' }) +
    line(printer(book.publisher), W / 2, 764, {
      size: 19,
      fill: c.ink,
      gap: 0.1,
      anchor: 'middle',
      opacity: 0.6,
    })
  );
};

/** Cut paper for children: round shapes, a cheerful title on an arc of hills. */
const paperCut: Layout = (book) => {
  const { colours: c, title, random } = book;
  const texts = fit(title, 5).slice(0, 4);
  // Up to four lines share a height of 330, so four lines are limited to 82.5 even if their
  // letters would fit the width at a larger size.
  const size = Math.min(lineSize(texts, 470, 108), 330 / texts.length);
  // A dot takes three random numbers, for its radius, x and y in that order, and all 48 are used
  // before the scene takes its own. Changing the count of dots therefore changes the scene as
  // well.
  const dots = Array.from({ length: 16 }, () => {
    const r = 4 + random() * 9;
    return `<circle cx="${Math.round(random() * W)}" cy="${Math.round(random() * 420)}" r="${Math.round(r)}"/>`;
  }).join('');
  const white = '#fffaf0';
  // The letters stand on a white outline, so a pale ink is replaced by a darkened ground. The
  // accent is treated the same way below, with a weaker mix.
  const dark = isDark(c.ink) ? c.ink : mix(c.ground, '#000000', 0.5);
  const bright = isDark(c.accent) ? c.accent : mix(c.ground, '#000000', 0.12);
  return (
    ground(book) +
    `<g fill="${mix(c.ground, '#ffffff', 0.45)}">${dots}</g>` +
    scene(book, 0, 290, W, 550) +
    texts
      .map((text, i) => {
        const y = 100 + size * 0.8 + i * size * 1.12;
        // The literal type for the anchor is needed because an ordinary string would be too wide
        // for the text options.
        const type = { size, font: sans, weight: 900, gap: 0.04, anchor: 'middle' as const };
        // Each line is written twice: first with a thick white stroke inherited from the group,
        // then plainly on top, so the outline does not eat into the letters. Colours alternate
        // from line to line.
        return `<g stroke="${white}" stroke-width="${Math.round(size * 0.2)}" stroke-linejoin="round">${line(text, W / 2, y, { ...type, fill: white })}</g>${line(text, W / 2, y, { ...type, fill: i % 2 ? dark : bright })}`;
      })
      .join('') +
    rect(150, 756, 300, 48, white, ' rx="24"') +
    line(book.author, W / 2, 788, {
      size: Math.min(23, 270 / book.author.length),
      fill: '#2e3338',
      weight: 600,
      anchor: 'middle',
    })
  );
};

/** A beam of light on a dark background, for mysteries and science fiction. */
const beam: Layout = (book) => {
  const { colours: c, title, random } = book;
  const dark = isDark(c.ground) ? c.ground : mix(c.ink, '#000000', 0.2);
  // The lower block uses this darker ink, and the scene gets the same palette, so its dark parts
  // merge with the block.
  const colours = { ground: dark, ink: mix(dark, '#000000', 0.55), accent: c.accent, soft: c.soft };
  const texts = fit(title, 6);
  const size = lineSize(texts, 480, 88);
  // The lamp's place along the top, from 120 to just under 420. The beam spreads 210 to either
  // side and may run off the page.
  const x = 120 + random() * 300;
  // The beam reaches y 600, and the block painted later from 570 hides its foot. Each further line
  // of the title raises the first one by 0.3 of the size, so the block stays balanced.
  return (
    rect(0, 0, W, H, dark) +
    `<path d="M${Math.round(x)} -20L${Math.round(x - 210)} 600H${Math.round(x + 210)}Z" fill="${c.accent}" opacity=".16"/>` +
    scene({ ...book, colours }, 0, 90, W, 480) +
    rect(0, 570, W, 270, colours.ink) +
    lines(texts, 50, 640 - (texts.length - 1) * size * 0.3 + size * 0.2, 1.12, {
      size,
      fill: '#f6efe2',
      font: sans,
      weight: 800,
    }) +
    rect(50, 772, 40, 4, c.accent) +
    line(book.author, 104, 782, { size: 24, fill: '#f6efe2', opacity: 0.85 })
  );
};

/** One letter of the title fills the page like a rubbing. */
const rubbing: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 6);
  const size = columnSize(texts, 430, 210, 88);
  const dark = isDark(c.ground);
  // Spreading the title yields whole characters even where one takes two units of a string, which
  // plain indexing would split. The first title must not be empty. The nested svg cuts the huge
  // letter at the page's edge. The author column starts higher by 29 per character, so that it
  // ends near 780, level with the rule.
  return (
    ground(book) +
    `<svg width="${W}" height="${H}">${line([...title[0]!][0]!, 250, 640, { size: 760, fill: mix(c.ground, dark ? '#ffffff' : c.soft, dark ? 0.1 : 0.42), weight: 900, anchor: 'middle' })}</svg>` +
    rect(W - 68, 60, 2.5, 720, c.accent) +
    columns(texts, W - 92, 64, { size, fill: c.ink, weight: 700, gap: 0.2 }, 1.4) +
    columns([by(book.author)], W - 92, 780 - by(book.author).length * 29, {
      size: 24,
      fill: c.ink,
      gap: 0.2,
    }) +
    seal(surname(book.author), 56, 720, 40, c.accent, c.ground)
  );
};

/** A label on patterned paper. */
const label: Layout = (book) => {
  const { colours: c, title, random } = book;
  const texts = fit(title, 6);
  const size = lineSize(texts, 290, 66);
  const pattern = mix(c.ground, isDark(c.ground) ? '#ffffff' : c.ink, 0.2);
  // Chooses one of three patterns, 0 to 2, once for the whole page.
  const kind = Math.floor(random() * 3);
  let leaves = '';
  for (let row = 0; row < 11; row++)
    for (let column = 0; column < 8; column++) {
      // Odd rows are shifted by 42, half of the column spacing, so the figures stand in staggered
      // rows.
      const [x, y] = [column * 84 + (row % 2) * 42, row * 80 + 20];
      if (kind === 0)
        leaves += p`M${x} ${y + 26}q-24 -26 0 -54q24 28 0 54M${x} ${y + 26}q4 -30 34 -32q0 30 -34 32M${x} ${y + 26}q-4 -30 -34 -32q0 30 34 32`;
      if (kind === 1)
        leaves += p`M${x - 26} ${y}a26 26 0 0 1 26 -26a26 26 0 0 1 26 26a26 26 0 0 1 -26 -0a26 26 0 0 1 -26 0M${x - 9} ${y + 20}h18l-9 14z`;
      if (kind === 2) leaves += p`M${x} ${y - 24}l9 15l15 9l-15 9l-9 15l-9 -15l-15 -9l15 -9z`;
    }
  // The label grows with the title: two lines of six letters have a size of 48.3 and give a height
  // of about 371. The line below centres it on the page, and the texts are placed from its top and
  // bottom edges.
  const height = 250 + texts.length * size * 1.25;
  const top = (H - height) / 2;
  const paper = '#faf4e6';
  return (
    ground(book) +
    `<path d="${leaves}" fill="${pattern}"/>` +
    rect(110, top, 380, height, paper, ' rx="8"') +
    rect(122, top + 12, 356, height - 24, 'none', ` rx="4" stroke="${c.accent}" stroke-width="2.5"`) +
    `<path d="M270 ${top + 72}h60M300 ${top + 56}v32" stroke="${c.accent}" stroke-width="3"/>` +
    lines(texts, W / 2, top + 118 + size, 1.25, {
      size,
      fill: '#2b2622',
      weight: 700,
      gap: 0.08,
      anchor: 'middle',
    }) +
    line(by(book.author), W / 2, top + height - 52, {
      size: 23,
      fill: '#2b2622',
      gap: 0.14,
      anchor: 'middle',
    })
  );
};

/** Bars of colour like spines on a shelf; one of them carries the title. */
const spines: Layout = (book) => {
  const { colours: c, title, random } = book;
  const texts = fit(title, 9).slice(0, 2);
  // The author stands under the title on the same spine, so each character of the author line
  // takes 30 from the title's height: five leave 510.
  const size = columnSize(texts, 660 - by(book.author).length * 30, 170, 78);
  // At most 230, since the title's columns are held to 170 and 30 is added on each side.
  const wide = size * (1 + (texts.length - 1) * 1.35) + 60;
  // From 130 to just under 250. With the widest title spine the right side still keeps at least
  // 120 for other spines.
  const left = 130 + random() * 120;
  const tones = [
    c.soft,
    c.accent,
    mix(c.ground, c.ink, 0.7),
    mix(c.soft, c.ground, 0.5),
    mix(c.accent, c.ground, 0.4),
  ];
  let bars = '';
  // Adds spines to the shared string from one x to another. The calls for the left and the right
  // side must keep their order, as both draw on the same random numbers.
  const fill = (from: number, to: number) => {
    // The colours start at a random place and then follow in turn, so neighbours within one call
    // differ. The 5 here and in the remainder below is the number of tones.
    for (let x = from, i = Math.floor(random() * 5); x < to; i++) {
      // The last spine is narrowed to end exactly at the limit, so none reaches into the title's
      // space.
      const width = Math.min(24 + random() * 46, to - x);
      const top = Math.round(70 + random() * 190);
      // Rounding x while rounding the width up keeps thin slits from opening between neighbouring
      // spines.
      bars += rect(Math.round(x), top, Math.ceil(width), H - top, tones[i % 5]!);
      x += width;
    }
  };
  fill(0, left);
  fill(left + wide, W);
  // The title's spine is not a rectangle of its own: it is the strip of ground left free between
  // the two groups of spines.
  return (
    ground(book) +
    bars +
    columns(texts, left + wide - 30, 92, { size, fill: c.ink, weight: 700 }, 1.35) +
    columns([by(book.author)], left + wide / 2 + 13, 790 - by(book.author).length * 30, {
      size: 25,
      fill: c.ink,
      gap: 0.18,
    })
  );
};

/** A grid and a figure, for science books. */
const diagram: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 7);
  const size = lineSize(texts, 420, 68);
  let rules = '';
  // Eleven lines from 60 to 540 make ten squares of 48. They are painted before the scene, which
  // covers the same area.
  for (let x = 60; x <= 540; x += 48) rules += `M${x} 60V540`;
  for (let y = 60; y <= 540; y += 48) rules += `M60 ${y}H540`;
  return (
    ground(book) +
    `<path d="${rules}" stroke="${mix(c.ground, c.ink, 0.14)}" stroke-width="1.5"/>` +
    scene(book, 60, 60, 480, 480) +
    lines(texts, 60, 590 + size * 0.8, 1.18, { size, fill: c.ink, weight: 700 }) +
    line(book.author, 60, 778, { size: 24, fill: c.ink }) +
    line(printer(book.publisher), 540, 778, { size: 19, fill: c.ink, anchor: 'end', opacity: 0.65 })
  );
};

/** A classic layout: a double frame and a small vignette. */
const vignette: Layout = (book) => {
  const { colours: c, title } = book;
  const texts = fit(title, 7);
  const size = lineSize(texts, 400, 76);
  // Keeps the first two words, so a role after a single name is shown and a third name is left
  // out.
  const name = book.author.split(' ').slice(0, 2).join('  ');
  // The title takes the ink colour when the accent is the same string as the ground and could not
  // be seen. A long author line shrinks to fit 420: at 21 characters its size is 20.
  return (
    ground(book) +
    frame(34, c.ink, 5) +
    frame(46, c.ink, 1.5) +
    line(name, W / 2, 118, {
      size: Math.min(26, 420 / name.length),
      fill: c.ink,
      gap: 0.12,
      anchor: 'middle',
    }) +
    lines(texts, W / 2, 196 + size * 0.8, 1.22, {
      size,
      fill: c.accent === c.ground ? c.ink : c.accent,
      weight: 700,
      gap: 0.08,
      anchor: 'middle',
    }) +
    scene(book, 130, 420, 340, 270) +
    rect(130, 690, 340, 2, c.ink) +
    line(printer(book.publisher), W / 2, 752, { size: 20, fill: c.ink, gap: 0.16, anchor: 'middle' })
  );
};

/**
 * The check against the record type makes sure that every entry is a layout while keeping the
 * exact keys, which a plain type annotation would widen to any string.
 */
export const layouts = {
  slip,
  landscape,
  moonGate,
  poster,
  arch,
  grid,
  bronze,
  brush,
  paperCut,
  beam,
  rubbing,
  label,
  spines,
  diagram,
  vignette,
} satisfies Record<string, Layout>;
/**
 * Follows the table by itself: adding a design there adds its name here.
 */
export type LayoutName = keyof typeof layouts;
