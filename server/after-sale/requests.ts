/*
 * Tracks after-sale requests from opening to refund, and cancels paid orders. A request holds
 * units of its order line, and the quantities and amounts still open are worked out from the list
 * of requests each time, not from a stored counter. `openRequest` checks a request against those
 * figures, `advance` moves it on, and `refund` returns card money and stock. Once nothing in the
 * order is left to ship, `refund` also closes it, with the same steps that `cancelPaid` uses for a
 * single order.
 */
import type { ReverseType } from '../../src/orders/aftersale/records';
import { takeStock } from '../catalogue/stock';
import { deductions } from '../checkout/deductions';
import { Refusal } from '../core/answer';
import { sumOf } from '../core/lists';
import { state } from '../core/state';
import { DAY_MS } from '../core/time';
import { isOpen, paidFeeOfLine, purchaseOf, setStatus, STATUS } from '../orders/book';
import type { Order, OrderLine } from '../orders/book';
import { closePurchase } from '../orders/life';
import { updateStatusFromLines, type Consignment } from '../orders/parcels';

/**
 * The order of the numbers matters: `isPending` treats everything from `inReview` up to, but not
 * including, `refunded` as pending. A new step must be numbered on the right side of those limits.
 */
export const STEP = {
  submitted: 100,
  withdrawn: 101,
  refused: 102,
  inReview: 110,
  awaitingGoods: 120,
  inInspection: 130,
  awaitingRefund: 160,
  awaitingReplacement: 170,
  refunded: 191,
  replaced: 200,
  failedInspection: 210,
} as const;
export type Step = (typeof STEP)[keyof typeof STEP];

const RETURN_PERIOD_MS = 30 * DAY_MS;

/** An after-sale request for some or all units of one order line. */
export interface Request {
  id: number;
  order: Order;
  /**
   * The order's own line object, not a copy, because `requestsFor` finds requests by identity.
   */
  line: OrderLine;
  type: ReverseType;
  quantity: number;
  /** Money, in fen. */
  amount: number;
  /** The amount refunded to gift cards. */
  cardAmount: number;
  reason: string;
  notes: string;
  images: string[];
  /**
   * Change it through `advance`, so that `log` stays in line with it.
   */
  step: Step;
  /** The earliest first. */
  log: { step: Step; at: number }[];
  refusal?: string;
  parcel?: Consignment;
}

/**
 * The list must only grow. `openRequest` derives the next id from its length, so removing an entry
 * would lead to a duplicate id.
 */
const requests = () => state('after-sale requests', (): Request[] => []);

/** The newest first. */
export const requestsOf = (userId: number) =>
  requests()
    .filter(({ order }) => order.userId === userId)
    .toSorted((a, b) => b.log[0]!.at - a.log[0]!.at || b.id - a.id);
export const requestsFor = (line: OrderLine) => requests().filter((request) => request.line === line);

/**
 * Searches the user's own requests, so another user's id gives the same 404 as an unknown one.
 */
export function needRequest(userId: number, id: unknown) {
  const request = requestsOf(userId).find((one) => one.id === Number(id));
  if (!request) throw new Refusal(404, '售后单不存在');
  return request;
}

export const isPending = ({ step }: Request) => step >= STEP.inReview && step < STEP.refunded;

/** The requests that block units from a new request. Failed requests and finished replacements don't. */
const holding = (line: OrderLine) =>
  requestsFor(line).filter((request) => isPending(request) || request.step === STEP.refunded);

/**
 * With 3 units, one refunded and one in review, 1 is open. If the inspection of the second fails,
 * 2 are open again.
 */
export const openQuantity = (line: OrderLine) =>
  line.quantity - sumOf(holding(line), (held) => held.quantity);

/** The number of units that haven't been refunded. */
export const keptQuantity = (line: OrderLine) =>
  line.quantity - sumOf(requestsFor(line), ({ step, quantity }) => (step === STEP.refunded ? quantity : 0));

/** The refund for `quantity` units. Shares are rounded down; the line's last units get the remaining fen. */
export function refundable(line: OrderLine, quantity: number) {
  // Replacements hold units but no money, so they don't count in the shares.
  const held = holding(line).filter(({ type }) => type !== 'replacement');
  const before = sumOf(held, (request) => request.quantity);
  const shareOf = (total: number, claimed: number) => {
    // The share is the difference between two rounded totals. For 1000 fen and 3 units, `upTo`
    // gives 333, 666 and 1000, so refunds of one unit at a time are 333, 333 and 334.
    const upTo = (pieces: number) => Math.floor((total * pieces) / line.quantity);
    // The cap matters when an earlier request has failed. If the first of those three units is
    // released again, 667 fen are still held; its share would now be 334, but 333 is all that is
    // left.
    return Math.min(upTo(before + quantity) - upTo(before), total - claimed);
  };
  return {
    amount: shareOf(
      paidFeeOfLine(line),
      sumOf(held, ({ amount }) => amount),
    ),
    cardAmount: shareOf(
      line.benefitDiscount,
      sumOf(held, ({ cardAmount }) => cardAmount),
    ),
  };
}

/** Only books and other physical goods can be returned, not free gifts or gift cards. */
const isGoods = ({ type, isGift }: OrderLine) => type <= 2 && !isGift;

/**
 * The return period runs for 30 days from `doneAt`. An order without that time counts as done just
 * now, so the line's status decides.
 */
export const canApplyReverse = ({ doneAt = Date.now() }: Order, line: OrderLine) =>
  isGoods(line) &&
  line.status === STATUS.done &&
  doneAt + RETURN_PERIOD_MS > Date.now() &&
  openQuantity(line) > 0;

