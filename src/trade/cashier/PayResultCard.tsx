/*
 * Draws the card that both payment result screens share: a coloured heading, optional content,
 * rows of order data and two buttons. `isPaid` decides the colour, the icon, the wording and where
 * the primary button leads. The screens supply finished strings and the navigation that differs
 * between them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { backToIndex, formatDate, useNavigation } from '../../app/hub';
import { Button, Svg, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';

/**
 * `PayResultScreen` also passes this text to the recommendations as their source and event label,
 * so rewording it changes those values too.
 */
export const outcomeText = (isPaid: boolean) => (isPaid ? '支付成功' : '支付失败');

interface PayResultCardProps {
  isPaid: boolean;
  /** Without them the row is hidden. */
  orderIds?: string;
  /**
   * Null, undefined and 0 all hide the row, since only a truthy time is formatted.
   */
  orderTime?: number | null;
  amount: string;
  /** Between the heading and the rows. */
  children?: ReactNode;
  toOrderDetail(): void;
  /**
   * Supplied by the screen because each one leads to its own cashier. Used only while `isPaid` is
   * false.
   */
  toCashier(): void;
}

export function PayResultCard({
  isPaid,
  orderIds,
  orderTime,
  amount,
  children,
  toOrderDetail,
  toCashier,
}: PayResultCardProps) {
  const { dispatch } = useNavigation();
  // Only undefined hides the order row; an empty string still draws it with no value. With ids
  // "1、2" and a null time, three rows remain: ids, method and amount. The labels double as React
  // keys, so they must differ.
  const rows = [
    ...(orderIds === undefined ? [] : [['订单号', orderIds]]),
    ...(orderTime ? [['下单时间', formatDate(orderTime, 'Y-M-D h:m')]] : []),
    ['支付方式', '线上支付'],
    ['支付金额', amount],
  ];
  // `styles.paid` stands last in the arrays so that its colours override the ones before it.
  return (
    <Card>
      <View style={[styles.head, isPaid && styles.paid]}>
        <Svg type={isPaid ? 'zhifuchenggong' : 'zhifushibai'} size={28} />
        <Text role="heading" style={styles.outcome}>
          {outcomeText(isPaid)}
        </Text>
      </View>
      {children}
      <View style={styles.rows}>
        {rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </View>
      <View style={styles.buttons}>
        <Button onClick={toOrderDetail} style={styles.button}>
          查看订单
        </Button>
        <Button
          type="primary"
          onClick={isPaid ? () => backToIndex(dispatch) : toCashier}
          style={[styles.button, isPaid && styles.paid]}
        >
          {isPaid ? '继续逛逛' : '重新支付'}
        </Button>
      </View>
    </Card>
  );
}

const styles = createStyles({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_sm,
    height: 72,
    backgroundColor: theme.color_primary,
  },
  paid: { backgroundColor: theme.color_success, borderColor: theme.color_success },
  outcome: { fontSize: 19, fontWeight: '700', color: theme.white },
  rows: { gap: theme.space_md, padding: theme.space_lg },
  row: { flexDirection: 'row', gap: theme.space_lg },
  label: { color: theme.color_text_secondary },
  value: { flex: 1, textAlign: 'right' },
  buttons: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_lg, paddingTop: theme.space_xs },
  button: { flex: 1 },
});
