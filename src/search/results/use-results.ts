import { useCallback, useState } from 'react';
import { useReloadBack, type RouteParams } from '../../app/hub';
import { usePagedList, type PageQuery } from '../../kit';
import type { SearchFacets, SearchFilterValues } from '../records';
import { SEARCH_PAGE_SIZE, getSearchResult } from '../services';
import { requestOf, type SearchRequest } from './request';

/** Facets and publisher are those found with the first page. */
async function fetchHits(query: SearchRequest & PageQuery) {
  const { entities, ...facets } = await getSearchResult(query);
  return { ...entities, extra: query.pageNo === 1 ? facets : undefined };
}

/** The search of one result screen, with its hits. */
export function useResults(params: RouteParams<'Search'>) {
  const [{ request, changes }, setSearch] = useState(() => ({ request: requestOf(params), changes: 0 }));
  // Counted, so that the same words, submitted again, search again.
  const changeFilter = useCallback(
    (change: Partial<SearchFilterValues>) =>
      setSearch((now) => ({ request: { ...now.request, ...change }, changes: now.changes + 1 })),
    [],
  );
  const list = usePagedList(fetchHits, request, { pageSize: SEARCH_PAGE_SIZE, shouldChange: changes });
  useReloadBack(list.reload);

  // The filters stay in their places while the next hits are on their way, or have failed to come.
  const [known, setKnown] = useState<{ facets: SearchFacets; keyword?: string }>({ facets: {} });
  if (list.extra && list.extra !== known.facets) setKnown({ facets: list.extra, keyword: request.keyword });
  const publisher = known.keyword === request.keyword ? known.facets.shop : undefined;

  return { request, changeFilter, list, facets: known.facets, publisher };
}
