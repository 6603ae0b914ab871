/*
 * Shows an order's VAT invoice as a title card, with the recipient's details and the tracking of
 * its delivery. The data comes from the shared user state, filled by `user/getInvoiceDetail`. As
 * the detail lacks the shape of a title, the screen sets the kind itself and passes
 * `taxerIdentifier` as `taxpayerCode`.
 */
import { useMemo } from 'react';
import type { InvoiceDetail } from '../../accounts/user-data/records';
import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, PageScroll, WhiteSpace } from '../../kit';
import { Block } from '../cards/OrderItemMuster';
import { Track, TrackSteps } from '../parcels/Track';
import { InvoiceCard, InvoiceRows } from './InvoiceCard';
import { KIND } from './particulars';

/**
 * Renames the two fields to what the tracking expects. If either is missing or empty, the result
 * is undefined and the screen shows `TrackSteps` without a consignment.
 */
const letterOf = ({ cropCode: corpCode, trackNum: trackingNum }: InvoiceDetail) =>
  corpCode && trackingNum ? { corpCode, trackingNum } : undefined;

/** An order's VAT invoice and its delivery tracking. */
export default function InvoiceDetailScreen() {
  const { orderId } = useRoute('InvoiceDetail', 'InvoiceDetailPage').params;
  // A single slot for all orders, so it can still hold another order's invoice. The `orderId`
  // comparison below keeps that one off the screen.
  const detail = useShop(({ user }) => user.invoiceDetail);
  const reload = useReload();
  // `letterOf` builds a new object on each call; memoizing it gives `Track` the same consignment
  // until the detail changes.
  const letter = useMemo(() => letterOf(detail), [detail]);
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
            <Block title="发票物流">{letter ? <Track consignment={letter} /> : <TrackSteps />}</Block>
            <WhiteSpace />
          </PageScroll>
        )}
      </Pending>
    </BasePage>
  );
}
