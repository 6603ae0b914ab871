/** The rows of a paged list, as its model or screen keeps them. */
export interface PagedList<Row> {
  /** Every row loaded so far. */
  readonly data: readonly Row[];
  /** The server's count of rows for the query. */
  readonly total?: number;
  /** The page that came last brought no rows. */
  readonly empty?: boolean;
  /** The server's word that no row follows, where it gives it. */
  readonly final?: boolean;
  /** The request whose answer counts; those of earlier ones come too late. */
  readonly asked?: number;
  readonly failed?: boolean;
}
export const noRows: PagedList<never> = { data: [] };

export interface PageQuery {
  pageNo?: number;
  /** The number of rows before the page. */
  afterId?: number | null;
  pageSize?: number;
  [key: string]: unknown;
}
/** What a list hands to `getData`: the place of the page, the list's `args`, and the rows to append to. */
export interface PageRequest<Row> extends PageQuery {
  /** A list that pages by `afterId` alone leaves it out. */
  oldList?: readonly Row[];
}
export interface PageAnswer<Row> {
  data?: readonly Row[] | null;
  total?: number;
  final?: boolean;
}

export type PagedEvent<Row> =
  | { type: 'ask'; id: number }
  | { type: 'answer'; id: number; oldList: readonly Row[]; answer: PageAnswer<Row> }
  | { type: 'failure'; id: number };

/** Rows stay through a failure, and until the first page of a new query is here. */
export function paged<Row>(list: PagedList<Row>, event: PagedEvent<Row>): PagedList<Row> {
  if (event.type === 'ask') return { ...list, asked: event.id, failed: false };
  if (event.id !== list.asked) return list;
  if (event.type === 'failure') return { ...list, asked: undefined, failed: true };
  const { data, total, final } = event.answer;
  return { data: [...event.oldList, ...(data ?? [])], total, final, empty: !data?.length };
}

let requests = 0;

/**
 * Fetches a page and keeps it, for the effects of models:
 *
 *   getCouponList: ({ payload }, { state, put }) =>
 *     loadPage(payload, getCoupons, () => state().couponList, (couponList) => put({ couponList })),
 *
 * What comes of a request that a later one has overtaken is dropped. A failure leaves the rows and rejects.
 */
export async function loadPage<Row>(
  { oldList: given, ...query }: PageRequest<Row>,
  fetch: (query: PageQuery) => Promise<PageAnswer<Row>>,
  read: () => PagedList<Row>,
  write: (list: PagedList<Row>) => void,
): Promise<PagedList<Row>> {
  const id = ++requests;
  const oldList = given ?? read().data.slice(0, query.afterId ?? 0);
  const tell = (event: PagedEvent<Row>) => {
    const list = read();
    const next = paged(list, event);
    if (next !== list) write(next);
  };
  tell({ type: 'ask', id });
  try {
    tell({ type: 'answer', id, oldList, answer: await fetch(query) });
  } catch (failure) {
    if (read().asked !== id) return read();
    tell({ type: 'failure', id });
    throw failure;
  }
  return read();
}
