/*
 * Draws one coupon, either as an offer to claim or as a coupon that the user holds; `needReceive`
 * tells which. An offer passes a callback to the parent's `receiveCoupon`, and the answer is kept
 * in `canReceived`, which brings up the stamp and changes the action. For a held coupon,
 * `usedStatus` and the valid period choose the action. The value, the rules and the colour of the
 * left part come from the functions in `ticket`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { formatPeriod, linkTo, numberOf } from '../../app/hub';
import { goodsOfCoupon } from '../../item';
import { Button, PromotionTag, Text, createStyles, gradient, theme } from '../../kit';
import { Stamp } from '../Stamp';
import { INVALID, UNUSED, type Coupon, type CouponActivity } from './records';
import { isInValidPeriod, appearanceOf, valueOf, type TicketContext } from './ticket';

export interface CouponItemProps extends Coupon, TicketContext {
  isFirst?: boolean;
  /** The coupon can be claimed. Otherwise `usedStatus` decides which actions it has. */
  needReceive?: boolean;
  /**
   * Tells of a claim that the parent already knows about. One made on this ticket is kept in
   * `canReceived`.
   */
  hasReceived?: boolean;
  /** Calls `receiveCallback(false)` once the user has the coupon. */
  receiveCoupon?(activityId: number, receiveCallback: (isLeft: boolean) => void): unknown;
  /** Opens the goods that the coupon applies to. */
  seachCoupon?(activity: CouponActivity): unknown;
  /**
   * Set in the user's own list. It gives the description a second line and allows the tag about
   * where the coupon can be used.
   */
  inMyCoupons?: boolean;
}

/**
 * One white dot is drawn for each entry, spread evenly down the right edge of the value part. The
 * numbers serve only as keys.
 */
const holes = [0, 1, 2, 3, 4, 5, 6];

/** The coupon ticket: its value on the left, its terms and action on the right. */
export default function CouponItem(coupon: CouponItemProps) {
  const { activity, needReceive, receiveCoupon, seachCoupon, inMyCoupons, errorMsg } = coupon;
  // Made a number first, because the comparisons below are strict.
  const usedStatus = numberOf(coupon.usedStatus);
  // React calls `Date.now` only for the first render, so the colour and the action are judged by
  // one and the same moment for as long as the ticket is mounted.
  const [now] = useState(Date.now);
  // Goes from true to false and never back. The ticket therefore needs a key that belongs to its
  // coupon, or another coupon could inherit the stamp.
  const [canReceived, setCanReceived] = useState(true);
  // A held coupon never gets the stamp, whatever `hasReceived` says.
  const isStamped = needReceive && (coupon.hasReceived || !canReceived);
  const { sign, figure, unit, rules } = valueOf(coupon);
  const partnerColor = usedStatus === UNUSED ? theme.brand_primary : theme.gray;

  // The order of the checks matters. Offers are dealt with first and never reach the checks of
  // `usedStatus`, which are for held coupons.
  function action() {
    const button = { type: 'ghost', size: 'small', style: styles.button, textStyle: styles.caption } as const;
    if (!activity) return null;
    if (needReceive && !isStamped) {
      // Only an exact `false` marks the coupon as claimed. After any other answer the claim button
      // stays.
      const receiveCallback = (isLeft: boolean) => isLeft === false && setCanReceived(false);
      return (
        <Button {...button} onClick={() => receiveCoupon?.(activity.id, receiveCallback)}>
          立即领取
        </Button>
      );
    }
    // From here on an offer has been claimed. It can lead to its goods only if the parent passed
    // `seachCoupon`; otherwise a note takes the button's place.
    if (needReceive && !seachCoupon) return <Text kind="note">已领取</Text>;
    if (needReceive)
      return (
        <Button {...button} onClick={() => seachCoupon?.(activity)}>
          立即使用
        </Button>
      );
    if (usedStatus === INVALID) return <Text kind="note">已失效</Text>;
    // Any other state, such as a used coupon, has neither a button nor a note.
    if (usedStatus !== UNUSED) return null;
    // Being unused is not enough: outside its valid period the coupon gets a note instead of the
    // link to its goods.
    if (!isInValidPeriod(coupon, now)) return <Text kind="note">暂无法使用</Text>;
    return (
      <Button {...button} link={linkTo('Search', goodsOfCoupon(activity))}>
        立即使用
      </Button>
    );
  }

  // Each ticket carries the gap above itself, so a caller that leaves out `isFirst` gets it on the
  // first one too.
  return (
    <View role="group" aria-label={activity?.desc} style={[styles.ticket, !coupon.isFirst && styles.further]}>
      <View style={[styles.value, styles[appearanceOf(coupon, now)]]}>
        <Text numberOfLines={1} style={styles.figure}>
          {sign && <Text style={styles.mark}>{sign}</Text>}
          {figure}
          {unit && <Text style={styles.mark}>{unit}</Text>}
        </Text>
        {rules.map((rule) => (
          <Text key={rule} style={styles.rule}>
            {rule}
          </Text>
        ))}
        <View style={styles.perforation}>
          {holes.map((hole) => (
            <View key={hole} style={styles.hole} />
          ))}
        </View>
      </View>
      <View style={styles.terms}>
        <View style={[styles.about, isStamped && styles.besideStamp]}>
          {!!activity?.desc && (
            <Text numberOfLines={inMyCoupons ? 2 : 1} style={styles.title}>
              {activity.desc}
            </Text>
          )}
          {inMyCoupons && activity?.extra?.shoppingMallAvailable === 'false' && (
            <PromotionTag tagStyle={{ borderColor: partnerColor }} tagTextStyle={{ color: partnerColor }}>
              仅学习强国APP内使用
            </PromotionTag>
          )}
          {!!coupon.extra?.fitShop && <Text kind="note">{coupon.extra.fitShop}</Text>}
        </View>
        <View style={styles.foot}>
          <Text kind="tiny" style={styles.period}>
            {formatPeriod(coupon.startAt ?? activity?.startAt, coupon.expiredAt ?? activity?.expiredAt)}
          </Text>
          {action()}
        </View>
        {!!errorMsg && <Text style={styles.error}>{errorMsg}</Text>}
      </View>
      {isStamped && (
        <Stamp color={theme.brand_primary} style={styles.stamp}>
          已领取
        </Stamp>
      )}
    </View>
  );
}

