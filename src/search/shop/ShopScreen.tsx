/*
 * Joins a publisher's designed page and its goods in one scrolling list. The route's `shopId`
 * serves as the publisher's id throughout: for the goods, for the designed page and for searches
 * from the header. The design is passed to the list as its header, so it disappears with an empty
 * list.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { Part, useModule, useNavigation, useRoute } from '../../app/hub';
import { BasePage, Popover, Svg, createStyles, getWindowHeight, theme, type PageQuery } from '../../kit';
import { shopSearch } from '../services';
import { ShopHeader } from './ShopHeader';
import ShopItemList, { type ShopItemQuery } from './ShopItemList';

/**
 * Renames `shopId` to the `publisherId` that the endpoint takes. It stands outside the component
 * so that the list gets the same function on each render.
 */
const searchPublisher = ({ shopId, ...query }: ShopItemQuery & PageQuery) =>
  shopSearch({ ...query, publisherId: shopId });

/** A publisher's page: its designed page above all its goods. */
export default function ShopScreen() {
  const { shopId } = useRoute('Shop').params;
  const { goHome } = useNavigation();
  const { module, failed } = useModule('DesignPart');
  // A failed module no longer counts as coming, so the reserved height is given up and the goods
  // move up.
  const isComing = !module && !failed;
  // Memoized so that the element changes only with the shop or the loading state, and other
  // renders of the screen leave the designed page alone.
  const design = useMemo(() => {
    const ids = { shopId, publisherId: shopId };
    // The goods wait below the window, or the designed page would push them down.
    const height = getWindowHeight();
    return (
      <View style={[styles.design, isComing && { minHeight: height }]}>
        <Part
          name="DesignPart"
          path="/index"
          owner={shopId}
          params={ids}
          inject={ids}
          heightBefore={height}
        />
      </View>
    );
  }, [shopId, isComing]);
  const menu = (
    <Popover
      name="更多"
      triggerComponent={
        <View style={styles.more}>
          <Svg type="gengduo" color={theme.brand_primary} />
        </View>
      }
      overlay={(Item) => <Item onClick={() => goHome('Index')}>首页</Item>}
    />
  );
  return (
    <BasePage heading="出版社" header={<ShopHeader shopId={shopId} rightComponent={menu} />}>
      <ShopItemList shopId={shopId} getData={searchPublisher} header={design} />
    </BasePage>
  );
}

const styles = createStyles({
  // Cancels the list's margins, so that the designed page is full width.
  design: { marginHorizontal: -theme.space_md, marginBottom: theme.space_sm },
  more: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
