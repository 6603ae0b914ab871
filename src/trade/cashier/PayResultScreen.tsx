/*
 * Fetches a payment's result by purchase order or trade number, reports it to analytics and draws
 * it. The loaded record also decides where the shopper goes next: offline orders lead back to
 * scanning, others to the order list. The drawing part builds on the shared result card and adds
 * tips, confirmation codes or recommendations depending on the kind of order.
 */
import { View } from 'react-native';
import {
  formatPrice,
  MainPart,
  Part,
  Pending,
  resetTo,
  trackAnalyticsEvent,
  type Destination,
  useDispatch,
  useNavigation,
  useRoute,
  useShop,
  virtualCoinUnit,
  YUAN_SIGN,
} from '../../app/hub';
import { BasePage, NoPage, PageScroll, createStyles, theme } from '../../kit';
import { getTabIndexByValue, isOffLine } from '../../orders';
import { Tip } from '../Tip';
import { PAY_SUCCESS } from './models';
import { outcomeText, PayResultCard } from './PayResultCard';
import type { PayResultRecord } from './records';
import { allOrders } from './stack';
import { usePaymentLoad } from './use-payment-load';

/**
 * The ids are the keys of the map, and a missing map gives an empty list. JavaScript puts small
 * integer keys in ascending order, so "12" and "7" come out as "7", "12" whatever order the server
 * used.
 */
const orderIdsOf = ({ orderIdAndConfirmCode }: PayResultRecord) => Object.keys(orderIdAndConfirmCode ?? {});

/** A payment's result according to the server. */
export default function PayResultScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { purchaseOrderId, out_trade_no, success } = useRoute('PayResult').params;
  const storeId = useShop(({ store }) => store.selectStore.id);
  const { record, pending } = usePaymentLoad(async () => {
    // Without an id there is nothing to ask: no request, no analytics event, and the page below
    // shows `NoPage`.
    if (!purchaseOrderId && !out_trade_no) return undefined;
    // In the model `out_trade_no` wins if both ids are present, and a `success` from a pay app
    // overrides the status in the server's answer.
    const payload = { out_trade_no, purchaseOrderId: purchaseOrderId ?? '', success };
    const result = await dispatch({ type: 'pay/getPayResult', payload });
    // Taken from the result after that override, so the event agrees with what the page shows.
    // Each successful run of this loader sends one event.
    const labels = {
      paymentStatus: result.payStatus === PAY_SUCCESS,
      orderIds: orderIdsOf(result).join(','),
    };
    trackAnalyticsEvent({ eventId: '支付状态', eventType: '触发事件', pageName: '支付结果页', labels });
    return result;
  });
  // Uses the store selected now, not one from the order, for the scanning page.
  const below: Destination = isOffLine(record?.bizCode)
    ? ['ScanCart', { storeId, type: 'scanShopping' }]
    : allOrders;
  const leave = () => navigation.dispatch(resetTo([below]));
  return (
    <BasePage title="" heading="支付结果" onGoBack={leave} handleRefresh={pending.retry}>
      {purchaseOrderId || out_trade_no ? (
        <Pending {...pending} text="正在获取..." action={{ text: '查看订单', onClick: leave }}>
          {record && <PayResult result={record} />}
        </Pending>
      ) : (
        <NoPage />
      )}
    </BasePage>
  );
}

function PayResult({ result }: { result: PayResultRecord }) {
  const { dispatch, navigate } = useNavigation();
  const isPaid = result.payStatus === PAY_SUCCESS;
  // A paid sweep order shows its codes in place of the order number row. Sweep orders, paid or
  // not, get no recommendations.
  const isSweep = isOffLine(result.bizCode);
  const orderIds = orderIdsOf(result);
  const toOrderDetail = () => {
    // Unpaid orders are looked for under the tab for pending payment, paid ones under the tab for
    // all.
    const list: Destination = [
      'OrderList',
      { activeTabIndex: getTabIndexByValue(isPaid ? 'ALL' : 'WAIT_PAY') },
    ];
    // With no ids, `orderIds[0]` is undefined in spite of the `!`. That does no harm because
    // `detail` is used only if there is exactly one id.
    const detail: Destination = ['OrderDetail', { orderId: orderIds[0]!, reloadBack: true }];
    // One order opens its detail page above the list. None or several open just the list, as there
    // is no single order to show.
    dispatch(resetTo(orderIds.length === 1 ? [list, detail] : [list], 'IndexCart'));
  };
  return (
    <PageScroll>
      <PayResultCard
        isPaid={isPaid}
        orderIds={isPaid && isSweep ? undefined : orderIds.join('、')}
        orderTime={result.createdAt}
        amount={
          result.payChannel === 'VIRTUALPAY'
            ? `${result.extra?.virtualCoinAmount ?? ''}${virtualCoinUnit}`
            : `${YUAN_SIGN} ${formatPrice(result.paidFee)}`
        }
        toOrderDetail={toOrderDetail}
        toCashier={() => navigate('Cashier', { purchaseOrderId: result.purchaseOrderId })}
      >
        {result.bizCode === 'on_olpay_none_sollanstudy' && (
          <Tip text="注意，商品兑换码将在5-10分钟后发送您对应手机号，请注意查收" />
        )}
        {isPaid && isSweep && (
          <View style={styles.codes}>
            <MainPart name="SweepCode" data={result.orderIdAndConfirmCode ?? {}} />
          </View>
        )}
      </PayResultCard>
      {!isSweep && <Recommended status={outcomeText(isPaid)} />}
    </PageScroll>
  );
}

const Recommended = ({ status }: { status: string }) => (
  <Part
    name="RecommendedForYou"
    place="settlement"
    source={status}
    event={{ eventId: 'PayResultRecommend', category: '支付结果', labels: { status } }}
  />
);

const styles = createStyles({
  // Tightens the gap: the order number in the first row below belongs with the codes.
  codes: { marginHorizontal: theme.space_lg, marginBottom: -theme.space_md },
});
