import { View } from 'react-native';
import { YUAN_SIGN, formatDate, formatPrice, virtualCurrency, useReloadBack } from '../../app/hub';
import { BasePage, Pagination, Text, usePagedList } from '../../kit';
import type { OrderRecord } from '../../orders/records';
import { getExpenseRecordsList } from '../services';
import { iosOnly } from './ios-only';
import { styles } from './record-styles';

const Coins = ({ label, amount }: { label: string; amount: string }) => (
  <View style={styles.line}>
    <Text style={styles.wide}>{label}</Text>
    <Text kind="price">
      {`${amount}\u00a0`}
      <Text kind="price" style={styles.unit}>
        {virtualCurrency}
      </Text>
    </Text>
  </View>
);

function ExpenseRecord({ order, orderLines }: OrderRecord) {
  const { virtualCoinAmount, refundVirtualCoinAmount } = order.extraInfo ?? {};
  return (
    <View style={styles.record}>
      <View style={styles.line}>
        <Text kind="note" style={styles.wide}>
          订单号：{order.orderId}
        </Text>
        <Text kind="note">{formatDate(order.createdAt)}</Text>
      </View>
      {orderLines?.map(({ orderLineId, skuInfo, displayFee }) => (
        <View key={orderLineId} style={styles.line}>
          <Text numberOfLines={1} style={styles.wide}>
            {skuInfo?.skuName}
          </Text>
          <Text>
            {YUAN_SIGN} {formatPrice(displayFee)}
          </Text>
        </View>
      ))}
      {refundVirtualCoinAmount != null && <Coins label="退款" amount={`+${refundVirtualCoinAmount}`} />}
      <Coins label="实付" amount={virtualCoinAmount == null ? '--' : `-${virtualCoinAmount}`} />
    </View>
  );
}

const drawRecord = (record: OrderRecord) => <ExpenseRecord {...record} />;

function ExpenseRecords() {
  const list = usePagedList(getExpenseRecordsList, {}, { by: 'offset' });
  useReloadBack(list.reload);
  return (
    <BasePage title="消费记录" handleRefresh={list.restart}>
      <Pagination
        list={list}
        renderRow={drawRecord}
        emptyImgUri="missing"
        emptyText="暂无消费记录"
        emptyJumpText="去书城看看"
      />
    </BasePage>
  );
}
export default iosOnly('消费记录', ExpenseRecords);
