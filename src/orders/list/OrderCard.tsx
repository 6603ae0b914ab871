import { View } from 'react-native';
import { formatDate, linkTo } from '../../app/hub';
import { Text, createStyles, theme } from '../../kit';
import { OrderLines } from '../cards/OrderItem';
import { OrderBox, OrderShop } from '../cards/OrderItemMuster';
import { amountText } from '../config/money';
import { filterOrderOperates, filterSkuOperates, plainFirst } from '../config/operates';
import { tidyOrderOperates, tidySkuOperates } from '../config/operates';
import { getOrderStatusText, isPresell, STATUS, type TabValue } from '../config/status';
import { OperateButtons } from '../operations/OperateButtons';
import type { HandleOrderOperate } from '../operations/use-order-actions';
import type { Order, OrderRecord } from '../records';

interface OrderCardProps {
  record: OrderRecord;
  tab?: TabValue;
  touch(record: OrderRecord): () => unknown;
  handleOrderOperate: HandleOrderOperate;
}

function Status({ status, bizCode, presaleLastPayStartTime }: Order) {
  const { text, style } = getOrderStatusText(status, bizCode);
  const isBalanceDue = isPresell(bizCode) && status === STATUS.balanceDue && presaleLastPayStartTime;
  return (
    <Text style={style}>
      {isBalanceDue ? `${formatDate(presaleLastPayStartTime, 'M-D h:m')}可支付尾款` : text}
    </Text>
  );
}

export function OrderCard({ record, tab, touch, handleOrderOperate }: OrderCardProps) {
  const { order } = record;
  const isToEvaluate = tab === 'WAIT_COMMENT';
  const quantity = (record.orderLines ?? []).reduce((sum, line) => sum + (line.quantity ?? 0), 0);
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
          onPress={() => touch(record)}
          renderSkuOperateInfo={(line) => (
            <OperateButtons
              operations={filterSkuOperates(tidySkuOperates(line.operations), tab)}
              onPress={(operate) => handleOrderOperate({ order, line, operate }, touch(record))}
              style={styles.lineButtons}
            />
          )}
        />
        {!isToEvaluate && (
          <View style={styles.foot}>
            <Text kind="note">共{quantity} 件商品</Text>
            <Text kind="note">
              {isPresell(order.bizCode) ? '合计：' : '实付款：'}
              <Text style={styles.amount}>{amountText(order, order.paidFee)}</Text>
            </Text>
          </View>
        )}
        <OperateButtons
          operations={plainFirst(filterOrderOperates(tidyOrderOperates(order), tab))}
          onPress={(operate) => handleOrderOperate({ ...record, operate }, touch(record))}
          style={styles.buttons}
        />
      </OrderBox>
    </View>
  );
}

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
