/*
 * Loads the orders for a tab or a keyword and draws a card for each. `useRows` supplies the paged
 * list and the reload callbacks of each record. `useOrderActions` supplies the handler for presses
 * and the `dialogs`, which have to be rendered here beside the list.
 */
import { useCallback } from 'react';
import { Pagination } from '../../kit';
import { AntiFraudNotice } from '../cards/AntiFraudNotice';
import { Recommended } from '../cards/Recommended';
import { HEADER_TAB } from '../config/status';
import orderEmpty from '../images/order-empty.png';
import { useOrderActions } from '../operations/use-order-actions';
import type { OrderRecord } from '../records';
import { getOrderList, type OrderListArgs } from '../services';
import { OrderCard } from './OrderCard';
import { useRows } from './use-rows';

/** The orders of a tab or of a search, as cards with their buttons. */
export function OrderPagination(args: OrderListArgs) {
  // Orders of one checkout share this id. If rows 4 and 5 have the same one, acting on row 5
  // reloads from row 4.
  const { list, reloadsOf } = useRows(getOrderList, args, ({ order }) => order?.purchaseOrderId);
  const { handleOrderOperate, dialogs } = useOrderActions();
  const { type } = args;
  const renderOrder = useCallback(
    (record: OrderRecord) => (
      <OrderCard {...{ record, handleOrderOperate }} reloads={reloadsOf(record)} tab={type} />
    ),
    [type, reloadsOf, handleOrderOperate],
  );
  // If no tab matches, the notice is left out and the position falls back to '全部'.
  const tab = HEADER_TAB.find(({ value }) => value === type);
  return (
    <>
      <Pagination
        list={list}
        label="订单"
        keyOf={({ order }, index) => order?.orderId ?? index}
        renderRow={renderOrder}
        header={tab && <AntiFraudNotice />}
        footer={<Recommended key={list.query} place="OrderList" position={tab?.name ?? '全部'} />}
        emptyImgUri={orderEmpty}
        emptyText="暂无相关订单"
        emptyWrapStyle={{ paddingTop: 56 }}
      />
      {dialogs}
    </>
  );
}
