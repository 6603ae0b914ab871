/*
 * Opens a sheet with one ticket for each coupon, all of them as offers to claim. The sheet's own
 * props go to the popup, and the rest, such as the callbacks for claiming and searching, to every
 * ticket.
 */
import { PopupModal, ScrollView, createStyles } from '../../kit';
import CouponItem, { type CouponItemProps } from './CouponItem';
import type { Coupon } from './records';

interface CouponsListProps extends Pick<
  CouponItemProps,
  'currentTime' | 'canSelected' | 'receiveCoupon' | 'seachCoupon'
> {
  coupons: readonly Coupon[];
  visible: boolean;
  onClose(): void;
  title?: string;
  hideBottomButton?: boolean;
  closeSize?: number;
}

/** The sheet for claiming coupons. */
export default function CouponsList(props: CouponsListProps) {
  const { coupons, visible, onClose, title = '优惠券', hideBottomButton, closeSize, ...ticket } = props;
  return (
    <PopupModal {...{ visible, title, onClose, hideBottomButton, closeSize }}>
      <ScrollView contentContainerStyle={styles.tickets}>
        {coupons.map(({ activity, display }, index) => (
          <CouponItem
            key={activity?.id}
            {...ticket}
            {...{ activity, display }}
            isFirst={!index}
            needReceive
          />
        ))}
      </ScrollView>
    </PopupModal>
  );
}

/**
 * Each ticket is outlined by a shadow 1 wide outside its box, and the padding of 1 leaves room for
 * it inside the scroller.
 */
const styles = createStyles({ tickets: { padding: 1, paddingBottom: 20 } });
