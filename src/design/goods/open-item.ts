import { linkToUrl } from '../../app/hub';
import { rememberPreview } from '../../item';
import type { PageServices } from '../page/contract';
import type { ThinItem } from '../records';
import { pricesOf } from './prices';
import { itemLink } from './records';

/** The props of a card that opens an item. The item's page shows the card's data while it loads. */
export const itemLinkProps = (item: ThinItem, gotoPage: PageServices['gotoPage']) => ({
  link: linkToUrl(itemLink(item.id), gotoPage),
  onPress: () => rememberPreview(item.id, { ...item, lowPrice: pricesOf(item, 'strip').now }),
});
