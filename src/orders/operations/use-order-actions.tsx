/*
 * Carries out the steps that `stepOf` describes: opening a page, showing a toast, asking before a
 * write or showing a sheet. `handleOrderOperate` switches on the step's kind. For a group it first
 * fetches the whole purchase and puts a question about it into state, which the returned `dialogs`
 * element then draws. The caller's `reloads` are used after a write, when the order turns out to
 * be stale, and before leaving for another page.
 */
import { useCallback, useState } from 'react';
import { isWeb, trackAnalyticsEvent, useDispatch, useEffectState, useNavigation } from '../../app/hub';
import type { Destination } from '../../app/hub';
import { ActivityIndicator, Toast, useDialogs } from '../../kit';
import type { Reloads } from '../list/use-rows';
import type { Order, PurchaseOrder } from '../records';
import { afterwards, showConfirm } from './confirm';
import { OrderCombineModal, type RelatedOrders } from './OrderCombineModal';
import { PickupCodeModal } from './PickupCodeModal';
import { buttonWrites, payRefusal, stepOf, type OperateRequest } from './steps';

export type HandleOrderOperate = (request: OperateRequest, reloads: Reloads) => void;

/** Whether one of the order's buttons is still writing, from whichever screen: they all wait until that is done. */
export function useIsWriting({ orderId, purchaseOrderId }: Order) {
  // The writes name different things: closing before payment sends a `purchaseOrderId`, closing
  // after payment an `orderId`. Looking up only one of them would leave the buttons enabled during
  // the other.
  const ofOrder = useEffectState(buttonWrites, orderId);
  const ofPurchase = useEffectState(buttonWrites, purchaseOrderId);
  return ofOrder.loading || ofPurchase.loading;
}

/** Handles order buttons. The screen must render `dialogs` once. The handler is referentially stable. */
export function useOrderActions() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const dialogs = useDialogs();
  // Both requests run between a press and the dialog or page that follows, and the spinner in
  // `sheets` fills that gap.
  const { loading } = useEffectState(['order/getPurchaseOrder', 'order/getOrderInvoiceSellerOffline']);
  // Separate from `shown`, so that a dialog keeps its content while it fades out.
  const [related, setRelated] = useState<RelatedOrders>();
  const [codes, setCodes] = useState({});
  // One value for both sheets, so they can't be visible at the same time. Undefined hides both.
  const [shown, show] = useState<'related' | 'codes'>();

  // `reloads` comes with each call instead of being captured from the hook's arguments, so a
  // screen can pass new functions without changing the handler.
  const handleOrderOperate = useCallback<HandleOrderOperate>(
    (request, reloads) => {
      const { orderId, purchaseOrderId, extraInfo } = request.order;
      // The pages opened by buttons all go through here, so that `onReturn` is called before the
      // screen is left.
      const open = (...to: Destination) => {
        reloads.onReturn?.();
        (navigate as (...destination: Destination) => void)(...to);
      };

      // `ask` turns the fetched purchase into the sheet's content, or returns undefined when it
      // has already dealt with the press, as a refusal does. Without a purchase no sheet opens
      // either.
      const withRelated = (ask: (purchase: PurchaseOrder) => RelatedOrders | undefined) =>
        afterwards(dispatch({ type: 'order/getPurchaseOrder', param: { purchaseOrderId } }), (purchase) => {
          const question = purchase && ask(purchase);
          if (!question) return;
          // The content is set together with the visibility, so the sheet doesn't appear with the
          // purchase of an earlier press.
          dialogs.open(() => {
            setRelated(question);
            show('related');
          });
        });

      // A truthy answer means that the order on screen is out of date, so it is reloaded and the
      // invoice page stays closed.
      const makeupInvoice = (isIssuedOffline: unknown) => {
        if (isIssuedOffline) {
          Toast.info('订单状态发生变化，请刷新后重试');
          reloads.now();
        } else {
          // The flag arrives as text: "1" gives 1 and a missing one gives 0. Text that isn't a
          // number parses to NaN, which `|| 0` turns into 0.
          const supportVATInvoice = Number.parseInt(extraInfo?.isSupportVATInvoice ?? '0', 10) || 0;
          open('Invoices', { orderId, supportVATInvoice, forSelect: true, reloadBack: true });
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
          return open(...step.to);
        case 'refuse':
          return Toast.info(step.reason);
        case 'ask':
          // The write is handed over as a function, so making this call dispatches nothing by
          // itself.
          return showConfirm(dialogs, step, () => step.write(dispatch), reloads.now);
        case 'payGroup':
          return withRelated((purchase) => {
            const refusal = payRefusal(purchase.extraInfo);
            // Here the purchase decides, because `pay` returns 'payGroup' before looking at the
            // single order. The undefined result makes `withRelated` stop after the toast.
            if (refusal !== undefined) return void Toast.info(refusal);
            const onConfirm = () => open('Cashier', { purchaseOrderId, reloadBack: true });
            return { type: 'MERGE', purchase, onConfirm };
          });
        case 'cancelGroup':
          return withRelated((purchase) => ({
            type: 'CANCEL',
            purchase,
            // Runs only when the sheet is confirmed. The reload is left to `afterwards`, so it
            // doesn't start alongside the write.
            onConfirm: () => afterwards(step.write(dispatch), reloads.now),
          }));
        case 'pickupCode':
          // Replaces the whole map, so the sheet gets the code of the order just pressed and none
          // from earlier presses.
          setCodes({ [orderId]: step.code });
          return show('codes');
        case 'makeupInvoice':
          return afterwards(
            dispatch({ type: 'order/getOrderInvoiceSellerOffline', param: { orderId } }),
            makeupInvoice,
          );
        case 'offlineInvoice':
          return isWeb
            ? dialogs.alert('请用APP或PC查看发票')
            : dialogs.alert('', '订单发票已线下开具，如有问题请联系客服', [{ text: '知道了' }]);
        case 'nothing':
          return undefined;
      }
    },
    [dispatch, navigate, dialogs],
  );

  const close = () => show(undefined);
  const sheets = (
    <>
      {related && <OrderCombineModal {...related} visible={shown === 'related'} onClose={close} />}
      <PickupCodeModal codes={codes} visible={shown === 'codes'} onClose={close} />
      <ActivityIndicator toast text="加载中" animating={loading} />
    </>
  );
  return { handleOrderOperate, dialogs: sheets };
}
