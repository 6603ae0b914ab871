import type { ActivityIds } from '../../app/common/records';
import type { Id } from '../../app/http/endpoints';
import { alreadyReported, useDispatch } from '../../app/hub';
import { Toast } from '../../kit';

/** Claims a coupon when its picture is tapped. The id was typed by the page's designer and may be blank. */
export function useReceiveByPicture() {
  const dispatch = useDispatch();
  return (id: Id | null | undefined, track?: () => void) => {
    const activityId = id ?? '';
    if (!String(activityId).trim()) return;
    track?.();
    if (/^\d+$/.test(String(activityId)))
      void dispatch({ type: 'common/receiveCoupon', payload: { activityId } });
    else Toast.fail('无效活动', 1);
  };
}

/** Claims a coupon from the button of a ticket or a card. */
export function useReceiveByButton() {
  const dispatch = useDispatch();
  return (activityId: ActivityIds) =>
    dispatch({ type: 'common/receiveCouponPure', payload: { activityId } }).then(
      (received) => Toast.info(received ? '领取成功：请到个人中心-我的优惠券查看优惠券' : '领取优惠券失败'),
      alreadyReported,
    );
}
