import { useCallback, useRef, useState } from 'react';
import { loadPage, noRows } from './paged';
import type { PageAnswer, PagedList, PageQuery, PageRequest } from './paged';

/** Rows that a screen keeps itself. Give the list all of it: `<Pagination {...usePagedList(fetch)} />`. */
export function usePagedList<Row>(fetch: (query: PageQuery) => Promise<PageAnswer<Row>>) {
  const [dataList, setDataList] = useState<PagedList<Row>>(noRows);
  const latest = useRef(dataList);
  const getData = useCallback(
    (request: PageRequest<Row>) =>
      loadPage(
        request,
        fetch,
        () => latest.current,
        (list) => {
          latest.current = list;
          setDataList(list);
        },
      ),
    [fetch],
  );
  return { dataList, getData };
}
