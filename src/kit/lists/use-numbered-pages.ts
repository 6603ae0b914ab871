import { noRows } from './paged';
import type { PagedList } from './paged';
import type { PagedProps } from './PagedView';
import { usePages } from './use-pages';

export interface NumberedPagesProps<Row> extends Pick<
  PagedProps<Row>,
  'getData' | 'args' | 'loading' | 'failure'
> {
  dataList?: PagedList<Row>;
  pageNo?: number;
  /** 10 unless `args` name another. */
  pageSize?: number;
}

export const pageSizeOf = (args: Record<string, unknown> | undefined) => Number(args?.['pageSize']) || 10;

/** Pages that are asked for by their numbers, or by the rows before them, until the server's count is reached. */
export function useNumberedPages<Row>({
  dataList = noRows,
  pageNo,
  pageSize,
  isAfter,
  getData,
  args,
  loading,
  failure,
}: NumberedPagesProps<Row> & { isAfter?: boolean }) {
  const size = pageSize ?? pageSizeOf(args);
  const { total = 0, empty } = dataList;
  return usePages({
    dataList,
    pageSize: size,
    pageNo,
    loading,
    failure,
    hasMore: ({ page, last }) => !empty && (isAfter ? !last : page < Math.ceil(total / size)),
    fetch: (page, oldList) => {
      const place = isAfter ? { afterId: oldList.length || null } : { pageNo: page };
      return getData?.({ oldList, ...place, pageSize: size, ...args });
    },
  });
}
