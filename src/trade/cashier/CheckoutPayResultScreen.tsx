import {
  Pending,
  YUAN_SIGN,
  formatPrice,
  getJumpToGoldCardParams,
  ignoreFailure,
  isWeb,
  resetTo,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useRoute,
} from '../../app/hub';
import { BasePage, PageScroll, Toast } from '../../kit';
import { leavePage } from '../../platform/browser-page';
import { checkedPartnerPage, partnerOrderIds } from './partner';
import { PayResultCard } from './PayResultCard';
import { allOrders } from './stack';
import { usePaymentLoad } from './use-payment-load';

/** The payment result of a partner's order. */
export default function CheckoutPayResultScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { params } = useRoute('CheckoutPayResult');
  const stillFocused = useIsFocusedRef();
  const tradeNo = params.out_trade_no ?? params.tradeNo ?? '';
  const { record, pending } = usePaymentLoad(() =>
    dispatch({ type: 'pay/queryResultByTradeNo', payload: { tradeNo } }),
  );

  async function toOrderDetail() {
    // A failed check gets the same message as a refused address.
    const address = await checkedPartnerPage(params.thirdPartyRedirectUrl).catch(ignoreFailure);
    if (!stillFocused.current) return;
    if (!address) return void Toast.info('暂时无法打开订单页面');
    if (isWeb) return leavePage(address);
    const { routeName, ...page } = getJumpToGoldCardParams(address);
    navigation.replace(routeName, page);
  }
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
              toOrderDetail={() => void toOrderDetail()}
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
