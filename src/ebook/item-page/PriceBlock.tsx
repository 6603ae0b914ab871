/*
 * Draws the cover, name and price of a book, and the terms of its presale or price drop.
 * EbookItemInfo settles which prices to show and whether the rules dialog is open, while
 * ActivityTime holds the parts that depend on the current time. Without an activity only the plain
 * price line is left.
 */
import { useState } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';
import { timeLeft, timeOf, useNavigation, useShop } from '../../app/hub';
import { type PriceActivity } from '../../item';
import type { FullItem, SkuActivity } from '../../item/records';
import {
  BoxedClock,
  Image,
  Pressable,
  Price,
  PromotionTag,
  Svg,
  Text,
  createStyles,
  priceText,
  theme,
  useNow,
} from '../../kit';
import { firstAmount, getSkuPrice } from './offer';
import { EbookItemNote } from './RulesDialog';

/**
 * Also the props of the bottom bar, so both take the price and the activity from one place. The
 * offer is the sku's record with the dates; activity is the state derived from it, with kind and
 * phase.
 */
export interface OfferProps {
  item: FullItem;
  price: number | null | undefined;
  offer: SkuActivity;
  activity: PriceActivity | undefined;
}

const words = { presale: '预售', drop: '直降' };
/**
 * Used only while the activity is on; before that, both kinds share the planned colour.
 */
const runningColors = { presale: theme.activity_tag_presell, drop: theme.book_drop_color };

/** Cover, name and price, and the terms of a price drop or a presale. */
export function EbookItemInfo({ item, price, offer, activity }: OfferProps) {
  const { navigate } = useNavigation();
  // Kept here because the button that opens the dialog sits in the price tag, while the dialog is
  // rendered beside the whole block, and only if there is an activity.
  const [showsRules, setShowsRules] = useState(false);
  const { name, mainImage } = item.fullItemDTO.item;
  // A missing original price becomes 0, which is never above a real price, so nothing is struck
  // through.
  const originPrice = firstAmount(item.fullItemDTO.skus?.[0]?.extraPrice?.originalPrice) ?? 0;
  // Before a drop starts, the coloured tag shows the coming price, so the price to pay now needs
  // its own line below.
  const isPlannedDrop = activity?.kind === 'drop' && activity.phase === 'before';
  const skuPrice = getSkuPrice(item);
  // Draws the original price only if it is higher than the price beside it: 5000 against 3000 is
  // drawn, 5000 against 5000 is not. In the tag of a planned drop the comparison is with the
  // current sku price, so an original price that is still being charged isn't struck through
  // early.
  const struck = (above: number | null | undefined, style?: StyleProp<TextStyle>) =>
    originPrice > (above ?? 0) && (
      <Text kind="note" style={[styles.struck, style]}>
        {priceText(originPrice)}
      </Text>
    );

  return (
    <>
      <View style={styles.head}>
        <Pressable
          role="button"
          name="查看封面"
          onPress={() =>
            mainImage && navigate('ImageView', { images: [{ url: mainImage }], active_index: 0 })
          }
        >
          <Image source={{ uri: mainImage }} resizeMode="cover" style={styles.cover} />
        </Pressable>
        <View style={styles.column}>
          <PromotionTag tagStyle={styles.kind}>电子书</PromotionTag>
          <Text kind="title" numberOfLines={3} style={styles.name}>
            {name}
          </Text>
          {activity ? (
            <View
              style={[
                styles.line,
                styles.tag,
                {
                  backgroundColor:
                    activity.phase === 'on' ? runningColors[activity.kind] : theme.book_planned_color,
                },
              ]}
            >
              <Text kind="note" style={styles.white}>
                {words[activity.kind]}价
              </Text>
              <Price amount={price} size={20} style={styles.white} />
              {struck(isPlannedDrop ? skuPrice : price, styles.white)}
              <Pressable
                role="button"
                name={`${words[activity.kind]}规则`}
                onPress={() => setShowsRules(true)}
                style={styles.info}
              >
                <Svg type="introInfo" size={14} color={theme.white} />
              </Pressable>
            </View>
          ) : (
            <View style={styles.line}>
              <Price amount={price} size={22} />
              {struck(price)}
            </View>
          )}
        </View>
      </View>
      {activity && (
        <View style={styles.terms}>
          {isPlannedDrop && (
            <View style={styles.line}>
              <Text kind="note">当前售价：{priceText(skuPrice)}</Text>
              {struck(skuPrice)}
            </View>
          )}
          <ActivityTime offer={offer} activity={activity} />
        </View>
      )}
      {activity && (
        <EbookItemNote kind={activity.kind} visible={showsRules} onClose={() => setShowsRules(false)} />
      )}
    </>
  );
}

