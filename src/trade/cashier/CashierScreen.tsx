/*
 * Loads one purchase order and shows its payment channels. Once the record is there, the panel
 * receives it together with `apply`, which asks the server to create a payment for the chosen
 * channel. What `apply` returns is the `Completion` that `completePayment` works with: the
 * server's redirect data plus callbacks for the two ways onward, the result page and a web pay
 * page. Both ways end at `PayResult`.
 */
import { Pending, dispatchStep, getEnv, resetTo, useDispatch, useNavigation, useRoute } from '../../app/hub';
import { BasePage, Toast } from '../../kit';
import { CashierPanel, useLeaveQuestion } from './CashierPanel';
import { tradeChannels } from './channels';
import type { Completion } from './complete';
import { usePayApps } from './pay-apps';
import type { ChannelCode, PurchaseOrderInfo } from './records';
import { allOrders } from './stack';
import { usePaymentLoad } from './use-payment-load';

/** The payment page for the orders of one checkout. */
export default function CashierScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { params } = useRoute('Cashier', 'CashierCallback');
  const apps = usePayApps();
  // The id sits at the top level of the route or under `state`. Without either, the request
  // carries an empty string.
  const id = String(params.purchaseOrderId ?? params.state?.purchaseOrderId ?? '');
  const { record, pending, isOver } = usePaymentLoad(() =>
    dispatch({ type: 'cashier/getPurchaseOrderInfo', payload: { purchaseOrderId: id } }),
  );
  const leave = () => navigation.dispatch(resetTo([]));
  const askToLeave = useLeaveQuestion({ message: '', leave, isOver });

  async function apply(
    { purchaseOrderId, paidFee }: PurchaseOrderInfo,
    payChannel: ChannelCode,
  ): Promise<Completion | undefined> {
    const answer = await dispatch({ type: 'pay/pay', payload: { purchaseOrderId, payChannel, paidFee } });
    // A declined or absent answer ends here with the server's message or a general one, and `void`
    // makes the result undefined, so there is no completion to carry on with.
    if (!answer?.success) return void Toast.info(answer?.message || '订单支付异常，请稍后重试');
    // The spread comes first so that `sign` and the callbacks win over fields of the same name in
    // the answer.
    return {
      ...answer.result,
      sign: answer.result?.redirectInfo,
      // The result shows wherever the shopper is by then.
      toPayResult: (success) => dispatchStep(resetTo([['PayResult', { purchaseOrderId, success }]])),
      // `backParams` has no `success`: coming back from the pay page proves nothing, so
      // `PayResult` shows the status that the server gives.
      openPayPage: (page) =>
        navigation.navigate('WebPage', {
          ...page,
          backRoute: 'PayResult',
          backParams: { purchaseOrderId },
          backPreAction: resetTo([]),
        }),
    };
  }
  return (
    <BasePage title="收银台" onGoBack={askToLeave} handleRefresh={pending.retry}>
      <Pending
        {...pending}
        text="请稍候..."
        action={{ text: '查看订单', onClick: () => navigation.dispatch(resetTo([allOrders])) }}
      >
        {record && (
          <CashierPanel
            amount={record.paidFee}
            orderIds={(record.orderPayments ?? []).flatMap((payment) => payment.orderId ?? []).join('、')}
            channels={tradeChannels(record, getEnv(), apps)}
            apps={apps}
            apply={(channel) => apply(record, channel)}
            recheck={pending.retry}
          />
        )}
      </Pending>
    </BasePage>
  );
}
