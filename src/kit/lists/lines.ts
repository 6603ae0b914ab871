import type { KeyOf } from './types';

const idOf: KeyOf<unknown> = (row, index) => (row as { id?: string | number } | null)?.id ?? `:${index}:`;

/** A row too broken for its key is known by its place. */
function safeKey<Row>(row: Row, index: number, keyOf: KeyOf<Row>) {
  try {
    return String(keyOf(row, index));
  } catch {
    return `:${index}:`;
  }
}

/**
 * One key a row. A row that the server sent twice (its list moved on between two pages) keeps both places:
 * two equal keys would mix them up.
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

/** The measured sizes of lines, and a guess for those that nobody has seen yet. */
export class Sizes {
  private readonly known = new Map<string, number>();
  private guess = 0;
  version = 0;

  of(key: string) {
    return this.known.get(key) ?? this.guess;
  }

  set(key: string, size: number) {
    if (this.known.get(key) === size) return;
    // The first line settles the guess. One that followed the average would move the scroll bar.
    this.guess ||= size;
    this.known.set(key, size);
    this.version++;
  }
}

/** Where the lines of a list stand. */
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

  /** The room that the lines from one to another take. */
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

  /** The lines in a window: the first, and the one after the last. */
  between(from: number, to: number): [number, number] {
    return this.keys.length ? [this.lineAt(from), this.lineAt(to) + 1] : [0, 0];
  }
}
