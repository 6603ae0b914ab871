/*
 * Augments the registry's Parts interface with the props of five search components, deriving each
 * type from its component's module so that a changed prop shows up wherever the part is used.
 */
import type { ComponentProps } from 'react';
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    ItemListItem: ComponentProps<typeof import('./list/ItemListItem').ItemListItem>;
    ShopCard: PropsOf<typeof import('./shop-cards/ShopCard')>;
    ShopItemList: PropsOf<typeof import('./shop/ShopItemList')>;
    SearchPopModal: PropsOf<typeof import('./pop/SearchPopModal')>;
    SearchPopIndex: PropsOf<typeof import('./pop/SearchPopIndex')>;
  }
}
