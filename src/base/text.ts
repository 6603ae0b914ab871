/** Replaces each half of a surrogate pair, such as an emoji, with "□", because old systems can't store them. */
export const fixedBMPCode = (text: string) => text.replace(/[\uD800-\uDFFF]/g, '□');

/**
 * A text's characters as a reader counts them: an emoji of several code points is one. Phones have no
 * `Intl.Segmenter` for this.
 */
export const charactersOf = (text: string): string[] =>
  text.match(
    /[\u{1F1E6}-\u{1F1FF}]{2}|.(?:\u200D.|[\u{1F3FB}-\u{1F3FF}]|[\u0300-\u036F\u20E3\uFE00-\uFE0F])*/gsu,
  ) ?? [];

/** Phones have it, but React Native's types lack it. */
declare const TextEncoder: new () => { encode(text: string): Uint8Array };

/** A text's size in bytes, as a string. */
export const sizeof = (text: string, charset = 'utf-8'): string =>
  String(/^utf-?16$/i.test(charset) ? text.length * 2 : new TextEncoder().encode(text).length);

/** Returns an empty object for invalid JSON. */
export function safeJsonParse<T = Record<string, unknown>>(text: string): T {
  try {
    return JSON.parse(text);
  } catch {
    return {} as T;
  }
}

/** Empties a field whose text has been sent, unless something else was typed meanwhile: `setText(withoutSent(text))`. */
export const withoutSent = (sent: string) => (text: string) => (text === sent ? '' : text);

export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The nickname, or the masked phone number if the nickname is missing or is that number. */
export function showNickName(nickname?: string | null, mobile?: string | null): string {
  if (nickname && nickname !== mobile) return nickname;
  return mobile ? `${mobile.slice(0, 3)}****${mobile.slice(7)}` : '';
}

/** The sum of the numbers. */
export const evalArray = (numbers: readonly number[]) => numbers.reduce((sum, number) => sum + number, 0);

/** The index of the segment that contains `position`, given the segments' lengths. Past the end, the last one. */
export function getIndexFromArray(position: number, lengths: readonly number[]): number {
  let end = 0;
  const index = lengths.findIndex((length) => position <= (end += length));
  return index < 0 ? Math.max(lengths.length - 1, 0) : index;
}

/** An item's attributes by group and name. */
export type AttributeMap = Record<string, Record<string, { attrVal?: string } | undefined> | undefined>;
