import { noRows } from './paged';
import type { PagedList } from './paged';
import { PagedView } from './PagedView';
import type { PagedProps } from './PagedView';
import { pageSizeOf } from './use-numbered-pages';
import { usePages } from './use-pages';

interface PaginationFlowProps<Row> extends PagedProps<Row> {
  dataList?: Partial<PagedList<Row>>;
  /** The owner's word that no row follows; `final` of the rows unless given. */
  isNoMore?: boolean;
}

/** A list that asks for the rows after those it shows, until its owner says that no more follow. */
export function PaginationFlow<Row>({
  dataList = noRows,
  isNoMore = dataList.final,
  ...props
}: PaginationFlowProps<Row>) {
  const { getData, args, loading, failure } = props;
  const pages = usePages({
    dataList,
    pageSize: pageSizeOf(args),
    loading,
    failure,
    hasMore: () => !!getData && !isNoMore,
    fetch: (_page, oldList) => getData?.({ ...args, afterId: oldList.length }),
  });
  return <PagedView {...props} pages={pages} isEmpty={dataList.empty} scrollThrottle={50} />;
}
