/*
 * Supplies `ChannelPage` with the e-book channel's path, search type and result parameters, and
 * places an `IconButton` linking to the cart in its header.
 */
import { linkTo } from '../../app/hub';
import { IconButton } from '../../kit';
import { ChannelPage } from './ChannelPage';

const results = { searchType: 'ebookChannel', recommendType: 'searchResult' };

export default function EbookBookstoreScreen() {
  return (
    <ChannelPage title="电子书" path="/e-book" searchType="ebookChannel" results={results}>
      <IconButton icon="wodegouwuche" name="购物车" link={linkTo('Cart')} />
    </ChannelPage>
  );
}
