import { escaped } from '../core/html';

/** Helpers for writing SVG. Numbers are rounded to keep a picture within a few kilobytes. */
export const serif = `font-family="'Songti SC',STSong,'Noto Serif CJK SC','Noto Serif SC',SimSun,serif"`;
export const kai = `font-family="'Kaiti SC',STKaiti,KaiTi,'Noto Serif CJK SC',serif"`;
export const sans = `font-family="'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif"`;

const short = (value: number) => String(Math.round(value * 10) / 10);
/** A template tag that rounds the numbers in a path: p`M${x} ${y}`. */
export const p = (parts: TemplateStringsArray, ...values: number[]) =>
  parts.reduce((path, part, i) => path + short(values[i - 1]!) + part);

/** Blends two colours: `share` 0 gives `from`, 1 gives `to`. */
export function mix(from: string, to: string, share: number): string {
  const channel = (colour: string, at: number) => parseInt(colour.slice(at, at + 2), 16);
  return `#${[1, 3, 5]
    .map((at) => Math.round(channel(from, at) * (1 - share) + channel(to, at) * share))
    .map((value) => value.toString(16).padStart(2, '0'))
    .join('')}`;
}

export const isDark = (colour: string) =>
  parseInt(colour.slice(1, 3), 16) * 0.3 +
    parseInt(colour.slice(3, 5), 16) * 0.59 +
    parseInt(colour.slice(5, 7), 16) * 0.11 <
  140;

interface Type {
  size: number;
  fill: string;
  font?: string;
  weight?: number;
  /** Letter spacing, as a fraction of the font size. */
  gap?: number;
  anchor?: 'start' | 'middle' | 'end';
  opacity?: number;
}

const typeOf = ({ size, fill, font = serif, weight, opacity }: Type) =>
  `${font} font-size="${short(size)}" fill="${fill}"${weight ? ` font-weight="${weight}"` : ''}${
    opacity ? ` opacity="${opacity}"` : ''
  }`;

export function line(text: string, x: number, y: number, type: Type): string {
  const { gap = 0, size, anchor = 'start' } = type;
  // The space after the last letter would push centred text to the left.
  const shift = anchor === 'middle' ? (gap * size) / 2 : anchor === 'end' ? gap * size : 0;
  return `<text x="${short(x + shift)}" y="${short(y)}" ${typeOf(type)}${
    gap ? ` letter-spacing="${short(gap * size)}"` : ''
  }${anchor === 'start' ? '' : ` text-anchor="${anchor}"`}>${escaped(text)}</text>`;
}

export const lines = (texts: string[], x: number, y: number, leading: number, type: Type) =>
  texts.map((text, i) => line(text, x, y + i * leading * type.size, type)).join('');

/**
 * Vertical text in columns from right to left. Each character is positioned, since `writing-mode` differs
 * between browsers.
 */
export function columns(texts: string[], right: number, top: number, type: Type, between = 1.5): string {
  const step = type.size * (1 + (type.gap ?? 0.08));
  return texts
    .map((text, column) => {
      const x = right - type.size / 2 - column * type.size * between;
      const letters = [...text];
      const ys = letters.map((_, i) => short(top + type.size * 0.88 + i * step)).join(' ');
      const xs = letters.map(() => short(x)).join(' ');
      return `<text x="${xs}" y="${ys}" text-anchor="middle" ${typeOf(type)}>${escaped(text)}</text>`;
    })
    .join('');
}

const words = new Intl.Segmenter('zh', { granularity: 'word' });

/** Breaks a title at word boundaries into lines of about the given length. */
export function pieces(title: string, maxLength: number): string[] {
  return title.split(' ').flatMap((part) => {
    if (part.length <= maxLength) return [part];
    const halves = part.split('·');
    if (halves.length === 2 && halves.every(({ length }) => length > 1 && length <= maxLength + 1))
      return halves;
    const ends = [...words.segment(part)].map(({ index, segment }) => index + segment.length);
    const count = Math.ceil(part.length / maxLength);
    const cuts = [0];
    for (let i = 1; i < count; i++) {
      const ideal = (part.length * i) / count;
      const after = ends.filter((end) => end > cuts.at(-1)! && end < part.length);
      const near = after.toSorted((a, b) => Math.abs(a - ideal) - Math.abs(b - ideal))[0] ?? Math.ceil(ideal);
      cuts.push(Math.abs(near - ideal) > 2 ? Math.ceil(ideal) : near);
    }
    return cuts.map((cut, i) => part.slice(cut, cuts[i + 1])).filter(Boolean);
  });
}

/** The printer's red seal with one or two letters. */
export const seal = (text: string, x: number, y: number, size: number, colour: string, paper: string) =>
  `<rect x="${short(x)}" y="${short(y)}" width="${short(size)}" height="${short(size * (text.length > 1 ? 1.7 : 1))}" rx="${short(size * 0.12)}" fill="${colour}"/>${columns(
    [text],
    x + size * 0.86,
    y + size * 0.12,
    { size: size * 0.72, fill: paper, font: kai, gap: 0.05 },
  )}`;
