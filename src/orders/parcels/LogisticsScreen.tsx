/*
 * Shows where parcels are. A consignment in the route's params is shown on its own; otherwise the
 * order's shipments are read from the store and shown one at a time, with tabs if there are
 * several. Both ways end in `Tracking`, which puts the courier's details above the timeline.
 */
import { useState } from 'react';
import { MainPart, Pending, isEBook, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, Notice, NoPage, PageScroll, TabBar, createStyles, theme } from '../../kit';
import { Block, OrderBox } from '../cards/OrderItemMuster';
import { skuAttributesMap } from '../config/attributes';
import orderEmpty from '../images/order-empty.png';
import type { Consignment, OrderShipment, ShipmentItem } from '../records';
import { ParcelItem } from './ParcelItem';
import { ExpressCompany, Track } from './Track';

/** Tracking for an order's parcels, or for one consignment such as a return. */
export default function LogisticsScreen() {
  const { orderId, express } = useRoute('Logistics').params;
  // The assertion `orderId!` below relies on this check. If both are given, `express` wins.
  if (!express && !orderId) return <NoPage />;
  return (
    <BasePage title="物流详情">
      {express ? (
        <PageScroll>
          <Tracking consignment={express} />
        </PageScroll>
      ) : (
        <OrderParcels key={orderId} orderId={orderId!} />
      )}
    </BasePage>
  );
}

/**
 * Rendered with the order id as its key, so another order starts at the first tab again.
 */
function OrderParcels({ orderId }: { orderId: string }) {
  // Undefined until the shipments are stored, and then `Parcels` isn't rendered. An empty list is
  // rendered and leads to its notice.
  const parcels = useShop(({ order }) => order.orderShipments[orderId]);
  const reload = useReload();
  return (
    <Pending effect="order/getOrderShipment" id={orderId} kept>
      {parcels && <Parcels parcels={parcels} reload={reload} />}
    </Pending>
  );
}

function Parcels({ parcels, reload }: { parcels: readonly OrderShipment[]; reload(): unknown }) {
  const [activeIndex, setActiveIndex] = useState(0);
  // A refresh may return fewer parcels than before: with index 2 and two parcels left, the first
  // is shown. Undefined remains only for an empty list.
  const parcel = parcels[activeIndex] ?? parcels[0];
  if (!parcel) return <Notice picture={orderEmpty} text="暂无物流信息" />;
  return (
    <>
      {parcels.length > 1 && (
        <TabBar
          tabs={parcels.map((_, at) => ({ title: `物流${at + 1}` }))}
          activeTab={activeIndex}
          goToPage={setActiveIndex}
        />
      )}
      <PageScroll onRefresh={reload}>
        <OrderBox style={styles.items}>
          {parcel.items?.map((item) => {
            // Only the value 1 marks a gift; a missing `isGift` gives the ordinary row.
            const Row = item.isGift === 1 ? Gift : ParcelItem;
            return <Row key={item.orderLineId} {...item} />;
          })}
        </OrderBox>
        <Tracking consignment={parcel} />
      </PageScroll>
    </>
  );
}

/**
 * Most fields of a shipment item are optional and `skuAttr` is JSON text, so they get defaults or
 * are converted for the card.
 */
const Gift = (item: ShipmentItem) => (
  <MainPart
    name="PresentCard"
    skuImageUrl={item.skuImage ?? ''}
    title={item.skuName ?? ''}
    quantity={item.quantity ?? 0}
    skuAttributes={skuAttributesMap(item.skuAttr)}
    price={{ summaryDiscountPrice: item.displayFee }}
    isEBook={isEBook(item)}
    itemId={item.itemId}
  />
);

/**
 * Needs only the courier fields, which `OrderShipment` inherits, so parcels and single
 * consignments share it.
 */
const Tracking = ({ consignment }: { consignment: Consignment }) => (
  <>
    <Block>
      <ExpressCompany {...consignment} />
    </Block>
    <Block title="订单跟踪">
      <Track consignment={consignment} />
    </Block>
  </>
);

const styles = createStyles({
  items: { padding: theme.space_md, gap: theme.space_md },
});
