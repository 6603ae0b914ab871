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
      /** The recommendations for a search without hits. */
      recommendType: 'text',
      sort: 'number',
      /** "1" begins with only what is in stock. */
      inStock: 'text',
      /** Filters, as the search endpoint takes them. */
      query: json<Record<string, string | number | undefined>>(),
      /** The goods of a promotion or a coupon, with its words in `extra`. */
      type: 'text',
      extra: json<{ label?: string; desc?: string }>(),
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
