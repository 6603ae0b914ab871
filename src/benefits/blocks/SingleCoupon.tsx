/*
 * Shows the first coupon of a designed page's data as a card with a picture, its texts and a
 * column for claiming. The functions in `status` turn the record and the current time into a state
 * and words. The state then picks what stands above the button: a progress bar, a countdown or a
 * stamp. A tap claims the coupon while it is open and only tells the starting time before that.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import type { ActivityIds } from '../../app/common/records';
import { DAY_MS, timeLeft, timeOf } from '../../app/hub';
import { listOf, type DesignProps } from '../../design';
import { Button, Image, Progress, PromotionTag, Text, Toast, createStyles, theme, useNow } from '../../kit';
import { Stamp } from '../Stamp';
import { comingText, getCouponStatus, textsOf, type DesignCouponActivity } from './status';
import { useReceiveByButton } from './use-receive';

interface Settings {
  icon: { src?: string };
  activityIds: ActivityIds;
}

/** `design/single-coupon`: one coupon as a card, with the share already claimed or a countdown to its start. */
export default function SingleCoupon({
  designContext,
  serviceDatas,
}: DesignProps<Settings, DesignCouponActivity[]>) {
  const receive = useReceiveByButton();
  const now = useNow();
  // Further coupons in the data are ignored. An empty list leaves `coupon` undefined.
  const [coupon] = listOf(serviceDatas);
  // React needs the same hooks in each render, so the hooks above must stay ahead of this return.
  if (!coupon?.activity) return null;
  const { id, name, desc, warmStartAt } = coupon.activity;
  // The page's settings can name the activities to claim; otherwise the button claims the coupon
  // shown. The default replaces only undefined, not null or an empty string.
  const { icon, activityIds = id } = designContext;
  const { status, text, progress } = getCouponStatus(coupon, now);
  // A fee of 10000 with a discount of 1050 gives the figure `11` and the pill `满100减11`. A fixed
  // price such as `50.00元3件` stands as a heading instead of in a pill, and so does an empty text,
  // which would otherwise leave an empty outline.
  const { figure, threshold, benefit, limit, isFixedPrice } = textsOf(coupon);
  const color = status === 'off' ? theme.gray : theme.red;
  // Used only while the state is `coming`, when it is above zero. The countdown appears once a day
  // or less is left; before that, the date is found only in the button's message.
  const msLeft = timeOf(warmStartAt) - now;
  return (
    <View role="group" aria-label={name} style={styles.card}>
      <View style={styles.picture}>
        {!!icon?.src && <Image source={{ uri: icon.src }} style={styles.picture} />}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text kind="tiny" numberOfLines={1}>
          {desc}
        </Text>
        {!!limit && <Text kind="tiny">{limit}</Text>}
        <View style={styles.worth}>
          {!!figure && <Text style={[styles.figure, { color }]}>{figure}</Text>}
          {isFixedPrice || !(threshold + benefit) ? (
            <Text kind="heading" style={{ color }}>
              {threshold}
            </Text>
          ) : (
            <PromotionTag
              tagStyle={[styles.pill, { borderColor: color }]}
              tagTextStyle={[styles.pillText, { color }]}
            >
              {threshold + benefit}
            </PromotionTag>
          )}
        </View>
      </View>
      <View style={styles.column}>
        {status === 'on' && (
          <>
            <Text kind="tiny">已抢{progress}%</Text>
            <Progress name="已抢" percent={progress} style={styles.bar} />
          </>
        )}
        {status === 'coming' && msLeft <= DAY_MS && <CouponStartCountdown msLeft={msLeft} />}
        {status === 'off' && (
          <Stamp color={theme.gray} size={44}>
            抢光
          </Stamp>
        )}
        <Button
          type={status === 'coming' ? 'ghost' : 'primary'}
          size="small"
          disabled={status === 'off'}
          onClick={() => (status === 'on' ? receive(activityIds) : Toast.info(comingText(coupon)))}
          style={styles.button}
          textStyle={styles.caption}
        >
          {text}
        </Button>
      </View>
    </View>
  );
}

/**
 * Holds no timer: it shows the time that the card passes down, and moves on when the card renders
 * with a later `now`.
 */
function CouponStartCountdown({ msLeft }: { msLeft: number }) {
  const { days, clock } = timeLeft(msLeft);
  // There is no field for days, so they are counted into the hours, 24 for each. The order of the
  // keys is the order on screen, as `Object.entries` keeps it, and the colon goes before each
  // field but the first.
  const fields = { hour: days * 24 + clock[0], minute: clock[1], second: clock[2] };
  return (
    <>
      <Text kind="tiny">距离开抢还剩</Text>
      <View role="timer" style={styles.clock}>
        {Object.entries(fields).map(([unit, value], index) => (
          <Fragment key={unit}>
            {index > 0 && <Text kind="tiny">:</Text>}
            <Text style={styles.digits}>{value}</Text>
          </Fragment>
        ))}
      </View>
    </>
  );
}

const styles = createStyles({
  card: {
    minHeight: 92,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
    paddingLeft: theme.space_sm,
    backgroundColor: theme.white,
  },
  picture: { width: 72, height: 72, borderRadius: theme.radius_sm },
  texts: { flex: 1, paddingVertical: 6 },
  name: { fontWeight: '500' },
  worth: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  figure: { fontSize: theme.font_size_display, fontWeight: '700' },
  pill: { alignSelf: 'center', borderRadius: 9 },
  pillText: { fontSize: theme.font_size_icontext },
  column: {
    width: 92,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_xs,
    backgroundColor: theme.primary_background,
  },
  bar: { width: 72, marginBottom: theme.space_xs },
  clock: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  digits: {
    width: 19,
    borderRadius: theme.radius_xs,
    fontSize: theme.font_size_caption_sm,
    color: theme.white,
    backgroundColor: theme.dark,
    textAlign: 'center',
    overflow: 'hidden',
  },
  button: { width: 72, height: 24, paddingHorizontal: 0 },
  caption: { fontSize: theme.font_size_caption },
});
