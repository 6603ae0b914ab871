import { Pending, formatYuan, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, NoPage, PageScroll, Text, createStyles, theme } from '../../kit';
import { AntiFraudNotice } from '../cards/AntiFraudNotice';
import { Recommended } from '../cards/Recommended';
import { plainFirst, tidyOrderOperates } from '../config/operates';
import { isPresell, STATUS } from '../config/status';
import { OperateBar } from '../operations/OperateButtons';
import { useIsWriting, useOrderActions } from '../operations/use-order-actions';
import type { Order, OrderRecord } from '../records';
import { OrderDetailBody } from './OrderDetailBody';
import { OrderDetailStatus } from './OrderDetailStatus';
import { OrderPresell } from './OrderPresell';
import { OrderRegular } from './OrderRegular';
import { presaleDue } from './sums';

export default function OrderDetailScreen() {
  const reload = useReload();
  const { params } = useRoute('OrderDetail');
  const orderId = params.orderId ?? params.id ?? '';
  const record = useShop(({ order }) => order.orderDetail[orderId]);
  if (!orderId) return <NoPage />;
  return (
    <BasePage title="订单详情" handleRefresh={reload}>
      <Pending effect="order/getOrderDetail" id={orderId} kept>
        {record?.order && <OrderDetail key={orderId} record={record} reload={reload} />}
      </Pending>
    </BasePage>
  );
}

function OrderDetail({ record, reload }: { record: OrderRecord; reload(): unknown }) {
  const { order } = record;
  const { handleOrderOperate, dialogs } = useOrderActions();
  const Blocks = isPresell(order.bizCode) ? OrderPresell : OrderRegular;
  const operations = tidyOrderOperates(order);
  const isWriting = useIsWriting(order);
  return (
    <>
      <PageScroll onRefresh={reload}>
        <OrderDetailStatus order={order} onTimeUp={reload} />
        <Blocks order={order} notice={<AntiFraudNotice />}>
          <OrderDetailBody
            record={record}
            onOperate={(line, operate) => handleOrderOperate({ order, line, operate }, { now: reload })}
          />
        </Blocks>
        <Recommended place="OrderDetail" />
      </PageScroll>
      <OperateBar
        isBusy={isWriting}
        operations={isPresell(order.bizCode) ? operations : plainFirst(operations)}
        onPress={(operate) => handleOrderOperate({ ...record, operate }, { now: reload })}
      >
        {due(order)}
      </OperateBar>
      {dialogs}
    </>
  );
}

/** The amount due now, with its label and deadline. */
function due(order: Order) {
  const regular = order.status === STATUS.unpaid && {
    label: '需支付：',
    amount: order.paidFee,
    deadline: '',
  };
  const owed = isPresell(order.bizCode) ? presaleDue(order) : regular;
  return (
    owed && (
      <>
        <Text>
          {owed.label}
          <Text kind="price">{formatYuan(owed.amount)}</Text>
        </Text>
        {owed.deadline ? <Text style={styles.deadline}>{owed.deadline}</Text> : null}
      </>
    )
  );
}

const styles = createStyles({
  deadline: { fontSize: theme.font_size_caption_sm, color: theme.color_text_caption },
});
