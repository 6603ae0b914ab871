import { useDispatch, useRoute, useShop } from '../../app/hub';
import { BasePage, PageScroll, WhiteSpace } from '../../kit';
import { Block } from '../cards/OrderItemMuster';
import { Track } from '../parcels/Track';
import { KeptRecord } from '../KeptRecord';
import { InvoiceCard, InvoiceRows } from './InvoiceCard';
import { KIND } from './particulars';

/** An order's VAT invoice, and its way through the mail. */
export default function InvoiceDetailScreen() {
  const dispatch = useDispatch();
  const { orderId } = useRoute('InvoiceDetail', 'InvoiceDetailPage').params;
  const detail = useShop(({ user }) => user.invoiceDetail);
  const reload = () => dispatch({ type: 'user/getInvoiceDetail', payload: { orderId } }).catch(() => {});
  return (
    <BasePage title="查看发票" handleRefresh={reload}>
      <KeptRecord effect="user/getInvoiceDetail" retry={reload}>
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
      </KeptRecord>
    </BasePage>
  );
}
