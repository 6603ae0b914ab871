import { declaredFields, type RouteParams } from '../../app/hub';
import type { WantedLine } from './records';
import type { PreOrderRequest } from './state';

const lineFields = {
  skuId: 'number',
  itemId: 'number',
  quantity: 'number',
  shopId: 'number',
  activityId: 'number',
  shopActivityId: 'number',
  promotionTag: 'text',
  bundleId: 'number',
  giftRefMainLineIdsStr: 'text',
  quickBuy: 'flag',
} as const satisfies Record<keyof WantedLine, string>;

/** The text comes from the URL, so it may hold anything. */
const linesIn = (text: string | undefined) =>
  declaredFields(text, [lineFields]) as readonly WantedLine[] | undefined;

/** The server expects these fields on every cart line. The URL omits the empty ones to stay short. */
const emptyFields = {
  activityId: null,
  shopActivityId: null,
  promotionTag: null,
  bundleId: null,
  giftRefMainLineIdsStr: null,
};

const wholeNumber = (text: string | undefined) => Number.parseInt(text ?? '', 10) || null;

export function preOrderRequestOf(visit: string, params: RouteParams<'PreOrder'>): PreOrderRequest {
  const { orderSource, cartLineIds, divisionIds, buyConfig } = params;
  const lines = linesIn(params.skuIdAndQuantity);
  return {
    visit,
    skuIdAndQuantity: lines?.map((line) => ({
      ...(cartLineIds ? emptyFields : { activityId: null }),
      ...line,
    })),
    orderSource,
    purchaseOrderId: orderSource === 'order' ? wholeNumber(params.purchaseOrderId) : null,
    storeId: wholeNumber(params.storeId),
    cartLineIds,
    divisionIds,
    buyConfig,
    extraParam: {
      LIVE_ROOM_ID: params.liveRoomId,
      recommendSource: params.recommendReportItem?.recommendSource,
    },
  };
}
