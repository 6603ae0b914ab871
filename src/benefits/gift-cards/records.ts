import type { Act, ModelOf } from '../../app/store/model';

// Amounts are fen.

interface Period {
  startAt?: number;
  expiredAt?: number;
}

/** A card that is bound to the user. */
export interface GiftCard extends Period {
  id: number;
  /** The card's number. */
  resourceId: string;
  /** As a text it is in yuan: "￥1,000.00". */
  faceValue: string | number;
  balance: number;
  /** -1: made void. */
  usedStatus?: number;
  /** `useRemark` says where it can be spent. */
  activity?: { extra?: Readonly<Record<string, unknown>> | null } | null;
}

export interface GiftCardUsage {
  id?: number;
  /** The order's number. */
  eventId: string | number;
  createdAt: number;
  delta?: number;
  remain?: number;
  /** 1 spent; -1 and -2 given back. */
  type: number;
}

/** An electronic card that an order has bought. */
export interface PassCard extends Period {
  cardNumber: string;
  totalAmount: number | string;
  /** Binds the card. */
  secretValue: string;
  /** 1: bound already. */
  status: number;
}

/** An order of electronic cards. Only its page holds this, so that it goes when the page is left. */
export interface PassOrder {
  orderId: number | string;
  /** One for each line. */
  activityIds: readonly string[];
  /** The number that was given at checkout. */
  phone: string;
}
export interface PassData extends PassOrder {
  /** The proof of the check by text message. */
  checkValue: string;
}

/** The counts are missing until they are loaded. */
export interface ShoppingCardState {
  canUseNum: number | undefined;
  canNotUseNum: number | undefined;
}

export interface ShoppingCardEffects {
  getCardNum(): Promise<void>;
  /** `cardNum` is the card's secret. With `select` the order that is being confirmed is priced anew. */
  exchangeCard: Act<{ cardNum: string; type: 'select' | 'common' }>;
  initPassData: Act<{ orderId: number | string }, PassOrder>;
  /** Answers the check value; nothing for a wrong code. */
  verifyPhoneCode: Act<{ verificationCode: string; mobile: string }, string | undefined>;
  bindCard: Act<{ cardNum: string }>;
  bindAllCard: Act<PassData>;
}

declare module '../../app/store/model' {
  interface Models {
    shoppingCard: ModelOf<ShoppingCardState, ShoppingCardEffects>;
  }
}
