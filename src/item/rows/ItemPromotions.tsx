/*
 * Summarises an item's coupons and promotions in two tappable rows and holds the sheets that list
 * them in full. Both rows and both sheets draw on the same two filtered lists, the rows cut short
 * and the sheets whole. One state object says which sheet is open and when it was opened, and the
 * coupon handlers close it through the same function as the sheets themselves.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Part, useShop } from '../../app/hub';
import type { FullItem } from '../records';
import { PromotionTag, Text, createStyles, theme } from '../../kit';
import { useCouponHandlers } from './use-coupon-handlers';
import { ItemRow } from './ItemRow';
import { couponsOf, promotionsOf } from './promotions';

/**
 * Limits the rows only: with five coupons the row shows three chips and the sheet lists five.
 */
const MAX_IN_ROW = 3;
/**
 * Spread into both sheets for an ebook, together with a different title for each.
 */
const onEbookPage = { hideBottomButton: true, closeSize: 14 };

/** The item page's rows for coupons and promotions, with their sheets. */
export default memo(function ItemPromotions({ item: { activities, ebook } }: { item: FullItem }) {
  const clockLead = useShop(({ item }) => item.clockLead);
  // A missing name means that both sheets are closed. As there is a single name, the two can't be
  // open together.
  const [sheet, setSheet] = useState<{ name?: 'coupons' | 'promotions'; openedAt: number }>({ openedAt: 0 });
  // The time is taken once per opening and shifted by clockLead: a device clock of 1000 with a
  // lead of 50 gives 1050.
  const open = (name: typeof sheet.name) => setSheet({ name, openedAt: Date.now() + clockLead });
  // Keeps openedAt and drops the name, so that the coupon sheet's currentTime doesn't jump while
  // it closes.
  const close = () => setSheet({ openedAt: sheet.openedAt });
  // Going to a coupon's goods calls close first, then waits before navigating.
  const handlers = useCouponHandlers(close);
  const coupons = couponsOf(activities);
  const promotions = promotionsOf(activities);
  // Must stay below the hooks, which have to run in the same order on each render, even when there
  // is nothing to show.
  if (!coupons.length && !promotions.length) return null;

  const chips = coupons.slice(0, MAX_IN_ROW).map(({ activity }) => activity);
  // Mall-wide promotions come first in the list, so they take the row's places before the others.
  const lines = promotions.slice(0, MAX_IN_ROW).map(({ activity }) => activity);
  return (
    <View style={!ebook && styles.block}>
      {chips.length > 0 && (
        <ItemRow label="领券" summary={chips.map(({ label }) => label)} onClick={() => open('coupons')}>
          <View style={styles.line}>
            {chips.map(({ id, label }) => (
              <View key={id} style={styles.chip}>
                <Text numberOfLines={1} style={styles.chipText}>
                  {label}
                </Text>
                <View style={[styles.notch, styles.left]} />
                <View style={[styles.notch, styles.right]} />
              </View>
            ))}
          </View>
        </ItemRow>
      )}
      {lines.length > 0 && (
        <ItemRow
          label="促销"
          summary={lines.flatMap(({ label, desc }) => [label, desc])}
          onClick={() => open('promotions')}
        >
          {lines.map(({ id, label, desc }) => (
            <View key={id} style={styles.line}>
              <PromotionTag tagStyle={styles.tag}>{label}</PromotionTag>
              <Text numberOfLines={1} style={styles.desc}>
                {desc}
              </Text>
            </View>
          ))}
        </ItemRow>
      )}
      <Part
        name="PromotionsList"
        {...(ebook && { title: '更多促销', ...onEbookPage })}
        visible={sheet.name === 'promotions'}
        promotions={promotions}
        onClose={close}
        gotoActivitySearchHandle={close}
      />
      <Part
        name="CouponsList"
        {...handlers}
        {...(ebook && { title: '领取优惠券', ...onEbookPage })}
        visible={sheet.name === 'coupons'}
        coupons={coupons}
        currentTime={sheet.openedAt}
        canSelected
        onClose={close}
      />
    </View>
  );
});

/**
 * The notches are white circles of 6 pushed out by 3, so half of each bites into the chip's edge.
 * A top of 7 centres them: (20 - 6) / 2.
 */
const styles = createStyles({
  block: { marginTop: theme.space_sm, backgroundColor: theme.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  chip: {
    flexShrink: 1,
    minWidth: 70,
    height: 20,
    justifyContent: 'center',
    paddingHorizontal: theme.space_sm,
    borderRadius: theme.radius_xs,
    backgroundColor: theme.brand_primary,
  },
  chipText: { fontSize: theme.font_size_caption, color: theme.white, textAlign: 'center' },
  notch: { position: 'absolute', top: 7, width: 6, height: 6, borderRadius: 3, backgroundColor: theme.white },
  left: { left: -3 },
  right: { right: -3 },
  tag: { alignSelf: 'center', minWidth: 46 },
  desc: { flex: 1 },
});
