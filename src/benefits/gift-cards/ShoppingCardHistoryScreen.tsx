/*
 * Lists what was paid with one gift card and what was returned to it. The route supplies the
 * card's id, `usePagedList` fetches the pages for it, and `drawUsage` turns each record into a row
 * with the order, the signed amount, the time and the remaining balance.
 */
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import { YUAN_SIGN, formatDate, formatPrice, formatYuan, useRoute } from '../../app/hub';
import { BasePage, Pagination, Text, createStyles, getBorderStyle, theme, usePagedList } from '../../kit';
import { CARDS_PER_PAGE } from './cards';
import type { GiftCardUsage } from './records';
import { getCardHistoryUse } from './services';
import picture from './shopping-card-history-empty.png';

/** One card's payments and refunds. */
export default function ShoppingCardHistoryScreen() {
  return (
    <BasePage title="礼品卡使用记录">
      <WithUser>
        <Usages />
      </WithUser>
    </BasePage>
  );
}

/**
 * A component of its own, so that its hooks, and with them the request, start only once `WithUser`
 * renders its children.
 */
function Usages() {
  const { id: benefitId } = useRoute('ShoppingCardHistory').params;
  const list = usePagedList(getCardHistoryUse, { benefitId }, { pageSize: CARDS_PER_PAGE });
  return (
    <Pagination list={list} renderRow={drawUsage} emptyImgUri={picture} emptyText="暂无使用记录" hideJump />
  );
}

/**
 * Type 1 takes money from the card; -1 and -2 give it back. Negative keys have to be written as
 * computed ones.
 */
const signs: Record<number, string> = { 1: '-', [-1]: '+', [-2]: '+' };

function drawUsage({ eventId, createdAt, delta, remain, type }: GiftCardUsage) {
  // An unlisted type gets no sign and therefore no (退还) either, since that note depends on the
  // plus.
  const sign = signs[type] ?? '';
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text>订单号{eventId}</Text>
        <Text kind="note" style={styles.amountLine}>
          <Text kind="price" style={styles.amount}>{`${sign} ${formatYuan(delta)}`}</Text>
          {sign === '+' && '(退还)'}
        </Text>
      </View>
      <View style={styles.line}>
        <Text kind="note">{formatDate(createdAt, 'Y.M.D h:m:s')}</Text>
        <Text kind="note">
          余额 {YUAN_SIGN} {formatPrice(remain)}
        </Text>
      </View>
    </View>
  );
}

const styles = createStyles({
  row: {
    height: 78,
    justifyContent: 'center',
    gap: theme.space_xs,
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.white,
    ...getBorderStyle(),
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amountLine: { lineHeight: 27 },
  amount: { fontSize: theme.font_size_headline },
});
