import type { RouteParams } from '../../app/hub';
import type { WantedLine } from './records';
import type { PreOrderRequest } from './state';

/** The text comes from the URL, so it may be invalid. */
function linesIn(text: string | undefined): WantedLine[] | undefined {
  try {
    const lines: unknown = JSON.parse(text ?? '');
    return Array.isArray(lines) ? (lines as WantedLine[]) : undefined;
  } catch {
    return undefined;
  }
}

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
    skuIdAndQuantity: cartLineIds ? lines?.map((line) => ({ ...emptyFields, ...line })) : lines,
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
