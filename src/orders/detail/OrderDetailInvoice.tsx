import { useState } from 'react';
import { View } from 'react-native';
import { isAndroid, isWeb, navigate, openUrlSafely } from '../../app/hub';
import { Button, Text, createStyles, theme, useDialogs } from '../../kit';
import { Facts } from '../cards/Facts';
import { Block } from '../cards/OrderItemMuster';
import { MoreToggle } from '../invoice/MoreToggle';
import type { InvoiceInfo } from '../records';
import { invoiceFacts } from './invoice-facts';

function openInvoice(uri: string) {
  if (isAndroid) void openUrlSafely(uri, { isIssued: true });
  else navigate('WebPage', { uri, title: '查看发票', isChecked: true });
}

export function OrderDetailInvoice({ invoice }: { invoice?: InvoiceInfo | null }) {
  const { alert } = useDialogs();
  const [isExpanded, setExpanded] = useState(false);
  if (!invoice || invoice.isNeedInvoice === 0) return null;
  const { facts, hasMore } = invoiceFacts(invoice, isExpanded);
  const file = invoice.printedInvoices?.[0]?.downloadUrl;
  return (
    <Block>
      <View style={styles.head}>
        <Text role="heading" kind="section" style={styles.title}>
          发票信息
        </Text>
        {file ? (
          <Button size="small" onClick={() => (isWeb ? alert('请用APP或PC查看发票') : openInvoice(file))}>
            查看发票
          </Button>
        ) : null}
        {hasMore && <MoreToggle isOpen={isExpanded} onPress={() => setExpanded(!isExpanded)} />}
      </View>
      <Facts facts={facts} />
    </Block>
  );
}

const styles = createStyles({
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: theme.space_xs },
  title: { flex: 1 },
});
