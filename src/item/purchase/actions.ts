import { UNLIMITED_STOCK_CATEGORY, isGiftCard } from '../cache';
import type { PriceActivity } from '../price/activity';
import type { ActivityRecord, FullItem } from '../records';

/** 1 add to cart, 2 buy now. */
export type Purpose = 1 | 2;

export type Action =
  /** `addToCart`, `buyNow` and `deposit` open the SKU sheet; the others act directly. */
  | { kind: 'addToCart' | 'buyNow' | 'deposit'; text: string; disabled?: boolean }
  | { kind: 'play' | 'joinAndPlay' | 'friendHelp'; text: string; disabled?: undefined }
  /** Says why nothing can be bought. */
  | { kind: 'notice'; text: string; disabled?: undefined };

type Facts = Pick<
  FullItem,
  | 'fullItemDTO'
  | 'rootCategoryId'
  | 'limitQuantityExclusive'
  | 'exclusive'
  | 'activities'
  | 'isCourse'
  | 'isPaid'
  | 'inCart'
>;

/** Items that can't share an order with other items. */
const isBoughtAlone = ({ rootCategoryId, limitQuantityExclusive, exclusive }: Facts) =>
  rootCategoryId === UNLIMITED_STOCK_CATEGORY || limitQuantityExclusive === 1 || exclusive === true;

export const isGift = ({ fullItemDTO }: Pick<FullItem, 'fullItemDTO'>) =>
  Number(fullItemDTO.item.businessType) === 8;

/** A `freeOrder` presale is a reservation without a deposit. */
const depositText = (activity: ActivityRecord | null | undefined) =>
  activity?.subCode === 'freeOrder' ? '立即预约' : '支付定金';

const cartText = ({ rootCategoryId }: Pick<FullItem, 'rootCategoryId'>) =>
  isGiftCard(rootCategoryId) ? '加入卡清单' : '加入购物车';

interface PurchaseContext {
  hasStock: boolean;
  /** The full price, in fen. */
  total: number | undefined;
  activity: ActivityRecord | null | undefined;
  priceActivity: PriceActivity | undefined;
}

/** The bottom bar's actions, from left to right. */
export function actionsOf(
  item: Facts,
  { hasStock, total, activity, priceActivity }: PurchaseContext,
): Action[] {
  const presale = priceActivity?.kind === 'presale' ? priceActivity : undefined;
  const hasHelp = !!item.activities?.friendHelp?.length;
  const help: Action[] = hasHelp ? [{ kind: 'friendHelp', text: '助力领券' }] : [];
  const deposit: Action = {
    kind: 'deposit',
    text: depositText(activity),
    disabled: presale?.phase === 'before',
  };
  const usual = (): Action[] => [
    ...(isBoughtAlone(item)
      ? []
      : [
          item.isCourse && item.inCart
            ? ({ kind: 'addToCart', text: '已加购物车', disabled: true } as const)
            : ({ kind: 'addToCart', text: cartText(item) } as const),
        ]),
    ...(hasHelp ? [] : [{ kind: 'buyNow', text: '立即购买' } as const]),
  ];

  if (isGift(item)) return [{ kind: 'notice', text: '当前商品为赠品，无法单独购买' }];
  if (item.isCourse) {
    if (item.isPaid) return [{ kind: 'play', text: '立即播放' }, ...help];
    if (!total) return [{ kind: 'joinAndPlay', text: '立即播放' }, ...help];
    return [...(presale ? [deposit] : usual()), ...help];
  }
  const isAnnounced = presale?.phase === 'before';
  if (!isAnnounced && (!hasStock || Number(item.fullItemDTO.item.status) !== 1))
    return [{ kind: 'notice', text: '已售罄' }];
  return [...(presale ? [deposit] : usual()), ...help];
}

interface SheetButton {
  /** Undefined while there is nothing to confirm. */
  purpose?: Purpose;
  text: string;
  look: 'primary' | 'warning';
  disabled?: boolean;
}

interface SheetContext {
  /** What the SKU sheet was opened for; undefined when it was opened only to choose. */
  purpose: Purpose | undefined;
  isLoading: boolean;
  hasStock: boolean;
  activity: ActivityRecord | null | undefined;
  priceActivity: PriceActivity | undefined;
}

/** The SKU sheet's buttons. */
export function sheetButtons(
  item: Facts,
  { purpose, isLoading, hasStock, activity, priceActivity }: SheetContext,
): SheetButton[] {
  if (isLoading) return [{ text: '加载中', look: 'primary', disabled: true }];
  const isSoldOut = !hasStock || Number(item.fullItemDTO.item.status) !== 1;
  if (priceActivity?.kind === 'presale')
    return [
      {
        purpose: 2,
        text: depositText(activity),
        look: 'primary',
        disabled: isSoldOut || priceActivity.phase === 'before',
      },
    ];
  if (isSoldOut) return [{ text: '已售罄', look: 'primary', disabled: true }];
  const add = { purpose: 1, text: cartText(item) } as const;
  const buy = { purpose: 2, text: '立即购买', look: 'primary' } as const;
  if (purpose) return [purpose === 1 ? { ...add, look: 'primary' } : buy];
  return isBoughtAlone(item) ? [buy] : [{ ...add, look: 'warning' }, buy];
}
