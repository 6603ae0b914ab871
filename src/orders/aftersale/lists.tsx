/*
 * Provides the two after-sale lists, one of orders with lines to apply for and one of submitted
 * requests. Each list gets its rows and per-row reload callbacks from useRows, and passes both to
 * a row component through Pagination. A row calls onReturn when it opens a screen that may change
 * it, or gives the callbacks to the handler of its operation buttons.
 */
import { useCallback } from 'react';
import { linkTo, navigate, useDispatch, useEffectState } from '../../app/hub';
import { Button, Pagination, Text, createStyles, theme, useDialogs } from '../../kit';
import { AfterSKU, OrderBox, OrderIdTime, OrderShop } from '../cards/OrderItemMuster';
import { skuAttributesFormat } from '../config/attributes';
import { tidyReverseOperates, tidySkuOperates } from '../config/operates';
import { AFTERSALE_STATUS } from '../config/status';
import orderEmpty from '../images/order-empty.png';
import { useRows, type Reloads } from '../list/use-rows';
import { OperateButtons } from '../operations/OperateButtons';
import type { OrderRecord } from '../records';
import { getOrderList, getReturnOrderList } from '../services';
import type { ReverseOrderDetail } from './records';
import { handleReverseOperate } from './reverse-actions';

const whenEmpty = { emptyImgUri: orderEmpty, emptyText: '暂无退货单' };
/**
 * Both key functions sit at module level, so they keep one identity across renders, and useRows
 * and Pagination identify a row in the same way.
 */
const orderIdOf = ({ order }: OrderRecord) => order?.orderId;
const requestIdOf = ({ reverseOrder }: ReverseOrderDetail) => reverseOrder?.reverseOrderId;

/** The completed orders whose lines are still eligible for after-sale. */
export function AfterWillList({ keyword }: { keyword?: string }) {
  // `as const` keeps the literal type; otherwise it would widen to string.
  const { list, reloadsOf } = useRows(getOrderList, { type: 'WAIT_REVERSE' as const, keyword }, orderIdOf);
  // Memoised so that the row renderer changes only when reloadsOf does, not each time the list
  // component renders.
  const renderRow = useCallback(
    (record: OrderRecord) => <Candidate record={record} reloads={reloadsOf(record)} />,
    [reloadsOf],
  );
  return <Pagination {...whenEmpty} list={list} keyOf={orderIdOf} renderRow={renderRow} />;
}

/**
 * Draws one box per order with a row for each line. A line without the buyerApplyReverse operation
 * is still shown, just without its button.
 */
function Candidate({ record: { order, orderLines }, reloads }: { record: OrderRecord; reloads: Reloads }) {
  const { orderId } = order;
  return (
    <OrderBox>
      <OrderShop shopName={order.shopName} bizCode={order.bizCode} />
      <OrderIdTime orderId={orderId} orderTime={order.createdAt} />
      {orderLines?.map(({ orderLineId, skuInfo, quantity, operations }) => (
        <AfterSKU
          key={orderLineId}
          skuImage={skuInfo?.skuImage}
          itemName={skuInfo?.skuName}
          skuFormat={skuAttributesFormat(skuInfo?.skuAttr)}
          quantity={quantity}
          link={skuInfo ? linkTo('Item', { itemId: skuInfo.itemId }) : undefined}
        >
          {tidySkuOperates(operations).some(({ value }) => value === 'buyerApplyReverse') && (
            <Button
              type="ghost"
              size="small"
              onClick={() => {
                // Comes before navigating, so the row is registered for its reload by the time the
                // form opens. The callback is optional, hence the guarded call.
                reloads.onReturn?.();
                navigate('SaleService', { orderId, orderLineId, reloadBack: true });
              }}
            >
              申请售后
            </Button>
          )}
        </AfterSKU>
      ))}
    </OrderBox>
  );
}

/** The submitted after-sale requests. */
export function AfterIngList({ tradeOrderId }: { tradeOrderId?: string }) {
  // The tab passes no order id, while the search results pass the typed number to narrow the list
  // to that order.
  const { list, reloadsOf } = useRows(getReturnOrderList, { tradeOrderId }, requestIdOf);
  const renderRow = useCallback(
    (record: ReverseOrderDetail) => <Request record={record} reloads={reloadsOf(record)} />,
    [reloadsOf],
  );
  return <Pagination {...whenEmpty} list={list} keyOf={requestIdOf} renderRow={renderRow} />;
}

/**
 * The status wording prefers AFTERSALE_STATUS and falls back to the server's description for a
 * code that the table lacks. A request without a status shows none.
 */
function Request({ record, reloads }: { record: ReverseOrderDetail; reloads: Reloads }) {
  const dispatch = useDispatch();
  const dialogs = useDialogs();
  const { reverseOrderId, orderId, shopName, bizCode, status, skuDetail } = record.reverseOrder;
  // Only the first product stands for the request. When skuDetail is null or empty, `sku` is
  // undefined and the row renders without product details, though its link still works.
  const [sku] = skuDetail ?? [];
  // Looked up by this request's id, so withdrawing one request marks only its own buttons as busy.
  const isWithdrawing = useEffectState('order/reverseOrderCancel', reverseOrderId).loading;
  return (
    <OrderBox>
      <OrderShop shopName={shopName} bizCode={bizCode}>
        <Text style={styles.status}>{status && (AFTERSALE_STATUS[status.code] ?? status.desc)}</Text>
      </OrderShop>
      <OrderIdTime orderId={orderId} orderTime={record.timeRecord?.applyDate} />
      <AfterSKU
        skuImage={sku?.imageUrls?.[0]}
        itemName={sku?.itemName}
        skuFormat={skuAttributesFormat(sku?.skuAttr)}
        quantity={sku?.quantity}
        link={linkTo('AfterSaleDetail', { reverseOrderId, reloadBack: true })}
        onPress={reloads.onReturn}
      />
      <OperateButtons
        operations={tidyReverseOperates(record.operations)}
        isBusy={isWithdrawing}
        onPress={(operate) => handleReverseOperate(operate, record, dispatch, reloads, dialogs)}
        style={styles.buttons}
      />
    </OrderBox>
  );
}

const styles = createStyles({
  status: { color: theme.brand_primary },
  buttons: {
    marginHorizontal: theme.space_md,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderColor: theme.color_border,
  },
});
