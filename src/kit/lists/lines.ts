import type { KeyOf } from './types';

const idOf: KeyOf<unknown> = (row, index) => (row as { id?: string | number } | null)?.id ?? `:${index}:`;

/** Falls back to the index if `keyOf` throws on a malformed row. */
function safeKey<Row>(row: Row, index: number, keyOf: KeyOf<Row>) {
  try {
    return String(keyOf(row, index));
  } catch {
    return `:${index}:`;
  }
}

/**
 * A unique key for each row. The server can send a row twice when its list shifts between two pages, so a
 * repeated key gets a suffix.
 */
export function keysOf<Row>(rows: readonly Row[], keyOf: KeyOf<Row> = idOf): string[] {
  const seen = new Map<string, number>();
  return rows.map((row, index) => {
    const key = safeKey(row, index, keyOf);
    const times = seen.get(key) ?? 0;
    seen.set(key, times + 1);
    return times ? `${key}#${times}` : key;
  });
}

/** The measured sizes of lines, and an estimate for lines that haven't been rendered yet. */
export class Sizes {
  private readonly known = new Map<string, number>();
  private guess = 0;
  version = 0;

  of(key: string) {
    return this.known.get(key) ?? this.guess;
  }

  set(key: string, size: number) {
    if (this.known.get(key) === size) return;
    // The first measured line fixes the estimate. A running average would make the scroll bar jump.
    this.guess ||= size;
    this.known.set(key, size);
    this.version++;
  }
}

/** The offsets of a list's lines. */
export class Lines {
  private starts: number[] = [];
  private version = -1;

  constructor(
    readonly keys: readonly string[],
    private readonly sizes: Sizes,
  ) {}

  measure(key: string, size: number) {
    this.sizes.set(key, size);
  }

  start(index: number): number {
    if (this.version !== this.sizes.version) {
      this.version = this.sizes.version;
      let at = 0;
      this.starts = [0, ...this.keys.map((key) => (at += this.sizes.of(key)))];
    }
    return this.starts[index]!;
  }

  /** The total size of the lines from `from` up to, but not including, `to`. */
  room(from: number, to: number): number {
    return this.start(to) - this.start(from);
  }

  private lineAt(offset: number): number {
    let low = 0;
    let high = this.keys.length - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.start(middle) <= offset) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  /** The range of lines between two offsets; the end is exclusive. */
  between(from: number, to: number): [number, number] {
    return this.keys.length ? [this.lineAt(from), this.lineAt(to) + 1] : [0, 0];
  }
}