export const isRefundPending = (line: OrderLine) =>
  requestsFor(line).some((request) => request.type === 'only_refund' && isPending(request));

/** A refund before shipping. A presale can only be cancelled as a whole, since its deposit isn't refunded. */
export const canApplyRefund = ({ bizCode }: Order, line: OrderLine) =>
  bizCode === 'on_olpay_express' && isGoods(line) && line.status === STATUS.paid && openQuantity(line) > 0;

/**
 * A paid order can't be cancelled while a refund is pending, because `closePaid` settles only
 * units that no request holds.
 */
export const canCancelPaid = ({ status, lines }: Order) =>
  status === STATUS.balanceDue || (status === STATUS.paid && !lines.some(isRefundPending));

/**
 * Appending keeps the log in order, and `requestsOf` sorts by its first entry.
 */
export function advance(request: Request, step: Step, at = Date.now()) {
  request.step = step;
  request.log.push({ step, at });
}

type RequestInput = Pick<Request, 'type' | 'quantity' | 'reason'> &
  Partial<Pick<Request, 'amount' | 'notes' | 'images'>>;

/**
 * The user may ask for less than the maximum, even 0, and gets the maximum if no amount is given.
 * Both checks come before anything is stored.
 */
export function openRequest(order: Order, line: OrderLine, input: RequestInput, at = Date.now()): Request {
  const { type, quantity } = input;
  if (!Number.isInteger(quantity) || quantity < 1 || quantity > openQuantity(line))
    throw new Refusal(400, '超出可申请的件数');
  // A replacement has a maximum of 0, so any larger amount is refused.
  const maxRefund = type === 'replacement' ? { amount: 0, cardAmount: 0 } : refundable(line, quantity);
  const { amount = maxRefund.amount } = input;
  if (!Number.isInteger(amount) || amount < 0 || amount > maxRefund.amount)
    throw new Refusal(400, '退款金额不能超过实付金额');
  // Fields after `...input` override it, so the id, step and card share are set here and not by
  // the caller.
  const request: Request = {
    notes: '',
    images: [],
    ...input,
    id: 710_260_001 + requests().length,
    order,
    line,
    amount,
    cardAmount: maxRefund.cardAmount,
    step: STEP.submitted,
    log: [{ step: STEP.submitted, at }],
  };
  requests().push(request);
  // Moves on at once because a request that is merely submitted isn't pending, and its units would
  // still count as open.
  advance(request, STEP.inReview, at);
  return request;
}

/**
 * Takes the cards in the order in which they are recorded. Returning 400 fen to cards that paid
 * 300 and 500 gives back 300 and 100, and leaves 0 and 400 recorded as spent.
 */
function giveBackToCards(order: Order, amount: number) {
  const purchase = purchaseOf(order);
  let rest = amount;
  for (const spent of purchase.spent.filter(({ kind }) => kind === 'card')) {
    const part = Math.min(rest, spent.amount);
    if (part) deductions.card.giveBack(purchase, { ...spent, amount: part });
    // Lowers the recorded spending, so a later refund can't return the same money again.
    spent.amount -= part;
    rest -= part;
  }
}

/**
 * Closes a paid order of which nothing will be shipped: gifts are restocked and shipping is refunded. The
 * coupon is returned when the purchase's last order closes.
 */
function closePaid(order: Order, at: number) {
  const purchase = purchaseOf(order);
  for (const line of order.lines.filter(({ status }) => status === STATUS.paid)) {
    // Units held by a request are left out, since `refund` handles their money and stock itself.
    const quantity = openQuantity(line);
    giveBackToCards(order, refundable(line, quantity).cardAmount);
    // A negative quantity puts units back into stock.
    takeStock(line.skuId, -quantity, purchase.storeId);
  }
  giveBackToCards(order, order.shipping.benefitDiscount);
  setStatus(order, STATUS.refunded);
  // Must be set before the check below, which counts this order among the closed ones.
  order.closedAt = at;
  if (purchase.orders.every(({ closedAt }) => closedAt))
    for (const spent of purchase.spent)
      if (spent.kind === 'coupon') deductions.coupon.giveBack(purchase, spent);
}

export function cancelPaid(order: Order, at = Date.now()) {
  if (!canCancelPaid(order)) throw new Refusal(400, '订单状态已变更，请刷新后重试');
  // While the purchase is open, the whole purchase is closed; after that, just this order.
  if (isOpen(purchaseOf(order))) closePurchase(purchaseOf(order), STATUS.refunded, at);
  else closePaid(order, at);
}

export function refund(request: Request, at = Date.now()) {
  const { order, line } = request;
  // Has to come before `keptQuantity` is called, which counts units as refunded by their request's
  // step.
  advance(request, STEP.refunded, at);
  giveBackToCards(order, request.cardAmount);
  takeStock(line.skuId, -request.quantity, purchaseOf(order).storeId);
  // Stops here if the line is no longer in the paid state, or if it still has units: with 1 of 2
  // refunded, the order stays as it is.
  if (line.status !== STATUS.paid || keptQuantity(line)) return;
  line.status = STATUS.refunded;
  // A free gift that is still waiting doesn't keep the order alive. `closePaid` then puts it back
  // into stock.
  const isGone = ({ status, isGift }: OrderLine) =>
    status === STATUS.refunded || (isGift && status === STATUS.paid);
  if (order.lines.every(isGone)) closePaid(order, at);
  else updateStatusFromLines(order, at);
}
