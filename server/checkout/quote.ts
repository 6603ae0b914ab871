import type { ShippingAddress } from '../../src/accounts/user-data/records';
import type { Benefit, CouponBenefit, GiftCardBenefit, WantedLine } from '../../src/trade/checkout/records';
import { addressesOf } from '../addresses/routes';
import { isDigital } from '../cart/storage';
import { findShop } from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { Refusal } from '../core/answer';
import { groupedBy, sumOf } from '../core/lists';
import { DAY_MS } from '../core/time';
import { farProvinces } from '../items/detail';
import { discountOf, STATUS } from '../orders/book';
import type { BizCode, Discounts, Order, Purchase, Spent } from '../orders/book';
import { deductions } from './deductions';
import { applyPromotions, earnedGifts, GIFT_TAG, obstacleOf, quoteLine, shareOut } from './lines';
import type { Obstacle, Outcomes, QuoteLine } from './lines';
import type { Basket, Offer } from './offers';
import type { PickupStore } from './pickup';

/** What a shopper wants to order. */
export interface QuoteInput {
  userId: number;
  lines: readonly WantedLine[];
  /** Absent: the default address. */
  addressId?: number | null;
  /** The region to use while the user has no address. */
  provinceId?: number;
  isIOS?: boolean;
  store?: PickupStore;
  couponId?: number;
  cardIds?: readonly number[];
  /** Set to quote this presale's balance. Its lines are then used instead of `lines`. */
  balanceOf?: Purchase;
}

export interface QuoteShop extends Pick<Order, 'shopId' | 'shopName' | 'bizCode' | 'shipping'> {
  lines: QuoteLine[];
  shippingRule: string;
}

/** A fully priced order. The confirm page shows it, and `placeOrder` saves it. */
export interface Quote {
  input: QuoteInput;
  shops: QuoteShop[];
  outcomes: Outcomes;
  /** Whether it is shipped, and so needs an address. */
  isShipped: boolean;
  address?: Partial<ShippingAddress>;
  presale?: { stage: 1 | 2; deposit: number; balanceEndAt: number };
  takesCoupons: boolean;
  takesCards: boolean;
  coupons: Offer<CouponBenefit>[];
  cards: Offer<GiftCardBenefit>[];
  spent: Spent[];
  /** What is to be paid now. */
  due: number;
  /** The price in coins; one coin is worth one fen. */
  coins?: number;
  fullPresaleShippingTip?: string;
  obstacle?: Obstacle;
}

const BALANCE_PERIOD_MS = 7 * DAY_MS;
const SHIP_FEN = 600;
const FAR_SHIP_FEN = 1500;
const FREE_SHIPPING_FROM_FEN = 5900;

const bizCodes: Record<QuoteLine['type'], BizCode> = {
  1: 'on_olpay_express',
  2: 'on_olpay_express',
  3: 'on_olpay_none_ebook',
  4: 'on_olpay_none_sollanstudy',
  5: 'on_olpay_none_course',
  6: 'on_olpay_express',
  7: 'virtual_shopping_card',
};

const amountOf = (line: QuoteLine) => line.unitPrice * line.quantity - discountOf(line);

function shippingOf(lines: readonly QuoteLine[], provinceId: number): [fee: number, rule: string] {
  if (lines[0]!.type === 6) return [0, '礼品卡包邮'];
  if (farProvinces.includes(provinceId)) return [FAR_SHIP_FEN, '偏远地区快递'];
  const isFree = sumOf(lines, amountOf) >= FREE_SHIPPING_FROM_FEN;
  return [isFree ? 0 : SHIP_FEN, `普通快递（满${FREE_SHIPPING_FROM_FEN / 100}元包邮）`];
}

function addressOf({ userId, addressId, store, balanceOf }: QuoteInput) {
  if (store || balanceOf) return store?.address ?? balanceOf?.orders[0]!.address;
  const all = addressesOf(`user:${userId}`);
  return all.find(({ id }) => id === Number(addressId)) ?? all.find(({ isDefault }) => isDefault) ?? all[0];
}

/** A presale's terms. One that is paid in full at once is an ordinary order that is fulfilled later. */
function presaleOf(
  { item, unitPrice }: QuoteLine,
  input: QuoteInput,
): Pick<Quote, 'presale' | 'fullPresaleShippingTip'> {
  if (input.balanceOf?.presale) return { presale: { ...input.balanceOf.presale, stage: 2 } };
  const activity = activityOf(item);
  if (activity?.code !== 'presell' || input.store) return {};
  const { deposit = 0, expiredAt } = activity;
  if (deposit < unitPrice && !isDigital(item))
    return { presale: { stage: 1, deposit, balanceEndAt: expiredAt + BALANCE_PERIOD_MS } };
  const day = new Date(expiredAt).toLocaleDateString('zh-CN', {
    dateStyle: 'long',
    timeZone: 'Asia/Shanghai',
  });
  return { fullPresaleShippingTip: `预售商品，预计${day}${isDigital(item) ? '上线' : '起发货'}` };
}

function balanceObstacle({ orders, presale }: Purchase): Obstacle | undefined {
  if (!presale || orders[0]!.status !== STATUS.balanceDue) return { content: '该订单没有待支付的尾款' };
  if (presale.isBalanceConfirmed) return { content: '尾款已确认，请在订单中继续支付' };
  return presale.balanceStartAt > Date.now() ? { content: '还未到支付尾款的时间' } : undefined;
}

