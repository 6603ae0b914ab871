/*
 * Fills in `ChannelPage` for the e-book channel and puts a cart link, a 44 by 44 button with its
 * own drawn icon, at the header's right.
 */
import { linkTo } from '../../app/hub';
import { Pressable, Svg, createStyles, theme } from '../../kit';
import { ChannelPage } from './ChannelPage';

/**
 * Kept outside the component, so `ChannelPage` receives the same object on each render.
 */
const results = { searchType: 'ebookChannel', recommendType: 'searchResult' };

export default function EbookBookstore() {
  return (
    <ChannelPage title="电子书" path="/e-book" searchType="ebookChannel" results={results}>
      <Pressable name="购物车" link={linkTo('Cart')} style={styles.button}>
        <Svg type="gouwuche" size={22} color={theme.brand_primary} />
      </Pressable>
    </ChannelPage>
  );
}

const styles = createStyles({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
