/*
 * Shows a button that opens the shop's coupon list. The list reports back through callbacks:
 * receiving a coupon goes through the store, while picking an activity closes the list and opens a
 * search.
 */
import { useState } from 'react';
import { alreadyReported, Part, useDispatch, useNavigation } from '../../app/hub';
import { Pressable, Svg, createStyles, theme } from '../../kit';
import type { CouponOffer } from '../records';

/** The coupons that a shop offers. */
export function ShopCoupons({ coupons }: { coupons: readonly CouponOffer[] }) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  // Both the time of opening and the open flag: undefined means closed. `currentTime` therefore
  // stays fixed while the list is open.
  const [openedAt, setOpenedAt] = useState<number>();
  const close = () => setOpenedAt(undefined);
  // Must stay below the hooks, which React needs in the same order on each render.
  if (!coupons.length) return null;
  const receive = async (couponId: number, done: (isLeft: boolean) => void) => {
    const received = await dispatch({ type: 'shop/receiveCoupon', payload: { couponId } }).catch(
      alreadyReported,
    );
    if (received) done(false);
  };
  const searchFor = ({ id: activityId, label, desc }: CouponOffer['activity']) => {
    // Otherwise the list would still be open on return to a screen that stayed mounted.
    close();
    navigate('Search', {
      reloadBack: true,
      type: 'activity-coupon',
      query: { activityId },
      extra: { label, desc },
    });
  };
  return (
    <>
      <Pressable role="button" name="优惠券" onPress={() => setOpenedAt(Date.now())} style={styles.button}>
        <Svg type="youhuiquan" size={22} color={theme.brand_primary} />
      </Pressable>
      {openedAt !== undefined && (
        <Part
          name="CouponsList"
          visible
          coupons={coupons}
          currentTime={openedAt}
          receiveCoupon={receive}
          seachCoupon={searchFor}
          onClose={close}
        />
      )}
    </>
  );
}

const styles = createStyles({ button: { marginLeft: 8 } });
