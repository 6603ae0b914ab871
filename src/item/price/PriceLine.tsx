import { View } from 'react-native';
import { formatPercent, formatYuan, timeOf } from '../../app/hub';
import { Pressable, Price, Svg, Text, createStyles, priceText, theme } from '../../kit';
import type { Choice } from '../cache';
import type { FullItem } from '../records';
import { Countdown } from './Countdown';
import { usePrices } from './activity';

interface PriceLineProps {
  item: FullItem;
  choice: Choice;
  /** Opens the rules of the activity. */
  onRules(type: 'presell' | 'simple'): void;
}

export const ribbonHeight = 56;

/** The item's price. An activity that changes the price gets a ribbon with its end or start time. */
export function PriceLine({ item, choice, onRules }: PriceLineProps) {
  const { amount, total, original, usual, priceActivity } = usePrices(item, choice);
  if (!priceActivity) {
    const percent = original && amount ? Math.round((amount / original) * 100) : 0;
    return (
      <View style={styles.plain}>
        <Price amount={amount} size={28} />
        {original > 0 && <Text style={styles.original}>{priceText(original)}</Text>}
        {percent > 0 && percent < 100 && <Text style={styles.discount}>{formatPercent(percent)}折</Text>}
      </View>
    );
  }
  const { kind, phase } = priceActivity;
  const { activity, activityPrice } = choice.activityForSku;
  const isPresale = kind === 'presale';
  const isAnnounced = phase === 'before';
  const word = isPresale ? '预售' : '直降';
  const until = timeOf(isAnnounced ? activity?.startAt : activity?.expiredAt);
  const shown = isPresale || !isAnnounced ? amount : (activityPrice ?? amount);
  return (
    <View>
      <View style={[styles.ribbon, isPresale && styles.presale, isAnnounced && styles.announced]}>
        <View style={styles.prices}>
          <View style={styles.line}>
            <Text style={styles.label}>{isPresale ? '定金' : '直降价'}</Text>
            <Price
              amount={shown}
              free={isPresale ? formatYuan(0) : undefined}
              size={24}
              style={styles.amount}
            />

            <Pressable
              role="button"
              name={`${word}规则`}
              onPress={() => onRules(isPresale ? 'presell' : 'simple')}
              style={styles.info}
            >
              <Svg type="introInfo" size={13} color={theme.white} />
            </Pressable>
          </View>
          <View style={styles.line}>
            {isPresale && <Text style={styles.small}>预售价 {priceText(total)}</Text>}
            {original > 0 && <Text style={[styles.small, styles.struck]}>{priceText(original)}</Text>}
          </View>
        </View>
        {until > 0 && <Countdown until={until} label={`距${word}${isAnnounced ? '开始' : '结束'}：`} />}
      </View>
      {isAnnounced && !isPresale && (
        <View style={styles.plain}>
          <Text style={styles.now}>当前售价：</Text>
          <Price amount={usual} size={20} />
          {original > 0 && <Text style={styles.original}>{priceText(original)}</Text>}
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  // The same height as the ribbon, so that the name below doesn't shift.
  plain: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 8,
    height: ribbonHeight,
    paddingTop: 14,
    paddingHorizontal: 12,
  },
  original: {
    fontSize: theme.font_size_subhead,
    color: theme.color_text_caption,
    textDecorationLine: 'line-through',
  },
  discount: {
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: theme.color_price,
    borderRadius: theme.radius_xs,
    fontSize: theme.font_size_caption_sm,
    lineHeight: 15,
    color: theme.color_price,
  },
  ribbon: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ribbonHeight,
    paddingHorizontal: 12,
    backgroundColor: theme.activity_tag_simple,
  },
  presale: { backgroundColor: theme.activity_tag_presell },
  announced: { backgroundColor: theme.color_success },
  prices: { flexShrink: 1, paddingBottom: 5 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  label: { fontSize: theme.font_size_caption, color: theme.white },
  amount: { lineHeight: 26, color: theme.white },
  info: { alignSelf: 'center', padding: 4 },
  small: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.white },
  struck: { textDecorationLine: 'line-through', opacity: 0.85 },
  now: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
});
