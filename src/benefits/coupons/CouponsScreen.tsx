/*
 * Lists the user's coupons under three tabs, below a field that exchanges a code for a coupon. The
 * chosen tab sets the `state` that the paged list asks for, while the coupons and the counts on
 * the tabs are read from `user.couponList` in the shop. A successful exchange and a refresh of the
 * page both restart that list.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { UserCoupon } from '../../accounts/user-data/records';
import { linkToUrl, useDispatch, useRoute, useShop } from '../../app/hub';
import {
  BasePage,
  BottomButton,
  Button,
  Pagination,
  TabBar,
  createStyles,
  theme,
  usePagedList,
} from '../../kit';
import CouponItem from './CouponItem';
import CouponsExchange from './CouponsExchange';
import { NoCoupons } from './NoCoupons';
import { COUPON_CENTER, INVALID, UNUSED, USED } from './records';

/**
 * The route picks a tab by its position here, so a new order would change where existing links
 * lead.
 */
const kinds = [
  { key: '已领取', state: UNUSED, counter: 'availableCount' },
  { key: '已使用', state: USED, counter: 'usedCount' },
  { key: '已失效', state: INVALID, counter: 'expiredCount' },
] as const;

const renderCouponItem = (coupon: UserCoupon) => (
  <View style={styles.row}>
    <CouponItem {...coupon} inMyCoupons />
  </View>
);

/** The coupons that the user holds. */
export default function CouponsScreen() {
  const dispatch = useDispatch();
  const { activeTabIndex = 1 } = useRoute('Coupons', 'CouponsPage').params;
  // The route counts from 1, so 2 opens the tab at index 1. A number without a tab, such as 0 or
  // 4, opens the first.
  const [tab, setTab] = useState(kinds[activeTabIndex - 1] ? activeTabIndex - 1 : 0);
  const couponList = useShop(({ user }) => user.couponList);
  const list = usePagedList(
    {
      dataList: couponList,
      getData: (params) => dispatch({ type: 'user/getCouponList', payload: { params } }),
    },
    { state: kinds[tab]!.state },
    { reloadOnReturn: true },
  );
  // A count that is zero or missing leaves the bare name, without brackets.
  const tabs = kinds.map(({ key, counter }) => ({
    key,
    label: couponList[counter] ? `${key}(${couponList[counter]})` : key,
  }));
  const toCenter = (
    <Button type="primary" size="large" link={linkToUrl(COUPON_CENTER)}>
      去领券中心
    </Button>
  );
  return (
    <BasePage title="我的优惠券" handleRefresh={list.restart}>
      <View style={styles.head}>
        <CouponsExchange couponExchangeSuceess={list.restart} style={styles.exchange} />
        <TabBar tabs={tabs} activeTab={tab} goToPage={setTab} isAutoSize={false} />
      </View>
      <Pagination
        list={list}
        renderRow={renderCouponItem}
        emptyComponent={<NoCoupons>{toCenter}</NoCoupons>}
      />
      {list.status === 'ready' && <BottomButton link={linkToUrl(COUPON_CENTER)}>去领券中心</BottomButton>}
    </BasePage>
  );
}

const styles = createStyles({
  head: { backgroundColor: theme.white },
  exchange: { marginHorizontal: theme.space_md, marginVertical: theme.space_xs },
  row: { paddingHorizontal: theme.space_md },
});
