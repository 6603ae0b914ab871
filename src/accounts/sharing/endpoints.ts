/** The link is `url` when the app's sheet shared it, and `link` when WeChat's menu did. */
export type ShareRecord = { itemId: number | string } & ({ url?: string } | { link?: string });

declare module '../../app/http/endpoints' {
  interface Endpoints {
    'PUT /api/quiran/item/share/:itemId': { repeatable: true };
    /** The same endpoint, for a page that isn't an item. */
    'PUT /api/quiran/item/share/': { repeatable: true };
    'POST /api/quiran/member/share/record': { repeatable: true; body: ShareRecord };
  }
}
