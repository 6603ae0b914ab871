interface Page<Row> {
  data: Row[];
  total: number;
  empty: boolean;
}

type PageQuery = Partial<Record<'pageNo' | 'pageSize' | 'size', string | number>>;

/** One page of a list, as all paged endpoints answer it; `size` is another name for the page size. */
export function pageOf<Row>(rows: readonly Row[], query: PageQuery): Page<Row> {
  const size = Math.min(Math.max(Number(query.pageSize ?? query.size) || 10, 1), 100);
  const start = (Math.max(Number(query.pageNo) || 1, 1) - 1) * size;
  const data = rows.slice(start, start + size);
  return { data, total: rows.length, empty: data.length === 0 };
}
