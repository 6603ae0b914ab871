import { Refusal } from './answer';

interface Page<Row> {
  data: Row[];
  total: number;
  empty: boolean;
}

type PageQuery = Partial<Record<'pageNo' | 'afterId' | 'pageSize' | 'size', string | number>>;

const MAX_PAGE_SIZE = 100;

/** Parses a paging parameter: 0 if it is absent. A fraction such as 1.9 is refused. */
function wholeNumber(value: string | number | undefined) {
  const number = Number(value) || 0;
  if (!Number.isSafeInteger(number)) throw new Refusal(400, '分页参数有误');
  return number;
}

const sizeOf = (query: PageQuery, maxSize = MAX_PAGE_SIZE) =>
  Math.min(Math.max(wholeNumber(query.pageSize ?? query.size) || 10, 1), maxSize);

/** The offset and size of the page `pageNo`. */
export function pageWindow(query: PageQuery, maxSize?: number) {
  const size = sizeOf(query, maxSize);
  return { start: (Math.max(wholeNumber(query.pageNo), 1) - 1) * size, size };
}

/** One page of a list paged by `afterId`, which despite its name is an offset. */
export function pageAfter<Row>(rows: readonly Row[], query: PageQuery): Page<Row> {
  const start = Math.max(wholeNumber(query.afterId), 0);
  const data = rows.slice(start, start + sizeOf(query));
  return { data, total: rows.length, empty: data.length === 0 };
}

/** One page of a list paged by `pageNo`. `size` is accepted in place of `pageSize`. */
export const pageOf = <Row>(rows: readonly Row[], query: PageQuery): Page<Row> =>
  pageAfter(rows, { ...query, afterId: pageWindow(query).start });