/** Deducts the chosen coupon, then the chosen gift cards in order. Also lists all of the user's coupons and cards. */
function deduct(quote: Quote) {
  const { input, shops, spent } = quote;
  const lines = shops.flatMap((shop) => shop.lines).filter(({ isGift }) => !isGift);
  const deposit = quote.presale?.deposit ?? 0;
  const openOf = (line: QuoteLine) => amountOf(line) - deposit * line.quantity;
  const openShipping = ({ shipping }: QuoteShop) => shipping.fee - discountOf(shipping);

  function take<Entry extends Benefit>(
    kind: Spent['kind'],
    offersFor: (basket: Basket) => Offer<Entry>[],
    chosenIds: readonly number[],
    bearer: keyof Discounts,
  ) {
    const inBasket = new Map(
      lines.map((line) => [{ item: line.item, quantity: line.quantity, amount: openOf(line) }, line]),
    );
    const offers = offersFor({
      userId: input.userId,
      lines: [...inBasket.keys()],
      shipFee: sumOf(shops, openShipping),
    });
    for (const benefitId of new Set(chosenIds)) {
      const offer = offers.find(({ entry }) => entry.benefitId === benefitId && !entry.errorMsg);
      if (!offer) continue;
      const parts: [Discounts, number][] = offer.lines
        .map((line) => inBasket.get(line)!)
        .map((line) => [line, openOf(line)]);
      if (offer.coversShipping) for (const shop of shops) parts.push([shop.shipping, openShipping(shop)]);
      const weights = parts.map(([, open]) => open);
      const amount = Math.min(offer.worth, sumOf(weights, Number));
      shareOut(amount, weights).forEach((share, at) => (parts[at]![0][bearer] += share));
      spent.push({ kind, benefitId, amount });
    }
    return offers;
  }

  const couponIds = input.couponId ? [input.couponId] : [];
  if (quote.takesCoupons)
    quote.coupons = take('coupon', deductions.coupon.offers, couponIds, 'platformDiscount');
  if (quote.takesCards)
    quote.cards = take('card', deductions.card.offers, input.cardIds ?? [], 'benefitDiscount');
  quote.due = sumOf(lines, openOf) + sumOf(shops, openShipping);
}

export function quoteOf(input: QuoteInput): Quote {
  const { userId, store, balanceOf, isIOS = false } = input;
  const address = addressOf(input);
  const context = { provinceId: address?.provinceId ?? input.provinceId ?? 0, isIOS };
  const linesFor = (areGifts: boolean) =>
    input.lines
      .filter(({ promotionTag }) => (promotionTag === GIFT_TAG) === areGifts)
      .map((line) => quoteLine(line, context, store));
  // A presale keeps the unit price it had when the deposit was paid.
  const lines = balanceOf
    ? balanceOf.orders[0]!.lines.map((line) => ({
        ...quoteLine(line, context),
        unitPrice: line.unitPrice,
        promotion: undefined,
      }))
    : linesFor(false);
  const [first] = lines;
  if (!first) throw new Refusal(400, '请选择商品');

  const outcomes = applyPromotions(lines);
  const presaleTerms = presaleOf(first, input);
  const isDeposit = presaleTerms.presale?.stage === 1;
  const isShipped = !store && bizCodes[first.type] === 'on_olpay_express';
  const isInCoins = isIOS && isDigital(first.item);
  const isCard = first.type === 6 || first.type === 7;
  const bizCodeOf = ({ type }: QuoteLine): BizCode => {
    if (store) return 'on_olpay_pick';
    if (presaleTerms.presale) return 'on_olpay_express_presale';
    if (isInCoins) return type === 3 ? 'on_olpay_none_ebook_ios' : 'on_olpay_none_course_ios';
    return bizCodes[type];
  };
  const all = [...lines, ...earnedGifts(linesFor(true), lines, outcomes)];
  const shops = groupedBy(all, ({ shopId }) => store?.id ?? shopId).map(([shopId, own]): QuoteShop => {
    const [fee, shippingRule] =
      isShipped && address && !isDeposit ? shippingOf(own, context.provinceId) : [0, ''];
    return {
      shopId,
      shopName: store?.name ?? findShop(shopId)!.name,
      bizCode: bizCodeOf(own[0]!),
      lines: own,
      shipping: { fee, shopDiscount: 0, platformDiscount: 0, benefitDiscount: 0 },
      shippingRule,
    };
  });
  const quote: Quote = {
    input,
    shops,
    outcomes,
    isShipped,
    address: isShipped || store ? address : undefined,
    ...presaleTerms,
    takesCoupons: !isDeposit && !isCard,
    takesCards: !isDeposit && !isCard && !isInCoins,
    coupons: [],
    cards: [],
    spent: [],
    due: 0,
    obstacle: balanceOf ? balanceObstacle(balanceOf) : obstacleOf(lines, userId, !!store),
  };
  deduct(quote);
  if (isDeposit) quote.due = presaleTerms.presale!.deposit * first.quantity;
  if (isInCoins && quote.due) quote.coins = quote.due;
  return quote;
}

/**
 * The terms that must not change between the confirm page and the order. Comparing only the total would miss
 * a dropped gift, or a lost coupon that a gift card makes up for.
 */
export const termsOf = ({ shops, spent, due }: Quote) =>
  [
    ...shops
      .flatMap(({ lines }) => lines.map((line) => `${line.skuId}:${line.quantity}x${line.unitPrice}`))
      .toSorted(),
    ...spent.map(({ kind, benefitId, amount }) => `${kind}${benefitId}:${amount}`),
    due,
  ].join();

/** Coins were invoiced when they were bought, and a store issues its own invoices. */
export const isInvoiced = ({ coins, input }: Quote) => !coins && !input.store;

/** VAT invoices are only for books and physical goods, not for gift cards or the partner's goods. */
export const supportsVATInvoice = ({ shops }: Quote) =>
  shops.every(({ lines }) => lines.every(({ type }) => type === 1 || type === 2));
