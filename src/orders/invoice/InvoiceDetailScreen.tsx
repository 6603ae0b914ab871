import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, PageScroll, WhiteSpace } from '../../kit';
import { Block } from '../cards/OrderItemMuster';
import { Track } from '../parcels/Track';
import { InvoiceCard, InvoiceRows } from './InvoiceCard';
import { KIND } from './particulars';

/** An order's VAT invoice and its delivery tracking. */
export default function InvoiceDetailScreen() {
  const { orderId } = useRoute('InvoiceDetail', 'InvoiceDetailPage').params;
  const detail = useShop(({ user }) => user.invoiceDetail);
  const reload = useReload();
  return (
    <BasePage title="查看发票" handleRefresh={reload}>
      <Pending effect="user/getInvoiceDetail" kept>
        {detail.orderId === orderId && (
          <PageScroll onRefresh={reload}>
            <InvoiceCard title={{ ...detail, invoiceKind: KIND.tax, taxpayerCode: detail.taxerIdentifier }} />
            <Block title="收票人信息">
              <InvoiceRows
                rows={[
                  ['收票人姓名', detail.receiveUserName],
                  ['收票人手机号', detail.receiverPhone],
                  [
                    '收票人地址',
                    [detail.city, detail.region, detail.street, detail.deliveryAddressDetail].join(''),
                  ],
                ]}
              />
            </Block>
            <Block title="发票物流">
              <Track steps={detail.trackInfo} />
            </Block>
            <WhiteSpace />
          </PageScroll>
        )}
      </Pending>
    </BasePage>
  );
}
