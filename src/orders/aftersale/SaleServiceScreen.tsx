/*
 * Fetches the after-sale options for one order line and mounts the form once they are in the
 * store. The form is keyed by line, so switching lines discards the old input.
 */
import { Pending, useRoute, useShop } from '../../app/hub';
import { BasePage } from '../../kit';
import { SaleForm } from './SaleForm';

/** The form for requesting a return or a replacement of one line. */
export default function SaleServiceScreen() {
  const { orderId, orderLineId } = useRoute('SaleService').params;
  const page = useShop(({ order }) => order.returnOrderRender[orderLineId]);
  // Ids from the page win, under either pair of names; the route's ids fill in whatever is
  // missing.
  const named = page?.tradeOrderLine;
  const tradeLine = {
    tradeOrderId: named?.tradeOrderId ?? named?.orderId ?? orderId,
    tradeOrderLineId: named?.tradeOrderLineId ?? named?.orderLineId ?? orderLineId,
  };
  return (
    <BasePage title="发起售后">
      <Pending effect="order/getReturnOrderRender" id={orderLineId}>
        {page && <SaleForm key={orderLineId} page={page} line={tradeLine} />}
      </Pending>
    </BasePage>
  );
}
