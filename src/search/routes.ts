import { json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const searchRoutes = defineRoutes({
  Shop: { path: 'shops/:shopId' },
  Search: {
    params: {
      keyword: 'text',
      /** `ebookChannel` and `course` search within their channel. */
      searchType: 'text',
      /** Which recommendations to show when there are no results. */
      recommendType: 'text',
      sort: 'number',
      /** "1" turns on the in-stock filter initially. */
      inStock: 'text',
      /** Filters, as the search endpoint takes them. */
      query: json('any texts'),
      /** Lists the goods of a promotion or a coupon, whose label and description are in `extra`. */
      type: 'text',
      extra: json({ label: 'text', desc: 'text' }),
      buyJoined: 'flag',
      byItem: 'flag',
    },
  },
  SearchPop: { params: { q: 'text' } },
  ShopSearch: { params: { shopId: 'id!' } },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof searchRoutes> {}
}
