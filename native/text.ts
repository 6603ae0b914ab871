import type { View } from './views';

export interface Size {
  width: number;
  height: number;
}
interface Font {
  size: number;
  isBold: boolean;
  lineHeight?: number;
  spacing: number;
}
/** A letter, or a view that stands inside the text. */
interface Glyph extends Size {
  text: string;
  size: number;
  lineHeight?: number;
}
interface Line {
  letters: Glyph[];
  /** The first letter of the line's paragraph. */
  first: Glyph;
}

/** The widths of the printable ASCII characters, from the space on, in hundredths of the font size. */
const widths = {
  regular:
    '22 32 47 56 56 92 68 28 34 34 47 56 28 35 28 39 56 56 56 56 56 56 56 56 56 56 28 28 56 56 56 47 95 61 66 64 69 59 55 69 73 29 54 65 54 81 72 74 63 74 64 60 60 72 57 88 57 53 60 34 39 34 56 56 61 56 62 51 62 55 32 56 61 28 28 55 28 93 61 61 62 62 39 47 38 61 52 80 50 52 48 34 27 34 56',
  bold: '23 37 57 59 59 96 74 32 38 38 51 59 32 37 32 39 59 59 59 59 59 59 59 59 59 59 32 32 59 59 59 51 101 64 68 66 71 62 58 72 76 33 57 69 58 85 75 77 67 77 68 62 62 75 62 92 63 58 61 38 39 38 59 57 63 59 64 53 64 58 37 60 64 30 31 60 32 96 64 63 64 64 44 50 42 64 58 86 56 57 51 38 30 38 59',
};
const regular = widths.regular.split(' ').map(Number);
const bold = widths.bold.split(' ').map(Number);

const asWideAs: Record<string, string> = { '\u00A0': ' ', '¥': '$' };

/** Any other character is as wide as the font size, as Chinese ones are. */
function widthOf(letter: string, { size, isBold, spacing }: Font) {
  if (letter === '\n') return 0;
  const code = (asWideAs[letter] ?? letter).codePointAt(0)!;
  return (((isBold ? bold : regular)[code - 32] ?? 100) / 100) * size + spacing;
}

/** The height of a line without a `lineHeight`, in font sizes. */
const LINE_RATIO = 1.4;
/** The height of a font above and below the baseline, in font sizes. */
const ASCENT = 0.93;
const DESCENT = 0.24;

const isWide = (letter: string) => letter > '\u2E80';
/** How far a letter reaches above the baseline. */
const topOf = ({ text, size }: Glyph) => (isWide(text) ? 0.86 : 0.72) * size;
const staysWithPrevious = /[，。、；：！？）》」』】〉”’…,.;:!?)\]}%·—～]/;
const staysWithNext = /[（《「『【〈“‘([{¥$]/;

/** A text view's letters, each as large as its own piece of the text has them. */
function glyphsOf(view: View, sizeOf: (inner: View) => Size) {
  const glyphs: Glyph[] = [];
  const visit = ({ viewName, props, children }: View, outer: Font) => {
    if (viewName === 'RCTRawText') {
      const { size, lineHeight } = outer;
      const height = size * LINE_RATIO;
      for (const text of String(props.text))
        glyphs.push({ text, width: widthOf(text, outer), height, size, lineHeight });
      return;
    }
    const font: Font = {
      size: Number(props.fontSize ?? outer.size),
      isBold: props.fontWeight ? /bold|[6-9]00/.test(String(props.fontWeight)) : outer.isBold,
      lineHeight: Number(props.lineHeight ?? outer.lineHeight) || undefined,
      spacing: Number(props.letterSpacing ?? outer.spacing),
    };
    for (const child of children) {
      if (child.viewName.endsWith('Text')) visit(child, font);
      else glyphs.push({ text: '\uFFFC', size: 0, ...sizeOf(child) });
    }
  };
  visit(view, { size: 14, isBold: false, spacing: 0 });
  return glyphs;
}

/** Whether a line may be broken between these two letters. */
const mayBreak = (before: string, after: string) =>
  before === ' ' ||
  (after !== ' ' &&
    (isWide(before) || isWide(after)) &&
    !staysWithPrevious.test(after) &&
    !staysWithNext.test(before));

/** Breaks the text into lines no wider than `room`. Only a word that is wider itself is broken inside. */
function linesOf(glyphs: Glyph[], room: number) {
  const lines: Line[] = [];
  let used = 0;
  const startLine = (first = lines.at(-1)!.first) => {
    lines.push({ letters: [], first });
    used = 0;
  };
  startLine(glyphs[0]);
  for (let start = 0; start < glyphs.length;) {
    let end = start + 1;
    while (end < glyphs.length && !mayBreak(glyphs[end - 1]!.text, glyphs[end]!.text)) {
      if (glyphs[end]!.text === '\n' || glyphs[end - 1]!.text === '\n') break;
      end++;
    }
    const word = glyphs.slice(start, end);
    start = end;
    if (word[0]!.text === '\n') {
      startLine(glyphs[end] ?? word[0]);
      continue;
    }
    const visible = word.reduce((sum, { text, width }) => sum + (text === ' ' ? 0 : width), 0);
    if (used > 0 && used + visible > room + 0.01) startLine();
    for (const glyph of word) {
      if (used > 0 && glyph.text !== ' ' && used + glyph.width > room + 0.01) startLine();
      lines.at(-1)!.letters.push(glyph);
      used += glyph.width;
    }
  }
  return lines;
}

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** The first piece of a paragraph sets the height of all its lines, even if later pieces are larger. */
const heightOf = ({ letters, first }: Line) =>
  first.lineHeight ?? Math.max(...[first, ...letters].map(({ height }) => height));

/**
 * A plain measure of a text view, close to what the phones' own fonts give. `sizeOf` measures the views that stand
 * inside the text.
 */
export function measureText(
  view: View,
  room: number,
  sizeOf = (_inner: View): Size => ({ width: 0, height: 0 }),
) {
  const glyphs = glyphsOf(view, sizeOf);
  if (glyphs.length === 0) return { width: 0, height: 0, baseline: 0, cut: 0 };
  const lines = linesOf(glyphs, room);
  const heights = lines.slice(0, Number(view.props.numberOfLines) || undefined).map(heightOf);
  const largest = Math.max(...glyphs.map(({ size }) => size));
  const highest = Math.max(...glyphs.map(({ lineHeight, size }) => lineHeight ?? size * LINE_RATIO));
  // As on iOS: letters stand on the lower edge of their line, raised by half of what the highest line height can spare.
  const raised = Math.max(0, highest - (ASCENT + DESCENT) * largest) / 2;
  const baseline = heights[0]! - DESCENT * largest - raised;
  return {
    // Both systems give a text that wraps all the room.
    width:
      lines.length > 1 && room < Infinity
        ? room
        : Math.max(...lines.map(({ letters }) => sum(letters.map(({ width }) => width)))),
    height: sum(heights),
    baseline,
    /** How much of the first line's letters lies above the view, where nothing is drawn. */
    cut: Math.max(...lines[0]!.letters.map(topOf), 0) - baseline,
  };
}
