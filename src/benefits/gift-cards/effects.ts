/*
 * Carries out the `shoppingCard` effects by calling the gift card services and then storing
 * counts, showing a toast or returning a value. Only the counts go into the store; the order data
 * and the verification token are returned, so the caller must carry them on to `bindAllCard`.
 */
import { defineEffects, mayHaveArrived, numberOf } from '../../app/hub';
import { Toast } from '../../kit';
import { getOrderDetail } from '../../orders';
import * as services from './services';

export const effects = defineEffects('shoppingCard', {
  async getCardNum(_, { put }) {
    const { availableCount, expiredCount, usedCount } = (await services.getCardNums()) ?? {};
    const [canUseNum = 0, expired = 0, used = 0] = [availableCount, expiredCount, usedCount].map(numberOf);
    put({ canUseNum, canNotUseNum: expired + used });
  },
  async exchangeCard({ payload: { cardNum, type } }, { dispatch }) {
    const showCard = () => {
      if (type === 'select') void dispatch({ type: 'cart/refreshPreOrderShoppingCard' });
    };
    await services.exchangeCard(cardNum).catch((failure: unknown) => {
      // A request that failed may still have bound the card, so the checkout is refreshed before
      // the error goes on and skips the success toast.
      if (mayHaveArrived(failure)) showCard();
      throw failure;
    });
    showCard();
    Toast.info('绑定成功！礼品卡已发放到您的账户中');
  },

  async initPassData({ payload: { orderId } }) {
    const { order, orderLines } = await getOrderDetail(orderId);
    // A line without an id gives an empty string, which keeps one entry per order line.
    return {
      orderId,
      activityIds: (orderLines ?? []).map((line) => line.extraInfo?.correlativeId ?? ''),
      phone: order?.extraInfo?.verifyMobile ?? '',
    };
  },
  async verifyPhoneCode({ payload }) {
    const checkValue = (await services.verifyTradeVerificationCode(payload))?.value;
    if (!checkValue) Toast.info('验证码错误');
    return checkValue;
  },
  async bindCard({ payload: { cardNum } }) {
    await services.exchangeCard(cardNum);
    Toast.info('绑定成功');
  },
  async bindAllCard({ payload }) {
    await services.bindAllCard(payload);
    Toast.info('绑定成功');
  },
});
