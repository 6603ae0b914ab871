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
interface Glyph {
  text: string;
  width: number;
  height: number;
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
/** How far the letters reach above the baseline, in font sizes. */
const ASCENT = 0.93;
const DESCENT = 0.24;

const isWide = (letter: string) => letter > '\u2E80';
const staysWithPrevious = /[，。、；：！？）》」』】〉”’…,.;:!?)\]}%·—～]/;
const staysWithNext = /[（《「『【〈“‘([{¥$]/;

/** A text view's letters, each as large as its own piece of the text has them. */
function glyphsOf(view: View, sizeOf: (inner: View) => Size) {
  const glyphs: Glyph[] = [];
  const visit = ({ viewName, props, children }: View, outer: Font) => {
    if (viewName === 'RCTRawText') {
      const height = outer.lineHeight ?? outer.size * LINE_RATIO;
      for (const text of String(props.text)) glyphs.push({ text, width: widthOf(text, outer), height });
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
      else glyphs.push({ text: '\uFFFC', ...sizeOf(child) });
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
  const lines: Glyph[][] = [[]];
  let used = 0;
  const startLine = () => {
    lines.push([]);
    used = 0;
  };
  for (let start = 0; start < glyphs.length;) {
    let end = start + 1;
    while (end < glyphs.length && !mayBreak(glyphs[end - 1]!.text, glyphs[end]!.text)) {
      if (glyphs[end]!.text === '\n' || glyphs[end - 1]!.text === '\n') break;
      end++;
    }
    const word = glyphs.slice(start, end);
    start = end;
    if (word[0]!.text === '\n') {
      startLine();
      continue;
    }
    const visible = word.reduce((sum, { text, width }) => sum + (text === ' ' ? 0 : width), 0);
    if (used > 0 && used + visible > room + 0.01) startLine();
    for (const glyph of word) {
      if (used > 0 && glyph.text !== ' ' && used + glyph.width > room + 0.01) startLine();
      lines.at(-1)!.push(glyph);
      used += glyph.width;
    }
  }
  return lines;
}

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/**
 * A plain measure of a text view, close to what the phones' own fonts give. `sizeOf` measures the views that stand
 * inside the text.
 */
export function measureText(view: View, room: number, sizeOf: (inner: View) => Size) {
  const glyphs = glyphsOf(view, sizeOf);
  if (glyphs.length === 0) return { width: 0, height: 0, baseline: 0 };
  const lines = linesOf(glyphs, room);
  const shown = lines.slice(0, Number(view.props.numberOfLines) || undefined);
  const heights = shown.map((line) => Math.max(...(line.length ? line : glyphs).map(({ height }) => height)));
  const size = Number(view.props.fontSize ?? 14);
  return {
    // Both systems give a text that wraps all the room.
    width:
      lines.length > 1 && room < Infinity
        ? room
        : Math.max(...lines.map((line) => sum(line.map(({ width }) => width)))),
    height: sum(heights),
    baseline: (heights[0]! - (ASCENT + DESCENT) * size) / 2 + ASCENT * size,
  };
}
