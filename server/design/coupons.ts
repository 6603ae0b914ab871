/*
 * Builds the coupon centre page and the gift page where a phone number is exchanged for two
 * coupons. Both name coupon activities by fixed id and look them up each time a page is built, so
 * the remaining and used counts are as fresh as the built page. `recordOf` supplies the data that
 * blocks receive, while `pictureOf` supplies images and titles for their settings.
 */
import type { DesignCouponActivity } from '../../src/benefits/blocks/status';
import { findActivity, handedOut, labelOf, leftOf, offerOf, windowOf } from '../coupons/activities';
import { itemsOfActivity } from '../coupons/goods';
import { banner, card, goods, picture } from './blocks';
import { liked } from './choices';
import { block, framed, type Page } from './page';

/**
 * The id must belong to an existing activity: the lookup is asserted, so an undefined result
 * throws at `one.name` and the page isn't built.
 */
function recordOf(id: number): DesignCouponActivity {
  const one = findActivity(id)!;
  return {
    activity: { id, name: one.name, desc: one.scope.text, ...windowOf(one) },
    display: offerOf(one).display,
    remain: { totalRemain: leftOf(one), totalUsed: handedOut(one).count },
  };
}

/**
 * The number ends the picture's file name, so activity 602 as `half` gives
 * `/picture/coupon/602-2.png`.
 */
const shapes = { tile: 1, half: 2, whole: 3 };
const pictureOf = (id: number, shape: keyof typeof shapes) => ({
  src: `/picture/coupon/${id}-${shapes[shape]}.png`,
  title: findActivity(id)!.name + labelOf(findActivity(id)!),
});

/**
 * The activity's best-selling item lends its picture as the icon. The activity must therefore
 * cover at least one item; with none, `best` is undefined and reading its id throws.
 */
function singleCoupon(id: number) {
  const [best] = itemsOfActivity(id).toSorted((a, b) => b.sales - a.sales);
  const icon = { src: `/picture/item/${best!.id}.png` };
  return framed(card, block('single-coupon', { activityIds: String(id), icon }, [recordOf(id)]));
}

export const couponCentre = (): Page => ({
  title: '领券中心',
  blocks: [
    picture('coupons-head', '', true),
    framed(
      card,
      block(
        'n-coupon',
        { title: '今日好券', subTitle: '领到的券在这里', titleLink: '/user/coupons' },
        [511, 516, 515, 513, 514].map(recordOf),
      ),
    ),
    framed(
      card,
      block('couponConfig', {
        couponList: [512, 513, 514].map((id) => ({ id: String(id), ...pictureOf(id, 'tile') })),
        couponAddr: { path: '/activity/coupon-grab', src: '/picture/coupon-tile.png', title: '书友礼包' },
      }),
    ),
    ...[518, 519, 517].map(singleCoupon),
    framed(
      card,
      block('multiCoupon', {
        height: 160,
        structure: 'x',
        data: {
          proportion: '1:1',
          children: [
            [602, 604],
            [606, 613],
          ].map((ids) => ({
            proportion: '1:1',
            images: ids.map((id) => ({ couponId: String(id), ...pictureOf(id, 'half') })),
          })),
        },
      }),
    ),
    goods('领完券，挑书去', liked(12)),
  ],
});

/**
 * Here `couponId` stays a number, while the picture blocks of the coupon centre take it as a
 * string.
 */
export const couponGrab = (): Page => ({
  title: '书友礼包',
  share: {
    shareTitle: '书友礼包',
    shareSubTitle: '输入手机号，领两张优惠券',
    shareImg: banner('coupons-head'),
  },
  blocks: [
    block('distributeCoupon', {
      couponList: [521, 522].map((couponId) => ({ couponId, ...pictureOf(couponId, 'whole') })),
      explainLink: '/articlewebview?article=couponGrabNote',
      bgImage: { src: '/picture/grab.png' },
      successBgImage: { src: '/picture/grab.png' },
    }),
  ],
});
