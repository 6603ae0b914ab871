import { trackEvent } from '../../app/hub';
import type { RecommendCard } from '../recommend/records';

/** Goes with the shopper to the next item, and from there into the cart. */
export const fromHere = { recommendReportItem: { recommendSource: '商品详情' } };

export const countRecommendation = (position: string, fromItemId: number, { itemId }: RecommendCard) =>
  trackEvent({
    eventId: 'ItemDetail',
    category: '商品详情',
    action: '点击商品推荐',
    labels: {
      source: '商品详情',
      itemID: String(itemId),
      position,
      fromItemID: String(fromItemId),
    },
  });
