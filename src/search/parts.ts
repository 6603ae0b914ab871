import type { ComponentProps } from 'react';
import type { SearchType } from '../app/common/records';
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    ItemListItem: ComponentProps<typeof import('./list/ItemListItem').ItemListItem>;
    ItemList: PropsOf<typeof import('./list/ItemList')>;
    SearchBackToTop: PropsOf<typeof import('./list/SearchBackToTop')>;
    ShopCard: PropsOf<typeof import('./shop-cards/ShopCard')>;
    SearchPopModal: {
      visible: boolean;
      searchType?: SearchType;
      q: string;
      onClose(): void;
      onSearchInputSubmit(keyword: string): void;
    };
  }
  interface Modules {
    /** It has a `name` of its own, which `<Part>` can't pass on. */
    PublisherCard: typeof import('./shop-cards/PublisherCard').default;
  }
}
