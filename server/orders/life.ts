/*
 * Moves a purchase out of its open state, either by payment or by closing. Paying works on the
 * stage that is due: a presale's deposit only moves the deadline, while a full payment sets each
 * order's status and grants what was bought. Closing undoes what placing the purchase took, and
 * closeOverdue does so for purchases past their deadline.
 */
import { randomInt } from 'node:crypto';
import { takeStock } from '../catalogue/stock';
import { deductions } from '../checkout/deductions';
import { Refusal } from '../core/answer';
import { allPurchases, currentPayment, isOpen, setStatus, STATUS, type Order, type Purchase } from './book';
import { grant } from './grants';

/**
 * Goods that are sent or picked up. Other orders are done as soon as they are paid.
 */
const isHandedOver = ({ bizCode }: Order) => bizCode.includes('_express') || bizCode === 'on_olpay_pick';

/** Pays the stage that is due. Returns false if the purchase is already paid or closed. */
export function payPurchase(purchase: Purchase, channel: string, at = Date.now()): boolean {
  const payment = currentPayment(purchase);
  if (payment.payAt || !isOpen(purchase)) return false;
  Object.assign(payment, { channel, payAt: at });
  if (purchase.presale && payment.stage === 1) {
    purchase.autoCancelTime = purchase.presale.balanceEndAt;
    for (const order of purchase.orders) setStatus(order, STATUS.balanceDue);
    return true;
  }
  for (const order of purchase.orders) {
    order.payAt = at;
    // The upper bound is exclusive, so the code has six digits, from 100000 to 999999.
    if (order.bizCode === 'on_olpay_pick') order.confirmCode = String(randomInt(100_000, 1_000_000));
    if (!isHandedOver(order)) order.doneAt = at;
    setStatus(order, isHandedOver(order) ? STATUS.paid : STATUS.done);
    // Runs after payAt is set, because issued gift cards copy it.
    grant(order);
  }
  return true;
}

/** Closes a purchase that isn't fully paid. Returns its stock, coupon and gift card balance, but not a deposit. */
export function closePurchase(purchase: Purchase, status: number = STATUS.cancelled, at = Date.now()) {
  if (!isOpen(purchase)) throw new Refusal(400, '订单状态已变更，请刷新后重试');
  for (const order of purchase.orders) {
    setStatus(order, status);
    order.closedAt = at;
    // Taking a negative quantity puts the pieces back.
    for (const { skuId, quantity } of order.lines) takeStock(skuId, -quantity, purchase.storeId);
  }
  for (const spent of purchase.spent) deductions[spent.kind].giveBack(purchase, spent);
}

/**
 * The deadline, not the time of this sweep, is recorded as closedAt.
 */
export function closeOverdue() {
  for (const purchase of allPurchases())
    if (purchase.autoCancelTime <= Date.now() && isOpen(purchase))
      closePurchase(purchase, STATUS.closed, purchase.autoCancelTime);
}
