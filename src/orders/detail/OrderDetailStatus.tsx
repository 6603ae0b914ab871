import { useState } from 'react';
import { View } from 'react-native';
import { timeOf } from '../../app/hub';
import { Pressable, Svg, Text, Timer, Toast, createStyles, theme } from '../../kit';
import { copyText } from '../../platform/clipboard';
import { getOrderStatusIcon, getOrderStatusText, STATUS } from '../config/status';
import type { Order } from '../records';
import { timeText } from './sums';

/** The coloured header of an order's page. */
export function OrderDetailStatus({ order, onTimeUp }: { order: Order; onTimeUp(): unknown }) {
  const { status, bizCode, autoCancelTime } = order;
  const icon = getOrderStatusIcon(status);
  return (
    <View style={styles.band}>
      <View style={styles.words}>
        <Text role="heading" style={styles.status}>
          {getOrderStatusText(status, bizCode).text}
        </Text>
        {status === STATUS.unpaid && (
          <Countdown key={autoCancelTime} until={timeOf(autoCancelTime)} onTimeUp={onTimeUp} />
        )}
        {status === STATUS.paid && bizCode === 'virtual_shopping_card' && (
          <Text style={styles.line}>请稍等，卡密将在1-5分钟内生成</Text>
        )}
        <OrderNumberLine {...order} hasCopyBtn />
      </View>
      {icon && <Svg type={icon} size={56} color={theme.white} style={styles.icon} />}
    </View>
  );
}

function Countdown({ until, onTimeUp }: { until: number; onTimeUp(): unknown }) {
  // Rounded up: a refetch just before the deadline would still return the order as open.
  const [distance] = useState(() => Math.ceil((until - Date.now()) / 1000));
  return <Timer distance={distance} backText="后将自动关闭订单" onCancel={onTimeUp} style={styles.line} />;
}

export function OrderNumberLine({
  orderId,
  createdAt,
  hasCopyBtn,
}: Pick<Order, 'orderId' | 'createdAt'> & { hasCopyBtn?: boolean }) {
  const copy = () =>
    Promise.resolve(copyText(String(orderId))).then(
      () => Toast.info('复制成功'),
      () => Toast.info('复制失败'),
    );
  return (
    <>
      <View style={styles.number}>
        <Text style={styles.line}>订单号：{orderId}</Text>
        {hasCopyBtn && (
          <Pressable role="button" name="复制订单号" onPress={copy} style={styles.copy}>
            <Text style={styles.copyText}>复制</Text>
          </Pressable>
        )}
      </View>
      <Text style={styles.line}>下单时间：{timeText(createdAt)}</Text>
    </>
  );
}

const styles = createStyles({
  band: {
    minHeight: 113,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: theme.space_xl,
    paddingVertical: theme.space_lg,
    backgroundColor: theme.brand_primary,
  },
  words: { flex: 1, gap: 2 },
  status: { marginBottom: 2, fontSize: theme.font_size_headline, fontWeight: '600', color: theme.white },
  line: { marginBottom: 0, fontSize: theme.font_size_caption, lineHeight: 18, color: theme.white },
  number: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  copy: { paddingHorizontal: 7, borderWidth: 1, borderColor: theme.white, borderRadius: 9 },
  copyText: { fontSize: theme.font_size_icontext, lineHeight: 15, color: theme.white },
  icon: { opacity: 0.85 },
});