/**
 * `normal`, `inactive` and `gray` are looked up by the name that `appearanceOf` returns, so they
 * must be renamed together with it. `besideStamp` keeps the description clear of the stamp: 56 and
 * the padding of 8 make 64, while the stamp, 50 wide and 10 from the edge, reaches 60 before any
 * scaling.
 */
const styles = createStyles({
  ticket: {
    minHeight: 100,
    flexDirection: 'row',
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    boxShadow: `0 0 0 1px ${theme.color_border}`,
    overflow: 'hidden',
  },
  further: { marginTop: 10 },
  value: { width: '32%', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  normal: { backgroundColor: theme.red, ...gradient(`linear-gradient(135deg, #DB4A3A, ${theme.red})`) },
  inactive: { backgroundColor: '#A5645F' },
  gray: { backgroundColor: theme.gray },
  perforation: { position: 'absolute', top: 0, right: -3, bottom: 0, justifyContent: 'space-evenly' },
  hole: { width: 6, height: 6, borderRadius: 3, backgroundColor: theme.white },
  figure: { fontSize: theme.font_size_display, fontWeight: '600', color: theme.white },
  mark: { fontSize: theme.font_size_caption, color: theme.white },
  rule: { fontSize: theme.font_size_caption_sm, color: theme.white, textAlign: 'center' },
  terms: { flex: 1, justifyContent: 'space-between', paddingVertical: 10, paddingLeft: 12, paddingRight: 8 },
  about: { gap: 2 },
  besideStamp: { paddingRight: 56 },
  title: { fontWeight: '500' },
  foot: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  period: { flex: 1 },
  button: { height: 26, paddingHorizontal: 9 },
  caption: { fontSize: theme.font_size_caption },
  error: { fontSize: theme.font_size_caption_sm, color: theme.red },
  stamp: { position: 'absolute', top: 6, right: 10, opacity: 0.7 },
});
