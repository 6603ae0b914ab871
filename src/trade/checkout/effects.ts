import { defaultDivisionIds } from '../../app/hub';
import type { EffectContext, EffectsWith } from '../../app/store/model';
import { Toast } from '../../kit';
import type { CartState } from '../records';
import { IN_STORE } from '../cart/kinds';
import { couponInUse, invoiceFor, NONE, rowsOf } from './order';
import type { BenefitParam, PreOrderAnswer } from './records';
import * as services from './services';
import type { PreOrderEffects, PreOrderRequest } from './state';

type Context = EffectContext<CartState>;

const cartTypes = ['cart.type.mix', 'cart.type.shopping-card', IN_STORE] as const;

/** The store whose lines these are, though another may have been selected since. */
const storeIdOf = ({ storeId }: PreOrderRequest, { shop }: Context) =>
  storeId ?? shop().store?.selectStore.id ?? null;

/** Without the cards that the server no longer offers. */
const checkoutParams = (params: readonly BenefitParam[], { benefitInfo }: PreOrderAnswer) =>
  params.filter(
    (param) =>
      param.benefitType === 'MEMBER_POINTS' ||
      rowsOf(benefitInfo?.availableList).some(({ benefitId }) => benefitId === param.benefitId),
  );

/** The address that the server has priced with stands in where the shopper has chosen none. */
function adoptAddress({ addressInfoList }: PreOrderAnswer, isInStore: boolean, { dispatch, shop }: Context) {
  const [first] = rowsOf(addressInfoList);
  if (!first) return;
  if (isInStore)
    dispatch({ type: 'user/putData', payload: { storeAddress: { ...first, id: first.id ?? NONE } } });
  else if (!shop().user.selectedAddress.id)
    dispatch({ type: 'user/putData', payload: { selectedAddress: first } });
}

/** The choices go back to what the shown sum was priced with. The render is a new record, so that ticks follow. */
function takeBack({ state, put }: Context) {
  const { preOrder } = state();
  put({
    preOrderCallError: true,
    ...preOrder?.pricedWith,
    preOrder: preOrder && { ...preOrder, benefitInfo: { ...preOrder.benefitInfo } },
  });
}

export const preOrderEffects: EffectsWith<CartState, PreOrderEffects> = {
  async getPreOrder({ payload }, context) {
    const { state, put, shop, dispatch } = context;
    if (payload.request)
      put({
        preOrderRequest: payload.request,
        preOrder: undefined,
        preOrderCallError: false,
        benefitParams: [],
        couponParams: [],
      });
    const { preOrderRequest: request, benefitParams, couponParams } = state();
    if (!request) return;
    const isInStore = request.orderSource === IN_STORE;
    const addressId = shop().user.selectedAddress.id ?? null;
    const [answer] = await Promise.all([
      services.getPreOrder({
        orderLineList: request.skuIdAndQuantity,
        orderSource: request.orderSource,
        purchaseOrderId: request.purchaseOrderId,
        storeId: isInStore ? storeIdOf(request, context) : null,
        divisionIds: request.divisionIds || shop().common.divisionIds || defaultDivisionIds,
        buyConfig: request.buyConfig,
        addressId,
        platformActivityId: couponParams[0]?.activityId,
        benefitId: couponParams[0]?.benefitId,
        benefitParams,
        couponParams,
        extraParam: { ...request.extraParam, currentPromotionType: payload.currentPromotionType },
      }),
      // The chosen address may have been changed or deleted on another device.
      payload.request && addressId && dispatch({ type: 'user/getReceiverInfo' }).catch(() => {}),
    ]).catch((failure: unknown) => {
      takeBack(context);
      throw failure;
    });
    if (!context.isCurrent()) return;
    const hasShops = rowsOf(answer?.orderList).every(({ shop }) => shop);
    if (!answer?.priceInfo || !answer.shipFee || !hasShops || (isInStore && !answer.addressInfoList?.[0])) {
      Toast.info(answer?.error || '当前网络异常，请稍后重试');
      takeBack(context);
      return;
    }
    adoptAddress(answer, isInStore, context);
    const pricedWith = { couponParams, benefitParams: checkoutParams(benefitParams, answer) };
    put({ preOrder: { ...answer, pricedWith }, preOrderCallError: !!answer.error, ...pricedWith });
  },

  refreshPreOrderPromotion({ payload: { platformActivityId, benefitId } }, { state, put, dispatch }) {
    const { preOrder, benefitParams } = state();
    const couponParams =
      platformActivityId === NONE || benefitId === NONE
        ? [{ activityId: platformActivityId }]
        : rowsOf(preOrder?.couponInfo?.availableList)
            .filter((coupon) => coupon.benefitId === benefitId)
            .map(({ activity }) => ({ activityId: activity.id, benefitId, shopId: activity.shopId }));
    const cards = benefitParams.filter(({ benefitType }) => benefitType === 'SHOPPING_CARD');
    put({ couponParams, benefitParams: [...cards, { benefitType: 'MEMBER_POINTS', amount: 0 }] });
    return dispatch({ type: 'cart/getPreOrder', payload: { currentPromotionType: 'coupon' } });
  },

  refreshPreOrderShoppingCard({ payload: card }, { state, put, dispatch }) {
    const { benefitParams } = state();
    if (card) {
      const others = benefitParams.filter((one) => !('benefitId' in one) || one.benefitId !== card.benefitId);
      put({ benefitParams: others.length < benefitParams.length ? others : [...others, card] });
    }
    return dispatch({ type: 'cart/getPreOrder', payload: { currentPromotionType: card && 'card' } });
  },

  async onSubmitOrder({ payload: { buyerNoteValues, verifyMobile, verifyCode } }, context) {
    const { state, shop, dispatch } = context;
    const { preOrderRequest: request, preOrder, preSaleNoticeMobile, benefitParams } = state();
    // Every choice makes a new list of benefits, and only its render makes that the priced one.
    if (!request || preOrder?.pricedWith.benefitParams !== benefitParams) return undefined;
    const { selectedAddress, selectedInvoice } = shop().user;
    const coupon = couponInUse(preOrder);
    const answer = await services.submitOrder({
      orderList: rowsOf(preOrder.orderList).map((entry) => {
        const buyerNote = buyerNoteValues[entry.shop.id];
        return buyerNote ? { ...entry, shop: { ...entry.shop, buyerNote } } : entry;
      }),
      addressId: selectedAddress.id,
      invoice: invoiceFor(preOrder, selectedInvoice),
      orderSource: request.orderSource,
      platformActivityId: coupon?.activity.id ?? NONE,
      benefitId: coupon?.benefitId,
      storeId: storeIdOf(request, context),
      purchaseOrderId: request.purchaseOrderId,
      mobile: preSaleNoticeMobile || preOrder.preSale?.mobile || 0,
      buyConfig: request.buyConfig,
      extraParam: { cartLineIds: request.cartLineIds, integral: 0, verifyMobile, verifyCode },
      ...preOrder.pricedWith,
    });
    const cartType = cartTypes.find((type) => type === request.orderSource) ?? 'cart.type.mix';
    // The cart's page may be returned to without a load of its own, and must not offer the ordered lines again.
    if (cartType === request.orderSource && state().carts[cartType])
      void dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
    else void dispatch({ type: 'cart/getCartCount', payload: { cartType } });
    // The shop goes on with the region that the shopper has things sent to.
    if (context.isCurrent())
      void dispatch({ type: 'user/setSelectAddress', payload: { addressItem: selectedAddress } });
    return answer;
  },
};
