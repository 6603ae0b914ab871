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

function Payment({ amount, coins, balance: quoted, onConfirm, onClose }: Parts['IOSCashier']) {
  const { navigate } = useNavigation();
  // A top-up can arrive after the order was priced.
  const balance = useLoad(getBalance, { quiet: true }).data ?? quoted;
  const isCovered = balance >= coins;
  const proceed = () => {
    onClose();
    if (isCovered) onConfirm();
    else navigate('Wallet', { reloadBack: true, backafterrecharge: true });
  };
  return (
    <>
      <View style={styles.row}>
        <Text>应付金额</Text>
        <Text kind="price">{`${formatYuan(amount)}(${coins}${virtualCurrency})`}</Text>
      </View>
      <View style={styles.row}>
        <Text>账户余额</Text>
        <Text kind="heading">{`${balance}${virtualCurrency}`}</Text>
      </View>
      <Button type="primary" size="large" onClick={proceed} style={styles.button}>
        {isCovered ? '确认支付' : '余额不足，去充值'}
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
