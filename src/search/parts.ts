import type { ComponentProps } from 'react';
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    ItemListItem: ComponentProps<typeof import('./list/ItemListItem').ItemListItem>;
    ItemList: PropsOf<typeof import('./list/ItemList')>;
    SearchBackToTop: PropsOf<typeof import('./list/SearchBackToTop')>;
    ShopCard: PropsOf<typeof import('./shop-cards/ShopCard')>;
    ShopItemList: PropsOf<typeof import('./shop/ShopItemList')>;
    SearchPopModal: PropsOf<typeof import('./pop/SearchPopModal')>;
    SearchPopIndex: PropsOf<typeof import('./pop/SearchPopIndex')>;
  }
  interface Modules {
    /** It has a `name` of its own, which `<Part>` can't pass on. */
    PublisherCard: typeof import('./shop-cards/PublisherCard').default;
  }
}
