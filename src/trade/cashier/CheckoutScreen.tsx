/*
 * Loads the cashier data of a partner's order and lets the shopper pay through the pay centre. An
 * order that turns out to be paid already can skip the cashier and go straight to
 * `CheckoutPayResult`. Otherwise `apply` creates a payment and returns a `Completion`, whose
 * callbacks lead to the same result page with the same parameters. The partner's page address,
 * from the route or from the loaded order, serves the order button and is passed on to the result.
 */
import {
  Pending,
  isWeb,
  isWechat,
  isWorkWechat,
  navigate,
  popScreens,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useRoute,
  useShop,
} from '../../app/hub';
import { leaveSite } from '../../app/navigation/history';
import { BasePage, useDialogs } from '../../kit';
import { Tip } from '../Tip';
import { CashierPanel, useLeaveQuestion } from './CashierPanel';
import { centreChannels } from './channels';
import type { Completion } from './complete';
import { partnerOrderIds, usePartnerOrderPage } from './partner';
import { usePayApps } from './pay-apps';
import type { CashierData, ChannelCode } from './records';
import { usePaymentLoad } from './use-payment-load';

/** The cashier for an order that was placed with the gold-card partner. */
export default function CheckoutScreen() {
  const dispatch = useDispatch();
  const { navigate: openPage, replace, goBack } = useNavigation();
  const { params } = useRoute('Checkout');
  // A ref rather than a value, because it is read when the payment ends, which can be long after
  // the render that created the callback.
  const stillFocused = useIsFocusedRef();
  const apps = usePayApps();
  const { confirm } = useDialogs();
  // Goes on only after a yes. The panel gets this question only if the record says `payPending`,
  // so a first payment isn't held up by it.
  const confirmRepeat = (goOn: () => void) =>
    void confirm('提示', '您已经发起过支付申请，请确认是否继续支付').then((yes) => yes && goOn());

  const orderId = String(params.orderId ?? params.state?.orderId ?? params.sourceOrderId ?? '');
  // With a `tradeNo`, the model answers an "already paid" refusal by calling `showResult`. Without
  // one the result page would have nothing to query, so the refusal stays an ordinary load
  // failure.
  const { record, lastRecord, pending, isOver } = usePaymentLoad(() => {
    const { tradeNo, thirdPartyRedirectUrl } = params;
    const showResult = () => replace('CheckoutPayResult', { tradeNo, orderId, thirdPartyRedirectUrl });
    return dispatch({
      type: 'cashier/getCashierData',
      payload: { orderId, onPaid: tradeNo ? showResult : undefined },
    });
  });

  // On the mobile site, the partner's page is a separate site that precedes this one in the browser history.
  const isEntrance = useShop(({ router }) => isWeb && router.index === 1);
  // If this screen is the entrance, `leaveSite` gets 1, or 1 + 2 = 3 after WeChat's pay page was
  // opened from outside WeChat or from WeChat Work. In other cases there is a screen below, and
  // `goBack` is enough.
  const askToLeave = useLeaveQuestion({
    message: params.payExpireDuration
      ? `您的订单在${params.payExpireDuration}内未支付将被取消，请尽快完成支付`
      : '您的订单在一定时间内会被取消，请尽快完成支付',
    // Returning from WeChat's pay page adds two more history entries.
    leave: () =>
      isEntrance ? leaveSite(params.wx_callback === 'true' && (!isWechat || isWorkWechat) ? 3 : 1) : goBack(),
    isOver,
  });

  // The route's address wins over the one in the order. The last `?? undefined` turns a null into
  // the undefined that the hook's parameter type accepts.
  const partnerPage = params.thirdPartyRedirectUrl ?? lastRecord?.extras?.thirdPartyRedirectUrl ?? undefined;
  const toOrder = usePartnerOrderPage(partnerPage);

  async function apply(data: CashierData, payChannel: ChannelCode): Promise<Completion> {
    const answer = await dispatch({ type: 'pay/newPay', payload: { orderId: data.orderId, payChannel } });
    // Shared by both callbacks below: `CheckoutPayResult` queries by `tradeNo`, and needs
    // `orderId` to return to the cashier after a failure.
    const result = {
      tradeNo: answer?.redirectInfo?.tradeNo,
      orderId: data.orderId,
      thirdPartyRedirectUrl: data.extras?.thirdPartyRedirectUrl,
    };
    return {
      ...answer,
      sign: answer?.redirectInfo?.orderStr,
      // The result shows wherever the shopper is by then, above a screen that they have since opened.
      toPayResult: () => (stillFocused.current ? replace : navigate)('CheckoutPayResult', result),
      openPayPage: (page) =>
        openPage('WebPage', {
          ...page,
          backRoute: 'CheckoutPayResult',
          backParams: result,
          backPreAction: popScreens(),
        }),
    };
  }
  return (
    <BasePage title="收银台" onGoBack={askToLeave} handleRefresh={pending.retry}>
      <Tip text="您正在第三方平台金卡联智购买" />
      <Pending
        {...pending}
        text="请稍候..."
        action={partnerPage ? { text: '查看订单', onClick: () => void toOrder() } : undefined}
      >
        {record && (
          <CashierPanel
            amount={record.totalAmount}
            orderIds={partnerOrderIds(record.orderDetail?.subOrderIds, record.orderId)}
            channels={centreChannels(record, apps)}
            apps={apps}
            confirm={record.payPending ? confirmRepeat : undefined}
            apply={(channel) => apply(record, channel)}
            recheck={pending.retry}
          />
        )}
      </Pending>
    </BasePage>
  );
}
