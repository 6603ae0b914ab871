/*
 * Lets the user tick one coupon or none for the order in `cart.preOrder`. The route's ids seed a
 * pending choice and the rows toggle it. The button and the page's back action both run
 * `confirmCoupon`, so going back applies the choice as well.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { CloseScreen, useDispatch, useNavigation, useRoute, useShop } from '../../app/hub';
import { BasePage, Button, TabBar, createStyles, safeBottom, theme } from '../../kit';
import CouponsExchange from '../coupons/CouponsExchange';
import { NONE, usePendingChoice } from './choice';
import { PickerRows } from './PickerRows';

const tabs = [{ label: '可使用' }, { label: '未满足要求' }];

/** The coupon picker of the order that is being confirmed, as a page of its own. */
export default function UseCouponsScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { params } = useRoute('UseCoupons');
  // `hasOrder` tells a missing order, which closes the screen, from an order without coupon data,
  // which shows an empty list.
  const { hasOrder, couponInfo } = useShop(({ cart }) => ({
    hasOrder: !!cart.preOrder,
    couponInfo: cart.preOrder?.couponInfo,
  }));
  const [choice, toggle] = usePendingChoice([params.currentPromotionId ?? NONE, params.benefitId ?? NONE]);
  const [tab, setTab] = useState(0);
  // Tab 1 lists the coupons that don't qualify. The flag is set on copies, which leaves the
  // store's entries unchanged, and makes `PromotionItem` draw them without a checkbox.
  const entries = tab
    ? couponInfo?.unavailableList?.map((entry) => ({ ...entry, canNotUse: true }))
    : couponInfo?.availableList;

  const [platformActivityId, benefitId] = choice;
  // Leaves at once, without waiting for the refresh. With nothing ticked, both ids go out as -1.
  const confirmCoupon = () => {
    void dispatch({ type: 'cart/refreshPreOrderPromotion', payload: { platformActivityId, benefitId } });
    goBack();
  };
  // Stands after the hooks, which React needs to run in the same order on every draw.
  if (!hasOrder) return <CloseScreen />;
  return (
    <BasePage title="选择优惠券" onGoBack={confirmCoupon} style={styles.page}>
      <View style={styles.picker}>
        <CouponsExchange
          couponExchangeSuceess={() => void dispatch({ type: 'cart/refreshPreOrderPromotion' })}
        />
        <TabBar tabs={tabs} activeTab={tab} goToPage={setTab} isAutoSize={false} />
        <PickerRows key={tab} entries={entries} choice={choice} onToggle={toggle} isCouponSelect />
        <Button type="primary" size="large" onClick={confirmCoupon}>
          确认
        </Button>
      </View>
    </BasePage>
  );
}

const styles = createStyles({
  page: { paddingBottom: safeBottom, backgroundColor: theme.white },
  picker: { flex: 1, paddingHorizontal: theme.space_md, paddingVertical: 6 },
});
