import type { CartAddition, CartAnswer, CartType, PartialCart, PromotionSwitch } from './records';

/** Which cart, and the region that its prices and stock are for. */
export interface CartPlace {
  cartType: CartType;
  divisionIds: string;
  /** The selected store. Also sent for the mall's cart, where it is ignored. */
  storeId?: number;
}
export interface CartRequest extends CartPlace {
  clientType: string;
}

/** Every change responds with the whole updated cart. */
interface CartChange<Fields> {
  body: CartRequest & Fields;
  answer: CartAnswer;
}

declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/trade/cart/query/count': {
      query: { cartType: CartType; clientType: string };
      answer: { quantity?: number | null } | null;
    };
    'GET /api/trade/cart/query/render': { query: CartRequest & { forceLogin: boolean }; answer: CartAnswer };
    'GET /api/trade/cart/query/partial-render': {
      query: CartRequest & { promotionActivityId: number | string };
      answer: { cartGroup: PartialCart };
    };
    'POST /api/trade/cart/add': {
      body: { cartType: CartType; clientType: string; lines: readonly CartAddition[]; storeId?: number };
    };
    'POST /api/trade/cart/action/checked': CartChange<{
      checkUpdateLines: readonly { cartLineId: number; checked: boolean }[];
    }>;
    'POST /api/trade/cart/action/update-quantity': CartChange<{
      updateCartLines: readonly { cartLineId: number; quantity: number }[];
    }>;
    'POST /api/trade/cart/delete': CartChange<{ cartLineIds: readonly number[] }>;
    'POST /api/trade/cart/delete/move-to-wish-list': CartChange<{ cartLineIds: readonly number[] }>;
    'POST /api/trade/cart/action/activity-switch': CartChange<{
      activitySwitchLines: readonly PromotionSwitch[];
    }>;
    /** Sets a promotion's gifts, replacing the previous selection. */
    'POST /api/trade/cart/action/activity-operation': CartChange<{
      promotionActivityId: number;
      promotionActivityCode: string;
      cartLineIdSet: readonly number[];
      selectedGiftSkuIdSet: readonly number[];
    }>;
  }
}
