import { alreadyReported, delay, useDispatch, useNavigation } from '../../app/hub';
import { Toast } from '../../kit';
import type { CouponActivity } from '../../benefits/coupons/records';

/** The `Search` parameters for the goods that a coupon applies to. */
export const goodsOfCoupon = ({ id, label, desc }: CouponActivity) => ({
  type: 'activity-coupon',
  query: { activityId: id },
  extra: { label, desc },
});

const SHEET_CLOSING_MS = 300;

/** The handlers that an item's page passes to its `CouponsList`. */
export function useCouponHandlers(closeSheet: () => void) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  return {
    async receiveCoupon(activityId: number, done: (isLeft: boolean) => void) {
      try {
        const isReceived = !!(await dispatch({ type: 'common/receiveCouponPure', payload: { activityId } }));
        // The ticket itself shows a success.
        if (!isReceived) Toast.info('领取优惠券失败');
        done(!isReceived);
      } catch (failure) {
        alreadyReported(failure);
      }
    },
    async seachCoupon(activity: CouponActivity) {
      closeSheet();
      await delay(SHEET_CLOSING_MS);
      navigate('Search', goodsOfCoupon(activity));
    },
  };
}
