import { trackEvent } from '../../app/hub';
import type { RecommendCard } from '../recommend/records';

/** Tracking parameters that are passed to the next item's page, and from there to the cart. */
export const fromItemPage = { recommendReportItem: { recommendSource: '商品详情' } };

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
