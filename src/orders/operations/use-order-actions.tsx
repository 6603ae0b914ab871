import { useCallback, useState } from 'react';
import {
  isWeb,
  trackAnalyticsEvent,
  useDispatch,
  useEffectState,
  useIsFocusedRef,
  useNavigation,
} from '../../app/hub';
import type { Destination, Dispatch } from '../../app/hub';
import { ActivityIndicator, Modal, Toast } from '../../kit';
import { afterwards, showConfirm } from './confirm';
import { OrderCombineModal, type RelatedOrders } from './OrderCombineModal';
import { PickupCodeModal } from './PickupCodeModal';
import { payRefusal, stepOf, type OperateRequest } from './steps';

/** `freshDatas` reloads the screen's order data after a change that opens no other screen. */
export type HandleOrderOperate = (request: OperateRequest, freshDatas: () => unknown) => void;

const writesFor = (dispatch: Dispatch, { order, line }: OperateRequest) => {
  const { orderId, purchaseOrderId, shopId } = order;
  return {
    closeOrderBeforePay: () => dispatch({ type: 'order/closeOrderBeforePay', param: { purchaseOrderId } }),
    closeOrderAfterPay: () =>
      dispatch({ type: 'order/closeOrderAfterPay', param: { orderId, orderLevel: 1 } }),
    refundBuyerApply: () =>
      dispatch({
        type: 'order/refundBuyerApply',
        param: { orderId, shopId, orderLineId: line!.orderLineId },
      }),
  };
};

/** Handles order buttons. The screen must render `dialogs` once. The handler is referentially stable. */
export function useOrderActions() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const stillFocused = useIsFocusedRef();
  const { loading } = useEffectState(['order/getPurchaseOrder', 'order/getOrderInvoiceSellerOffline']);
  // Separate from `shown`, so that a dialog keeps its content while it fades out.
  const [related, setRelated] = useState<RelatedOrders>();
  const [codes, setCodes] = useState({});
  const [shown, show] = useState<'related' | 'codes'>();

  const handleOrderOperate = useCallback<HandleOrderOperate>(
    (request, freshDatas) => {
      const { orderId, purchaseOrderId, extraInfo } = request.order;
      const writes = writesFor(dispatch, request);

      const showRelated = (type: RelatedOrders['type']) =>
        afterwards(dispatch({ type: 'order/getPurchaseOrder', param: { purchaseOrderId } }), (purchase) => {
          if (!purchase || !stillFocused.current) return;
          const refusal = type === 'MERGE' ? payRefusal(purchase.extraInfo) : undefined;
          if (refusal !== undefined) return Toast.info(refusal);
          const onConfirm =
            type === 'MERGE'
              ? () => navigate('Cashier', { purchaseOrderId, reloadBack: true })
              : () => afterwards(writes.closeOrderBeforePay(), freshDatas);
          setRelated({ type, purchase, onConfirm });
          show('related');
        });

      const makeupInvoice = (isIssuedOffline: unknown) => {
        if (isIssuedOffline) {
          Toast.info('订单状态发生变化，请刷新后重试');
          freshDatas();
        } else {
          const supportVATInvoice = Number.parseInt(extraInfo?.isSupportVATInvoice ?? '0', 10) || 0;
          navigate('Invoices', { orderId, supportVATInvoice, forSelect: true, reloadBack: true });
        }
      };

      const step = stepOf(request);
      switch (step.kind) {
        case 'open':
          if (step.eventId)
            trackAnalyticsEvent({
              eventId: step.eventId,
              eventType: '点击事件',
              pageName: '订单页',
              labels: { orderId },
            });
          return (navigate as (...destination: Destination) => void)(...step.to);
        case 'refuse':
          return Toast.info(step.reason);
        case 'ask':
          return showConfirm(step, writes[step.write], freshDatas);
        case 'group':
          return showRelated(step.type);
        case 'pickupCode':
          setCodes({ [orderId]: step.code });
          return show('codes');
        case 'makeupInvoice':
          return afterwards(
            dispatch({ type: 'order/getOrderInvoiceSellerOffline', param: { orderId } }),
            makeupInvoice,
          );
        case 'offlineInvoice':
          return isWeb
            ? Modal.alert('请用APP或PC查看发票')
            : Modal.alert('', '订单发票已线下开具，如有问题请联系客服', [{ text: '知道了' }]);
        case 'nothing':
          return undefined;
      }
    },
    [dispatch, navigate, stillFocused],
  );

  const close = () => show(undefined);
  const dialogs = (
    <>
      {related && <OrderCombineModal {...related} visible={shown === 'related'} onClose={close} />}
      <PickupCodeModal codes={codes} visible={shown === 'codes'} onClose={close} />
      <ActivityIndicator toast text="加载中" animating={loading} />
    </>
  );
  return { handleOrderOperate, dialogs };
}
