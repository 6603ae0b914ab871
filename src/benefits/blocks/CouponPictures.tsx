/*
 * Lets a designed page show pictures that claim a coupon when tapped. Both blocks hand the id of
 * the tapped picture to the function from `useReceiveByPicture`, which ignores a blank id and
 * shows a message for one that is not all digits. Only the row block also records its taps.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import {
  DesignPicture,
  Layout,
  collect,
  useFrameWidth,
  type DesignProps,
  type PictureRecord,
} from '../../design';
import { createStyles, rem } from '../../kit';
import { useReceiveByPicture } from './use-receive';

interface Settings {
  couponList: (PictureRecord & { id?: string | number })[];
  couponAddr: PictureRecord & { path?: string };
}

const track = (label: string) => collect(['无线端首页', '优惠券区', label]);

/** `design/couponConfig`: a row of coupon pictures, and a last picture that links to more. */
export function CouponConfig({ designContext, gotoPage }: DesignProps<Settings>) {
  const { couponList, couponAddr = {} } = designContext;
  const receive = useReceiveByPicture();
  const coupons = couponList ?? [];
  // The extra share is for the last picture: three coupons in a frame 400 wide make four pictures
  // of 100. Without coupons the last picture takes the whole width, and the divisor is still 1.
  const size = { width: useFrameWidth(designContext) / (coupons.length + 1), height: rem(80) };
  return (
    <View style={styles.row}>
      {coupons.map(({ id, src, title = '领取优惠券' }) => (
        <DesignPicture
          key={`${id} ${src}`}
          picture={{ src, title }}
          {...size}
          onPress={() => receive(id, () => track(`优惠券领取-${id}`))}
        />
      ))}
      <DesignPicture
        picture={{ title: '领券中心', ...couponAddr }}
        {...size}
        link={linkToUrl(couponAddr.path, gotoPage)}
        onPress={couponAddr.path ? () => track('优惠券中心') : undefined}
      />
    </View>
  );
}

/** `design/multiCoupon`: a picture layout in which a tap claims a coupon. */
export function MultiCoupon(props: ComponentProps<typeof Layout>) {
  // A picture without a `couponId` does nothing when tapped.
  const receive = useReceiveByPicture();
  return (
    <Layout {...props} onPress={(picture) => receive((picture as { couponId?: string | number }).couponId)} />
  );
}

const styles = createStyles({ row: { flexDirection: 'row' } });
