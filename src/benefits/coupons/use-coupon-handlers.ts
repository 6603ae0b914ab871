import { alreadyReported, delay, useDispatch, useNavigation } from '../../app/hub';
import type { CouponActivity } from './records';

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
      done(
        !(await dispatch({ type: 'common/receiveCouponPure', payload: { activityId } }).catch(
          alreadyReported,
        )),
      );
    },
    async seachCoupon(activity: CouponActivity) {
      closeSheet();
      await delay(SHEET_CLOSING_MS);
      navigate('Search', goodsOfCoupon(activity));
    },
  };
}