/**
 * Gives a rough wait without seconds. With no days and no hours only minutes are named, as in
 * 45分钟. Once there is a day, the hours are written even when 0: 1 day, 0 hours and 5 minutes give
 * 1天0时5分.
 */
function waitText(milliseconds: number) {
  const { days, clock } = timeLeft(milliseconds);
  const [hours, minutes] = clock;
  if (!days && !hours) return `${minutes}分钟`;
  return `${days ? `${days}天` : ''}${hours}时${minutes}分`;
}

/** The lines that update with the server's clock. */
function ActivityTime({
  offer: { activity: record },
  activity,
}: {
  offer: SkuActivity;
  activity: PriceActivity;
}) {
  // Device time plus clockLead is server time: 1000000 with a lead of 5000 gives 1005000. The
  // dates below can then be compared as they are, whereas the bottom bar shifts the date instead.
  // Reading the time here keeps its updates from rendering the cover and prices again.
  const now = useNow() + useShop(({ item }) => item.clockLead);
  const hasBegun = activity.phase === 'on';
  // Counts down to the end of a running activity, or to the start of a planned one. The timer is
  // drawn only if this is above 0, a test that 0 and NaN both fail.
  const until = timeOf(hasBegun ? record?.expiredAt : record?.startAt);
  // Zero or negative once reading has begun; the wait is then left out of the presale line, as it
  // is for NaN.
  const untilReading = timeOf(record?.extra?.downloadStartAt) - now;
  return (
    <>
      {activity.kind === 'presale' && (
        <Text kind="note">
          流程:1.支付全款-2.开始阅读 {untilReading > 0 && `(距阅读开始:${waitText(untilReading)})`}
        </Text>
      )}
      {until > 0 && (
        <View role="timer" style={styles.clock}>
          <Text kind="note" style={styles.wide}>
            距{words[activity.kind]}
            {hasBegun ? '结束' : '开始'}：
          </Text>
          <BoxedClock msLeft={until - now} daysStyle={styles.days} boxStyle={styles.digits} />
        </View>
      )}
    </>
  );
}

/**
 * The name's automatic bottom margin takes up the free height of the column and so pushes the
 * price line down level with the foot of the cover. The info button's automatic left margin does
 * the same sideways within the tag, and its height of 34 matches the tag's.
 */
const styles = createStyles({
  head: { flexDirection: 'row', gap: theme.space_lg, paddingBottom: theme.space_md },
  cover: { width: 120, height: 160, borderRadius: theme.radius_sm, backgroundColor: theme.fill_picture },
  column: { flex: 1, minWidth: 0, gap: theme.space_sm, paddingTop: theme.space_xs },
  kind: { alignSelf: 'flex-start' },
  // Not stretched: a taller box would show a part of the next line.
  name: { marginBottom: 'auto' },
  wide: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  tag: { height: 34, paddingLeft: theme.space_sm, borderRadius: theme.radius_sm },
  info: { width: 30, height: 34, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
  white: { color: theme.white },
  struck: { textDecorationLine: 'line-through' },
  terms: { gap: 6, paddingBottom: theme.space_md, borderBottomWidth: 1, borderColor: theme.color_border },
  clock: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  days: { marginRight: 3, fontSize: theme.font_size_caption },
  digits: {
    width: 22,
    borderRadius: theme.radius_xs,
    overflow: 'hidden',
    fontSize: theme.font_size_caption,
    lineHeight: 22,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: theme.white,
    backgroundColor: theme.dark,
  },
});
