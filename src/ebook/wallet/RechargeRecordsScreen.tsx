import { View } from 'react-native';
import { YUAN_SIGN, formatDate, formatPrice, useNavigation, virtualCurrency } from '../../app/hub';
import { BasePage, Pagination, Text, usePagedList } from '../../kit';
import type { RechargeEntry } from '../records';
import { getRechargeRecordsList } from '../services';
import { iosOnly } from './ios-only';
import { styles } from './record-styles';

const drawRecord = ({ transRuleDto: rule, createdAt }: RechargeEntry) => (
  <View style={styles.record}>
    <View style={styles.line}>
      <Text style={styles.wide}>充值</Text>
      <Text kind="price">
        {rule?.rechargeAmount ?? '--'}
        {Number(rule?.donateAmount) ? `+${rule?.donateAmount}(赠)` : ''}
        {virtualCurrency}
      </Text>
    </View>
    <View style={styles.line}>
      <Text kind="note" style={styles.wide}>
        {formatDate(createdAt, 'Y.M.D h:m:s')}
      </Text>
      <Text kind="note">
        {YUAN_SIGN} {formatPrice(rule?.rechargeMoney)}
      </Text>
    </View>
  </View>
);

function RechargeRecords() {
  const { navigate } = useNavigation();
  const list = usePagedList(getRechargeRecordsList, {}, { reloadOnReturn: true });
  return (
    <BasePage title="充值记录" handleRefresh={list.restart}>
      <Pagination
        list={list}
        renderRow={drawRecord}
        emptyImgUri="missing"
        emptyText="暂无充值记录"
        emptyJumpText="去充值"
        onEmptyJump={() => navigate('Wallet')}
      />
    </BasePage>
  );
}
export default iosOnly('充值记录', RechargeRecords);
