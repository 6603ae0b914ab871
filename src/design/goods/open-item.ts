import { rememberPreview } from '../../item';
import type { PageServices } from '../page/contract';
import type { ThinItem } from '../records';
import { pricesOf } from './prices';
import { itemLink } from './records';

/** The item's page begins with what the list has shown of it. */
export function openItem(item: ThinItem, gotoPage: PageServices['gotoPage']) {
  rememberPreview(item.id, { ...item, lowPrice: pricesOf(item, 'strip').now });
  gotoPage(itemLink(item.id));
}
