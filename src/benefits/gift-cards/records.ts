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
  /** A number is in fen; a string is in yuan: "￥1,000.00". */
  faceValue: string | number;
  balance: number;
  /** -1: voided. */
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
  /** 1 spent; -1 and -2 refunded. */
  type: number;
}

/** An electronic card bought in an order. */
export interface PassCard extends Period {
  cardNumber: string;
  totalAmount: number | string;
  /** The password that binds the card. */
  secretValue: string;
  /** 1: already bound. */
  status: number;
}

/** An order of electronic cards. Kept in the page's state, not the store, so it is discarded on unmount. */
export interface PassOrder {
  orderId: number | string;
  /** One for each order line. */
  activityIds: readonly string[];
  /** The phone number given at checkout. */
  phone: string;
}
export interface PassData extends PassOrder {
  /** The token from the SMS verification. */
  checkValue: string;
}

/** The counts are missing until they are loaded. */
export interface ShoppingCardState {
  canUseNum: number | undefined;
  canNotUseNum: number | undefined;
}

export interface ShoppingCardEffects {
  getCardNum(): Promise<void>;
  /** `cardNum` is the card's password. With `select`, the order being confirmed is repriced. */
  exchangeCard: Act<{ cardNum: string; type: 'select' | 'common' }>;
  initPassData: Act<{ orderId: number | string }, PassOrder>;
  /** Resolves with the verification token, or undefined for a wrong code. */
  verifyPhoneCode: Act<{ verificationCode: string; mobile: string }, string | undefined>;
  bindCard: Act<{ cardNum: string }>;
  bindAllCard: Act<PassData>;
}

declare module '../../app/store/model' {
  interface Models {
    shoppingCard: ModelOf<ShoppingCardState, ShoppingCardEffects>;
  }
}
