/** Replaces what old systems can't store: both halves of an emoji, each by "□". */
export const fixedBMPCode = (text: string) => text.replace(/[\uD800-\uDFFF]/g, '□');

const utf8Length = (code: number) => {
  if (code <= 0x7f) return 1;
  if (code <= 0x7ff) return 2;
  return code <= 0xffff ? 3 : 4;
};

/** Bytes of a text, as decimal text. */
export function sizeof(text: string, charset = 'utf-8'): string {
  const wide = /^utf-?16$/i.test(charset);
  let bytes = 0;
  for (const character of text) {
    const code = character.codePointAt(0)!;
    if (wide) bytes += code > 0xffff ? 4 : 2;
    else bytes += utf8Length(code);
  }
  return String(bytes);
}

/** An empty record for a text that isn't JSON. */
export function safeJsonParse<T = Record<string, unknown>>(text: string): T {
  try {
    return JSON.parse(text);
  } catch {
    return {} as T;
  }
}

export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The nickname, unless it is missing or just the number; else the number with its middle hidden. */
export function showNickName(nickname?: string | null, mobile?: string | null): string {
  if (nickname && nickname !== mobile) return nickname;
  return mobile ? `${mobile.slice(0, 3)}****${mobile.slice(7)}` : '';
}

/** The sum of the numbers. */
export const evalArray = (numbers: readonly number[]) => numbers.reduce((sum, number) => sum + number, 0);

/** Which segment holds a position, given the segments' lengths. Beyond their end it is the last one. */
export function getIndexFromArray(position: number, lengths: readonly number[]): number {
  let end = 0;
  const index = lengths.findIndex((length) => position <= (end += length));
  return index < 0 ? Math.max(lengths.length - 1, 0) : index;
}

/** An item's attributes by group and name. */
export type AttributeMap = Record<string, Record<string, { attrVal?: string } | undefined> | undefined>;
