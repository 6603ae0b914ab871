import { delay, useDispatch, useNavigation } from '../../app/hub';
import type { CouponActivity } from './records';

/** The parameters of `Search` for the goods that a coupon is good for. */
export const goodsOfCoupon = ({ id, label, desc }: CouponActivity) => ({
  type: 'activity-coupon',
  query: { activityId: id },
  extra: { label, desc },
});

const SHEET_CLOSING_MS = 300;

/** What an item's page hands to its `CouponsList`. */
export function useCouponHandlers(closeSheet: () => void) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  return {
    async receiveCoupon(activityId: number, done: (isLeft: boolean) => void) {
      done(
        !(await dispatch({ type: 'common/receiveCouponPure', payload: { activityId } }).catch(() => false)),
      );
    },
    async seachCoupon(activity: CouponActivity) {
      closeSheet();
      await delay(SHEET_CLOSING_MS);
      navigate('Search', goodsOfCoupon(activity));
    },
  };
}
