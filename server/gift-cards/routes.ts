/*
 * Serves a user's gift cards: lists, counts, usage and binding by secret or by order. Reading or
 * binding the cards of an order takes two steps. The user first verifies a phone number by code
 * and receives a `checkValue`, then sends that value with the order's id. `cardsOfOrder` guards
 * both calls that use it. Binding means setting `userId` on the stored card.
 */
import { randomUUID } from 'node:crypto';
import type { GiftCard } from '../../src/benefits/gift-cards/records';
import { checkCode, WRONG_CODE } from '../accounts/codes';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { MINUTE_MS } from '../core/time';
import { needOrder, purchaseOf } from '../orders/book';
import { activityOf, allCards, balanceOf, cardsOf, statusOf, type Card } from './cards';

/**
 * A check can be used repeatedly until this time has passed.
 */
const CHECK_TTL_MS = 30 * MINUTE_MS;

/** The phone numbers that a user has verified by SMS code, by `checkValue`. */
const checks = owned('phone checks', () => new Map<unknown, { mobile: string; until: number }>());

/**
 * The face value becomes text in yuan, so 100000 fen gives ￥1,000.00, while the balance stays a
 * number in fen.
 */
const toGiftCard = (card: Card): GiftCard => ({
  id: card.id,
  resourceId: card.number,
  faceValue: `￥${(card.faceValue / 100).toLocaleString('en', { minimumFractionDigits: 2 })}`,
  balance: balanceOf(card),
  startAt: card.startAt,
  expiredAt: card.expiredAt,
  usedStatus: card.isVoid ? -1 : 0,
  activity: activityOf(card),
});

/** Only for the buyer, and only after the order's phone number has been verified. */
function cardsOfOrder(
  call: Call<never>,
  { orderId, checkValue }: { orderId?: unknown; checkValue?: string },
) {
  // Comes first, so an order that isn't the caller's is refused before the check value is looked
  // at.
  const order = needOrder(call.needUser().id, orderId);
  // Looked up among the caller's own checks, so a value issued to somebody else is not found.
  const check = checks(call.owner).get(checkValue);
  // The verified number must be the one stored with the purchase; verifying some other phone is
  // not enough.
  if (!check || check.until < Date.now() || check.mobile !== purchaseOf(order).verifyMobile)
    throw new Refusal(403, '短信验证已失效，请重新验证');
  return allCards().filter((card) => card.orderId === order.id);
}

export const routes = defineRoutes({
  'GET /api/promotion/user/card/paging': (call) => {
    // Anything but 'true' asks for usable cards. The history holds expired and used ones together.
    const wantsUsable = call.query.history !== 'true';
    const cards = cardsOf(call.needUser().id).filter(
      (card) => (statusOf(card) === 'available') === wantsUsable,
    );
    return pageOf(cards.toReversed().map(toGiftCard), call.query);
  },
  'GET /api/promotion/user/card/summary': (call) => {
    const standings = cardsOf(call.needUser().id).map(statusOf);
    const count = (wanted: string) => standings.filter((standing) => standing === wanted).length;
    return { availableCount: count('available'), expiredCount: count('expired'), usedCount: count('used') };
  },
  'GET /api/promotion/user/card/usage': (call) => {
    // Searches only the caller's cards, so another user's card gets the same 404 as an unknown
    // one.
    const card = cardsOf(call.needUser().id).find(({ id }) => id === Number(call.query.benefitId));
    if (!card) throw new Refusal(404, '礼品卡不存在');
    return pageOf(card.usages.toReversed(), call.query);
  },
  'POST /api/promotion/user/card/exchange': (call) => {
    const { id } = call.needUser();
    const card = allCards().find(({ secret }) => secret === call.body().resourceCode);
    if (!card) throw new Refusal(400, '卡密不正确');
    // This also refuses a user who has already bound the card.
    if (card.userId) throw new Refusal(400, '该礼品卡已被绑定');
    card.userId = id;
    return true;
  },

  'GET /api/promotion/verify/check': (call) => {
    call.needUser();
    const { mobile = '', verificationCode } = call.query;
    try {
      checkCode(call, mobile, ['gift-card'], verificationCode);
    } catch (refusal) {
      // Only a wrong code becomes null, which lets the app ask again; other refusals go on to the
      // caller.
      if ((refusal as Error).message === WRONG_CODE) return null;
      throw refusal;
    }
    const value = randomUUID();
    // Stores the number with the check, for comparison with the order's number later.
    checks(call.owner).set(value, { mobile, until: Date.now() + CHECK_TTL_MS });
    return { value };
  },
  'GET /api/promotion/user/card/pagingByOrder': (call) =>
    pageOf(
      cardsOfOrder(call, call.query).map(({ number, faceValue, secret, userId, startAt, expiredAt }) => ({
        cardNumber: number,
        totalAmount: faceValue,
        secretValue: secret,
        status: userId ? 1 : 0,
        startAt,
        expiredAt,
      })),
      call.query,
    ),
  'POST /api/promotion/user/card/exchangeByOrder': (call) => {
    // Cards already bound, to whomever, keep their user. The call is refused only when none are
    // left to bind.
    const unbound = cardsOfOrder(call, call.body()).filter(({ userId }) => !userId);
    if (!unbound.length) throw new Refusal(400, '礼品卡均已被绑定');
    for (const card of unbound) card.userId = call.needUser().id;
    return true;
  },
});
