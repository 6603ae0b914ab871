const DEFAULT_PAGE_SIZE = 10;

/** The rows of a paged list, as its model or screen keeps them. Starts as `noRows`. */
export interface PagedList<Row, Extra = unknown> {
  /** Every row loaded so far. */
  readonly data: readonly Row[];
  /** The server's count of rows for the query. */
  readonly total?: number;
  readonly extra?: Extra;
  /** No row follows. */
  readonly final?: boolean;
  /** The query that the rows belong to, as `queryKey` writes it. */
  readonly query?: string;
  /** For each row that the server counts but didn't deliver, the index in `data` before which it stood. */
  readonly gaps?: readonly number[];
  /** The request whose answer counts; those of earlier ones come too late. */
  readonly asked?: number;
  /** The step that failed last, so that it can be tried again. */
  readonly failed?: PageStep;
}

export interface PageStep {
  /**
   * `first` starts again, `next` appends a page, `reload` (the default) reads the loaded rows again in place.
   * With other arguments than those of the list's rows, each of them starts from the first page.
   */
  page?: 'first' | 'next' | 'reload';
  /** A reload keeps this many rows, and reads one page from there. */
  afterId?: number;
}
/** What an effect is asked for: the query's own arguments, and the step. */
export type PageRequest<Args = object> = Args &
  PageStep & {
    pageSize?: number;
    /** Tells queries apart like an argument, but isn't sent. */
    shouldChange?: unknown;
  };

/** What a service is asked for: `pageNo` from 1, or `afterId`, the number of rows before the page. */
export type PageQuery = { pageNo?: number; afterId?: number; pageSize: number };
export interface PageAnswer<Row, Extra = unknown> {
  data?: readonly (Row | null | undefined)[] | null;
  total?: number | null;
  /** The server's word on whether rows follow, where it gives one. */
  final?: boolean;
  /** What comes with the rows, such as counts or facets. */
  extra?: Extra;
}
export type FetchPage<Row, Args = unknown, Extra = unknown> = (
  query: Args & PageQuery,
) => Promise<PageAnswer<Row, Extra> | null | undefined>;

export interface PageSource<Row, Args = unknown, Extra = unknown> {
  fetch: FetchPage<Row, Args, Extra>;
  /** How the endpoint counts: by `pageNo` (the default) or by `afterId`. */
  by?: 'number' | 'offset';
  /** The endpoint gives pages of any size, so a reload asks for all loaded rows as one page. */
  reloadAsOnePage?: boolean;
  read(): PagedList<Row, Extra>;
  write(list: PagedList<Row, Extra>): void;
}

/** Equal for equal arguments, in whatever order they are written. */
export function queryKey(request: object): string {
  const entries = Object.entries({ ...request, page: undefined, afterId: undefined }) as [string, unknown][];
  const given = entries.filter(
    ([name, value]) => value !== undefined && !(name === 'pageSize' && value === DEFAULT_PAGE_SIZE),
  );
  return JSON.stringify(given.sort(([a], [b]) => (a < b ? -1 : 1)));
}

let lastRequest = 0;
const running = new Set<number | undefined>();

/** `asked` alone can't tell: a store may drop the write that ends a request. */
export const isLoading = (list: PagedList<unknown>) => running.has(list.asked);

/**
 * Takes one step in a paged list. Rows of another query go at once; rows of the same query stay until the answer
 * is here, and through a failure, which rejects. What comes of a request that a later one has overtaken is dropped.
 */
export async function loadPage<Row, Args extends object, Extra = unknown>(
  request: PageRequest<Args>,
  { fetch, by = 'number', reloadAsOnePage, read, write }: PageSource<Row, NoInfer<Args>, Extra>,
): Promise<void> {
  const { page = 'reload', afterId, pageSize = DEFAULT_PAGE_SIZE, shouldChange: _, ...args } = request;
  const query = queryKey(request);
  const before: PagedList<Row, Extra> = read().query === query ? read() : { data: [], query };
  if (page === 'next' && (before.final || isLoading(before))) return;

  const { data, gaps = [] } = before;
  const kept = page === 'next' ? data.length : page === 'first' ? 0 : Math.min(afterId ?? 0, data.length);
  const keptGaps = page === 'next' || kept ? gaps.filter((gap) => page === 'next' || gap <= kept) : [];
  const start = kept + keptGaps.length;
  // A numbered page can begin above `start`: after a deletion, the rows behind it have moved up.
  const overlap = by === 'number' ? start % pageSize : 0;
  const wanted =
    page !== 'reload' ? 1 : afterId === undefined ? data.length + gaps.length : overlap + pageSize;
  const pages = Math.max(Math.ceil(wanted / pageSize), 1);
  const size = reloadAsOnePage && !start ? pages * pageSize : pageSize;
  const offsets = Array.from(
    { length: (pages * pageSize) / size },
    (_, index) => start - overlap + index * size,
  );

  const id = ++lastRequest;
  running.add(id);
  write({ ...before, asked: id, failed: undefined });
  try {
    const answers = await Promise.all(
      offsets.map((offset) => {
        const place = by === 'number' ? { pageNo: offset / pageSize + 1 } : { afterId: offset };
        return fetch({ ...(args as Args), ...place, pageSize: size });
      }),
    );
    const list = read();
    if (list.asked !== id) return;
    const { slots, ...fields } = joinPages(answers, offsets, size, by);
    const above = page === 'next' ? list.data : list.data.slice(0, kept);
    const rows = appendRows(above, keptGaps, slots.slice(overlap), list.data.slice(above.length));
    write({ query, total: list.total, extra: list.extra, ...fields, ...rows });
  } catch (failure) {
    if (read().asked !== id) return;
    write({ ...read(), asked: undefined, failed: { page, afterId } });
    throw failure;
  } finally {
    running.delete(id);
  }
}

/** The answers up to the last page: one slot for each row that the server counts, delivered or not. */
function joinPages<Row, Extra>(
  answers: readonly (PageAnswer<Row, Extra> | null | undefined)[],
  offsets: readonly number[],
  pageSize: number,
  by: 'number' | 'offset',
) {
  const joined: { slots: (Row | null | undefined)[]; final: boolean; total?: number; extra?: Extra } = {
    slots: [],
    final: false,
  };
  for (const [index, answer] of answers.entries()) {
    const rows = Array.isArray(answer?.data) ? answer.data : [];
    const total = answer?.total ?? undefined;
    const isLast =
      by === 'offset'
        ? rows.length < pageSize
        : offsets[index]! + Math.max(rows.length, pageSize) >= (total ?? 0);
    if (total !== undefined) joined.total = total;
    if (answer?.extra !== undefined) joined.extra = answer.extra;
    joined.final = !rows.length || (answer?.final ?? isLast);
    joined.slots.push(...rows);
    if (joined.final) break;
    // A short page in the middle still takes up a whole page.
    if (by === 'number') joined.slots.push(...Array<null>(Math.max(pageSize - rows.length, 0)).fill(null));
  }
  return joined;
}

/** Null rows become gaps. A row that comes back unchanged keeps its identity, so that it isn't drawn again. */
function appendRows<Row>(
  above: readonly Row[],
  gapsAbove: readonly number[],
  slots: readonly (Row | null | undefined)[],
  replaced: readonly Row[],
) {
  const known = new Map(replaced.map((row) => [JSON.stringify(row), row]));
  const data = [...above];
  const gaps = [...gapsAbove];
  for (const row of slots) {
    if (row === null || row === undefined) gaps.push(data.length);
    else data.push((known.size ? known.get(JSON.stringify(row)) : undefined) ?? row);
  }
  return { data, gaps };
}
