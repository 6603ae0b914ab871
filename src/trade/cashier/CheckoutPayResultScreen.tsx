/*
 * Queries the pay centre for the payment behind a trade number and shows it on a result card. From
 * the card the shopper goes on to the partner's order page or, if the payment isn't successful,
 * back to the `Checkout` cashier. Going back resets the stack to the order list.
 */
import {
  Pending,
  YUAN_SIGN,
  formatPrice,
  resetTo,
  useDispatch,
  useNavigation,
  useRoute,
} from '../../app/hub';
import { BasePage, PageScroll } from '../../kit';
import { partnerOrderIds, usePartnerOrderPage } from './partner';
import { PayResultCard } from './PayResultCard';
import { allOrders } from './stack';
import { usePaymentLoad } from './use-payment-load';

/** The payment result of a partner's order. */
export default function CheckoutPayResultScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { params } = useRoute('CheckoutPayResult');
  // `out_trade_no` wins over `tradeNo`, the name that `CheckoutScreen` uses. With neither, the
  // query carries an empty string.
  const tradeNo = params.out_trade_no ?? params.tradeNo ?? '';
  const { record, pending } = usePaymentLoad(() =>
    dispatch({ type: 'pay/queryResultByTradeNo', payload: { tradeNo } }),
  );

  // This only prepares the function. The address is checked when it is called, and a refused one
  // gives a toast instead of a new page.
  const toOrderDetail = usePartnerOrderPage(params.thirdPartyRedirectUrl);
  return (
    <BasePage
      title=""
      heading="支付结果"
      onGoBack={() => navigation.dispatch(resetTo([allOrders]))}
      handleRefresh={pending.retry}
    >
      <Pending {...pending}>
        {record && (
          <PageScroll>
            <PayResultCard
              isPaid={record.paymentStatus === 'PAY_SUCCESS'}
              orderIds={partnerOrderIds(record.subOrderIds, record.paymentOrderId)}
              orderTime={record.orderTime}
              amount={`${YUAN_SIGN} ${formatPrice(record.payAmount)}`}
              toOrderDetail={toOrderDetail}
              // Replaces this page, so that Back can't show "支付失败" once the order is paid.
              toCashier={() =>
                navigation.replace('Checkout', { orderId: params.orderId ?? record.paymentOrderId })
              }
            />
          </PageScroll>
        )}
      </Pending>
    </BasePage>
  );
}
