/*
 * Draws one order as a card with its shop and status, its lines, a total and the buttons. The
 * operations of the order and of each line are tidied first and then filtered for the current tab.
 * A press goes to `handleOrderOperate` together with the card's `reloads`, which lets the handler
 * refresh the list from this order on. Pressing a line calls `reloads.onReturn`, so the list knows
 * which row to reload later.
 */
import { View } from 'react-native';
import { formatDate, linkTo } from '../../app/hub';
import { Text, createStyles, theme } from '../../kit';
import { OrderLines } from '../cards/OrderItem';
import { OrderBox, OrderShop } from '../cards/OrderItemMuster';
import { amountText } from '../config/money';
import { filterOrderOperates, filterSkuOperates, plainFirst } from '../config/operates';
import { tidyOrderOperates, tidySkuOperates } from '../config/operates';
import { countOf } from '../config/rows';
import { getOrderStatusText, isPresell, STATUS, type TabValue } from '../config/status';
import { OperateButtons } from '../operations/OperateButtons';
import { useIsWriting, type HandleOrderOperate } from '../operations/use-order-actions';
import type { Order, OrderRecord } from '../records';
import type { Reloads } from './use-rows';

interface OrderCardProps {
  record: OrderRecord;
  /**
   * Missing for search results, which therefore get the full card with status and total.
   */
  tab?: TabValue;
  reloads: Reloads;
  handleOrderOperate: HandleOrderOperate;
}

function Status({ status, bizCode, presaleLastPayStartTime }: Order) {
  const { text, style } = getOrderStatusText(status, bizCode);
  // Only a presale order that awaits its balance and has a start time shows when payment opens.
  // Without the time, the ordinary status text stays. The style comes from the status either way.
  const isBalanceDue = isPresell(bizCode) && status === STATUS.balanceDue && presaleLastPayStartTime;
  return (
    <Text style={style}>
      {isBalanceDue ? `${formatDate(presaleLastPayStartTime, 'M-D h:m')}可支付尾款` : text}
    </Text>
  );
}

/**
 * A line's button passes the order with that one line, while an order's button passes the whole
 * record.
 */
export function OrderCard({ record, tab, reloads, handleOrderOperate }: OrderCardProps) {
  const { order } = record;
  // Goes to the order's own buttons as `isBusy`, which disables all of them and shows a spinner.
  const isWriting = useIsWriting(order);
  // This tab leaves out the status, the item count and the total.
  const isToEvaluate = tab === 'WAIT_COMMENT';
  // One link serves the whole card: each line opens the detail page of the same order.
  const link = linkTo('OrderDetail', { orderId: order.orderId, reloadBack: true });
  return (
    <View role="group" aria-label={`订单${order.orderId}`}>
      <OrderBox>
        <OrderShop shopName={order.shopName} bizCode={order.bizCode}>
          {!isToEvaluate && <Status {...order} />}
        </OrderShop>
        <OrderLines
          record={record}
          linkOf={() => link}
          onPress={reloads.onReturn}
          renderSkuOperateInfo={(line) => (
            <OperateButtons
              operations={filterSkuOperates(tidySkuOperates(line.operations), tab)}
              onPress={(operate) => handleOrderOperate({ order, line, operate }, reloads)}
              style={styles.lineButtons}
            />
          )}
        />
        {!isToEvaluate && (
          <View style={styles.foot}>
            <Text kind="note">共{countOf(record.orderLines)} 件商品</Text>
            <Text kind="note">
              {isPresell(order.bizCode) ? '合计：' : '实付款：'}
              <Text style={styles.amount}>{amountText(order, order.paidFee)}</Text>
            </Text>
          </View>
        )}
        <OperateButtons
          isBusy={isWriting}
          operations={plainFirst(filterOrderOperates(tidyOrderOperates(order), tab))}
          onPress={(operate) => handleOrderOperate({ ...record, operate }, reloads)}
          style={styles.buttons}
        />
      </OrderBox>
    </View>
  );
}

/**
 * Gives the total row and the order's button row the same inset line on top. It must stand before
 * `styles`, which spreads it while the module loads.
 */
const hairline = { marginHorizontal: theme.space_md, borderTopWidth: 1, borderColor: theme.color_border };

const styles = createStyles({
  lineButtons: { marginHorizontal: theme.space_md, marginBottom: theme.space_md },
  foot: {
    ...hairline,
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  amount: { fontSize: theme.font_size_heading, fontWeight: '600', color: theme.color_text_base },
  buttons: { ...hairline, paddingVertical: 10 },
});
