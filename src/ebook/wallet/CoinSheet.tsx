import { View } from 'react-native';
import { formatYuan, useLoad, useNavigation, virtualCurrency } from '../../app/hub';
import type { Parts } from '../../app/registry';
import { Button, Modal, Text, createStyles, theme } from '../../kit';
import { getBalance } from '../services';

/** Pays an order with coins, or leads to the wallet when there are too few. */
export default function IOSCashier(props: Parts['IOSCashier']) {
  const { visible, onClose } = props;
  return (
    <Modal popup closable visible={visible} title="确认支付" onClose={onClose} bodyStyle={styles.body}>
      <Payment {...props} />
    </Modal>
  );
}

function Payment({ amount, coins, onConfirm, onClose }: Parts['IOSCashier']) {
  const { navigate } = useNavigation();
  // The order's own balance would be an old one: a top-up can arrive after the order was priced.
  const { data, failure, loading, retry } = useLoad(getBalance);
  const balance = loading || failure ? undefined : data;
  const isCovered = balance !== undefined && balance >= coins;
  const proceed = () => {
    if (balance === undefined) return retry();
    onClose();
    if (isCovered) onConfirm();
    else navigate('Wallet', { reloadBack: true, backafterrecharge: true });
  };
  const caption = isCovered || loading ? '确认支付' : failure ? '重新获取余额' : '余额不足，去充值';
  return (
    <>
      <View style={styles.row}>
        <Text>应付金额</Text>
        <Text kind="price">{`${formatYuan(amount)}(${coins}${virtualCurrency})`}</Text>
      </View>
      <View style={styles.row}>
        <Text>账户余额</Text>
        <Text kind="heading">{`${balance ?? '--'}${virtualCurrency}`}</Text>
      </View>
      <Button type="primary" size="large" loading={loading} onClick={proceed} style={styles.button}>
        {caption}
      </Button>
    </>
  );
}

const styles = createStyles({
  body: { paddingHorizontal: theme.space_lg },
  row: {
    height: theme.list_item_height,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderColor: theme.color_border,
  },
  button: { marginTop: 32, marginBottom: theme.space_md },
});
