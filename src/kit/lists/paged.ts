const DEFAULT_PAGE_SIZE = 10;

/** The state of a paged list, stored in a model or a screen. Starts as `noRows`. */
export interface PagedList<Row, Extra = unknown> {
  /** Every row loaded so far. */
  readonly data: readonly Row[];
  /** The server's count of rows for the query. */
  readonly total?: number;
  readonly extra?: Extra;
  /** True once the last page has loaded. */
  readonly final?: boolean;
  /** The `queryKey` of the query that the rows belong to. */
  readonly query?: string;
  /** The positions in `data` of rows that the server counts but sent as null or left out. */
  readonly gaps?: readonly number[];
  /** The id of the latest request. Responses to earlier requests are dropped. */
  readonly requestId?: number;
  /** The step that failed last, kept for a retry. */
  readonly failed?: PageStep;
}

export interface PageStep {
  /**
   * `first` starts over, `next` appends a page, `reload` (the default) fetches the loaded rows again in
   * place. If the query has changed, all three start from the first page.
   */
  page?: 'first' | 'next' | 'reload';
  /** A reload keeps this many rows, and fetches one page after them. */
  afterId?: number;
}
/** An effect's payload: the query's arguments and the step to take. */
export type PageRequest<Args = object> = Args &
  PageStep & {
    pageSize?: number;
    /** Part of the query key like an argument, but not sent to the server. */
    shouldChange?: unknown;
  };

/** The paging parameters for a service: `pageNo`, counted from 1, or `afterId`, which is an offset. */
export type PageQuery = { pageNo?: number; afterId?: number; pageSize: number };
export interface PageAnswer<Row, Extra = unknown> {
  data?: readonly (Row | null | undefined)[] | null;
  total?: number | null;
  /** Whether this is the last page, if the server says so. */
  final?: boolean;
  /** Other data in the response, such as counts or facets. */
  extra?: Extra;
}
export type FetchPage<Row, Args = unknown, Extra = unknown> = (
  query: Args & PageQuery,
) => Promise<PageAnswer<Row, Extra> | null | undefined>;

export interface PageSource<Row, Args = unknown, Extra = unknown> {
  fetch: FetchPage<Row, Args, Extra>;
  /** How the endpoint pages: by `pageNo` (the default) or by `afterId`. */
  by?: 'number' | 'offset';
  /** For an endpoint that allows any page size: a reload requests all loaded rows as one page. */
  reloadAsOnePage?: boolean;
  read(): PagedList<Row, Extra>;
  write(list: PagedList<Row, Extra>): void;
}

/** A key for the query's arguments that doesn't depend on their order. */
export function queryKey(request: object): string {
  const entries = Object.entries({ ...request, page: undefined, afterId: undefined }) as [string, unknown][];
  const given = entries.filter(
    ([name, value]) => value !== undefined && !(name === 'pageSize' && value === DEFAULT_PAGE_SIZE),
  );
  return JSON.stringify(given.sort(([a], [b]) => (a < b ? -1 : 1)));
}

let lastRequest = 0;
const running = new Set<number | undefined>();

/** `requestId` alone isn't enough: the store may drop the write that clears it. */
export const isLoading = (list: PagedList<unknown>) => running.has(list.requestId);

/**
 * Loads the first page or the next, or reloads. Rows of a different query are cleared at once; rows of the
 * same query stay until the response arrives. On failure they stay too, and the promise rejects. A request's
 * result is dropped if a newer request has started.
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
  // A numbered page can begin before `start`, because a deletion moves the later rows up.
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
  write({ ...before, requestId: id, failed: undefined });
  try {
    const answers = await Promise.all(
      offsets.map((offset) => {
        const place = by === 'number' ? { pageNo: offset / pageSize + 1 } : { afterId: offset };
        return fetch({ ...(args as Args), ...place, pageSize: size });
      }),
    );
    const list = read();
    if (list.requestId !== id) return;
    const { slots, ...fields } = joinPages(answers, offsets, size, by);
    const above = page === 'next' ? list.data : list.data.slice(0, kept);
    const rows = appendRows(above, keptGaps, slots.slice(overlap), list.data.slice(above.length));
    write({ query, total: list.total, extra: list.extra, ...fields, ...rows });
  } catch (failure) {
    if (read().requestId !== id) return;
    write({ ...read(), requestId: undefined, failed: { page, afterId } });
    throw failure;
  } finally {
    running.delete(id);
  }
}

/** Joins the responses up to the last page, with one slot for each row that the server counts, even a missing one. */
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

/** Null rows become gaps. An unchanged row keeps its object identity, so that it doesn't re-render. */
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
