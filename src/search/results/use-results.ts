import { useCallback, useState } from 'react';
import { useReloadBack, type RouteParams } from '../../app/hub';
import { usePagedList, type PageQuery } from '../../kit';
import type { SearchFacets, SearchFilterValues } from '../records';
import { SEARCH_PAGE_SIZE, getSearchResult } from '../services';
import { requestOf, withNewWords, type SearchRequest } from './request';

/** Facets and publisher are taken from the first page only. */
async function fetchHits(query: SearchRequest & PageQuery) {
  const { entities, ...facets } = await getSearchResult(query);
  return { ...entities, extra: query.pageNo === 1 ? facets : undefined };
}

/** The query and results of one result screen. */
export function useResults(params: RouteParams<'Search'>) {
  const [{ request, changes }, setSearch] = useState(() => {
    const first = requestOf(params);
    return { request: first, givenAttributes: first.attributes, changes: 0 };
  });
  // `changes` is incremented so that submitting the same keyword searches again.
  const changeFilter = useCallback(
    (change: Partial<SearchFilterValues>) =>
      setSearch((now) => {
        const next = { ...now, request: { ...now.request, ...change }, changes: now.changes + 1 };
        const { keyword } = change;
        if (keyword === undefined || keyword === now.request.keyword) return next;
        return {
          ...next,
          request: withNewWords(now.request, keyword, now.givenAttributes),
          givenAttributes: '',
        };
      }),
    [],
  );
  const list = usePagedList(fetchHits, request, { pageSize: SEARCH_PAGE_SIZE, shouldChange: changes });
  useReloadBack(list.reload);

  // Keeps the last facets while the next results load or fail, so that the filters don't disappear.
  const [known, setKnown] = useState<{ facets: SearchFacets; keyword?: string }>({ facets: {} });
  if (list.extra && list.extra !== known.facets) setKnown({ facets: list.extra, keyword: request.keyword });
  const publisher = known.keyword === request.keyword ? known.facets.shop : undefined;

  return { request, changeFilter, list, facets: known.facets, publisher };
}
