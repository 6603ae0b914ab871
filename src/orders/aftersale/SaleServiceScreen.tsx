import { useDispatch, useRoute, useShop } from '../../app/hub';
import { BasePage } from '../../kit';
import { EffectPending } from '../EffectPending';
import { SaleForm } from './SaleForm';

/** Asks for a return or a replacement of one line. */
export default function SaleServiceScreen() {
  const dispatch = useDispatch();
  const { orderId, orderLineId } = useRoute('SaleService').params;
  const page = useShop(({ order }) => order.returnOrderRender[orderLineId]);
  const line = { tradeOrderId: orderId, tradeOrderLineId: orderLineId };
  const load = () => dispatch({ type: 'order/getReturnOrderRender', param: line });
  const named = page?.tradeOrderLine;
  const tradeLine = {
    tradeOrderId: named?.tradeOrderId ?? named?.orderId ?? orderId,
    tradeOrderLineId: named?.tradeOrderLineId ?? named?.orderLineId ?? orderLineId,
  };
  return (
    <BasePage title="发起售后">
      {page ? (
        <SaleForm key={orderLineId} page={page} line={tradeLine} />
      ) : (
        <EffectPending effect="order/getReturnOrderRender" id={orderLineId} retry={load} />
      )}
    </BasePage>
  );
}
