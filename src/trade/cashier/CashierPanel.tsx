import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { formatYuan, isWeb, useBackKey } from '../../app/hub';
import {
  ActivityIndicator,
  Modal,
  NavLine,
  PageScroll,
  Price,
  Svg,
  Text,
  createStyles,
  theme,
} from '../../kit';
import { Card } from '../Card';
import { shortLabel } from '../row-looks';
import { payChannels, type PayApps } from './channels';
import type { ChannelCode } from './records';
import { usePayment, type ApplyForPayment } from './use-payment';

interface LeaveQuestion {
  message: string;
  leave(): void;
  /** Nothing is due any more, as for an order that has been paid elsewhere: leaving costs nothing. */
  isOver: boolean;
}

/**
 * Asks for confirmation on every way of leaving a cashier. Returns the handler for the header's back button.
 */
export function useLeaveQuestion({ message, leave, isOver }: LeaveQuestion) {
  const question = useRef<{ close(): void }>(undefined);
  // Closes the dialog on unmount, in case the payment completes while it is open.
  useEffect(() => () => question.current?.close(), []);
  const ask = () => {
    if (isOver) return leave();
    question.current = Modal.alert('确认离开支付？', message, [
      { text: '继续支付' },
      { text: '确定离开', type: 'warning', onPress: leave },
    ]);
  };
  useBackKey(() => {
    ask();
    return true;
  });
  return ask;
}

interface CashierPanelProps {
  /** Fen. */
  amount: number;
  orderIds: string;
  channels: readonly ChannelCode[];
  apps: PayApps | undefined;
  /** Asks for confirmation before a payment starts; calls `goOn` if the shopper agrees. */
  confirm?(goOn: () => void): void;
  apply: ApplyForPayment;
  /** Loads the order again. */
  recheck(): void;
}

/** Some channels need an app, such as WeChat's payment on the mobile site. */
const noChannelText = isWeb
  ? '该订单的支付方式无法在当前浏览器中使用，请打开Norvel书店App，在“我的订单”中支付'
  : '该订单暂无可用的支付方式，请稍后在“我的订单”中重试，或联系客服';

const withoutAsking = (goOn: () => void) => goOn();

/** The amount due and the payment channels. */
export function CashierPanel({
  amount,
  orderIds,
  channels,
  apps,
  confirm = withoutAsking,
  apply,
  recheck,
}: CashierPanelProps) {
  const { pay, isApplying } = usePayment(apply, recheck);
  const goToPay = (channel: ChannelCode) => {
    if (channel === 'wechatpay-app' && !apps?.wechat) Modal.alert('', '您尚未安装微信，请重新选择支付方式');
    else if (!isApplying) confirm(() => pay(channel));
  };
  return (
    <>
      <PageScroll>
        <Card>
          <View style={styles.due}>
            <Text style={styles.quiet}>应付金额</Text>
            <Price amount={amount} free={formatYuan(0)} size={34} />
          </View>
          <NavLine
            {...shortLabel}
            arrow={false}
            navLineStyle={styles.numbers}
            extra={
              <Text numberOfLines={1} style={styles.orderIds}>
                {orderIds}
              </Text>
            }
          >
            订单号
          </NavLine>
        </Card>
        <Text role={channels.length ? 'heading' : undefined} style={styles.caption}>
          {channels.length ? '选择支付方式' : noChannelText}
        </Text>
        <Card style={styles.channels}>
          {channels.map((channel, at) => (
            <NavLine
              key={channel}
              name={payChannels[channel].name}
              last={at === channels.length - 1}
              onClick={() => goToPay(channel)}
              navLineStyle={styles.row}
            >
              <View style={styles.channel}>
                <Svg type={payChannels[channel].logo} size={26} />
                <Text style={styles.name}>{payChannels[channel].name}</Text>
              </View>
            </NavLine>
          ))}
        </Card>
      </PageScroll>
      <ActivityIndicator toast text="请稍候..." animating={isApplying} />
    </>
  );
}

const styles = createStyles({
  due: { alignItems: 'center', gap: theme.space_xs, paddingVertical: theme.space_xl },
  quiet: { color: theme.color_text_secondary },
  numbers: { gap: theme.space_lg, borderTopWidth: 1, borderTopColor: theme.color_border },
  orderIds: { maxWidth: '100%', color: theme.color_text_secondary },
  caption: { marginTop: 20, marginHorizontal: theme.space_xl, color: theme.color_text_secondary },
  channels: { marginTop: theme.space_sm },
  row: { minHeight: 56 },
  channel: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  name: { fontSize: theme.font_size_heading },
});
