/*
 * Shows the coupons of a designed page as tickets side by side, or in a sideways scroller when
 * there are too many. The records arrive in `serviceDatas`, and each ticket gets its state and its
 * texts from the functions in `status`. The button of a ticket either claims the coupon or, before
 * the start, tells when claiming begins.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { listOf, type DesignProps } from '../../design';
import {
  Button,
  Image,
  Pressable,
  ScrollView,
  Svg,
  Text,
  Toast,
  createStyles,
  gradient,
  theme,
  useNow,
} from '../../kit';
import { COUPON_CENTER } from '../coupons/records';
import { comingText, getCouponStatus, textsOf, type DesignCouponActivity } from './status';
import { useReceiveByButton } from './use-receive';

/** More tickets than this scroll sideways. */
const MAX_ABREAST = 3;

interface Settings {
  title: string;
  subTitle: string;
  titleLink: string;
  backgroundImage: { src?: string };
}

/** `design/n-coupon`: a row of tickets under a title. */
export default function CouponTickets({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, DesignCouponActivity[]>) {
  const { titleLink, backgroundImage } = designContext;
  // The title is cut to six characters and the subtitle to ten, as they share one row. Without a
  // title the whole heading is left out, the subtitle and the link included.
  const title = designContext.title?.slice(0, 6);
  const subTitle = designContext.subTitle?.slice(0, 10) ?? '';
  // `Ticket` and the keys below read the activity without a check, so entries that lack one must
  // go before this point. They also do not count towards the scrolling limit.
  const coupons = listOf(serviceDatas).filter(({ activity }) => activity);
  // Three tickets divide the width equally. A fourth makes the row scroll, and then each ticket
  // needs the fixed width of `narrow`, as there is no set width to divide.
  const isScrolled = coupons.length > MAX_ABREAST;
  const tickets = coupons.map((coupon) => (
    <Ticket key={coupon.activity.id} coupon={coupon} style={isScrolled ? styles.narrow : styles.share} />
  ));
  // The background picture comes first, so that the heading and the tickets are drawn over it.
  return (
    <View style={styles.block}>
      {!!backgroundImage?.src && (
        <Image source={{ uri: backgroundImage.src }} resizeMode="stretch" style={styles.ground} />
      )}
      {!!title && (
        <Pressable
          name={`${title} ${subTitle}`}
          link={linkToUrl(titleLink || COUPON_CENTER, gotoPage)}
          tight
          style={styles.titles}
        >
          <Text kind="title" style={styles.white}>
            {title}
          </Text>
          <Text kind="note" numberOfLines={1} style={[styles.white, styles.subTitle]}>
            {subTitle}
          </Text>
          <Svg type="arrowright" size={14} color={theme.white} />
        </Pressable>
      )}
      {isScrolled ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tickets}>
          {tickets}
        </ScrollView>
      ) : (
        <View style={styles.tickets}>{tickets}</View>
      )}
    </View>
  );
}

/**
 * A component of its own because it calls hooks, which could not be called in a loop over a list
 * whose length may change.
 */
function Ticket({ coupon, style }: { coupon: DesignCouponActivity; style: StyleProp<ViewStyle> }) {
  const receive = useReceiveByButton();
  const { status, text } = getCouponStatus(coupon, useNow());
  const { figure, threshold } = textsOf(coupon);
  // Splits the threshold so that its number can be bold: `满2件` becomes `满`, `2` and `件`, shown as
  // `满2件可用`. A text of another form, such as `无金额门槛`, does not match; `before` then takes the
  // whole text, and the missing `digits` leave out the rest.
  const [, before = threshold, digits, after] = /^(满)(\d+)(.*)$/.exec(threshold) ?? [];
  // A coupon that has yet to start keeps the red of an open one; only `off` turns gray.
  const ink = status === 'off' ? styles.gray : styles.red;
  return (
    <View role="group" aria-label={coupon.activity.name} style={[styles.ticket, style]}>
      <Text kind="note" numberOfLines={1}>
        {coupon.activity.name}
      </Text>
      <View style={styles.body}>
        {!!figure && <Text style={[styles.figure, ink]}>{figure}</Text>}
        <Text kind="note" numberOfLines={1} style={ink}>
          {before}
          {digits && <Text style={[styles.bold, ink]}>{digits}</Text>}
          {digits && `${after}可用`}
        </Text>
      </View>
      <Button
        type={status === 'coming' ? 'ghost' : 'primary'}
        size="small"
        disabled={status === 'off'}
        onClick={() => (status === 'on' ? receive(coupon.activity.id) : Toast.info(comingText(coupon)))}
      >
        {text}
      </Button>
    </View>
  );
}

const styles = createStyles({
  block: {
    gap: theme.space_sm,
    padding: 10,
    backgroundColor: theme.red,
    ...gradient(`linear-gradient(135deg, ${theme.red}, #DD5B3A)`),
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  titles: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm, paddingHorizontal: 2 },
  white: { color: theme.white },
  subTitle: { flex: 1 },
  tickets: { flexDirection: 'row', gap: theme.space_sm },
  share: { flex: 1 },
  narrow: { width: 100 },
  ticket: {
    alignItems: 'center',
    gap: 6,
    paddingVertical: 10,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  body: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  figure: { fontSize: 28, lineHeight: 32, fontWeight: '700' },
  bold: { fontSize: theme.font_size_caption, fontWeight: '700' },
  red: { color: theme.red },
  gray: { color: theme.gray },
});
