import {
  alreadyReported,
  getItemTypeDescription,
  trackAnalyticsEvent,
  trackEvent,
  useDispatch,
  useNavigation,
  useRoute,
  useShop,
} from '../../app/hub';
import { Toast } from '../../kit';
import { cartTypeOf, isGiftCard } from '../cache';
import type { FullItem, ItemAnswer, Sku, SkuActivity } from '../records';
import type { Purpose } from './actions';

const noSku = () => Toast.info('请选择产品规格');

/** The order line sent to the confirm-order page. An ebook's `promotionTag` is set for any kind of activity. */
export const orderLineOf = (
  { fullItemDTO: { item }, ebook }: Pick<ItemAnswer, 'fullItemDTO' | 'ebook'>,
  sku: Sku,
  quantity: number,
  { activity }: SkuActivity,
) => ({
  skuId: sku.id,
  itemId: item.id,
  shopId: item.shopId,
  quantity,
  activityId: activity?.id ?? null,
  promotionTag: ((ebook || activity?.code === 'presell') && activity?.code) || '',
});

/** Add to cart, and buy now. */
export function usePurchase(item: FullItem) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { liveRoomId = null, recommendReportItem = null } = useRoute(
    'Item',
    'ItemComments',
    'ItemCourseList',
  ).params;
  const divisionIds = useShop(({ common }) => common.divisionIds);
  const { id: itemId, name, shopId } = item.fullItemDTO.item;
  const isCard = isGiftCard(item.rootCategoryId);
  const counted = (eventId: string, action: string) =>
    trackEvent({
      eventId,
      category: '商品详情',
      action,
      labels: { itemId, itemType: getItemTypeDescription(item.fullItemDTO.item) },
    });

  /** Resolves with whether it was added; a failure has already been shown. */
  const addToCart = async (sku: Sku | undefined, quantity: number): Promise<boolean> => {
    if (!sku) {
      noSku();
      return false;
    }
    const line = {
      itemId,
      price: sku.price,
      quantity,
      shopId,
      skuId: sku.id,
      liveRoomId,
      recommendSource: recommendReportItem?.recommendSource,
    };
    const adding = dispatch({
      type: 'cart/addToCart',
      payload: {
        lines: [line],
        cartType: cartTypeOf(item.rootCategoryId),
        ...(item.ebook && { refresh: true }),
      },
    });
    counted('addCart', '加入购物车');
    if (!isCard && !item.isCourse && !item.ebook)
      trackAnalyticsEvent({
        eventId: '点击加购',
        eventType: '点击事件',
        pageName: '商品明细页',
        labels: { id: itemId, name },
      });
    try {
      await adding;
    } catch (failure) {
      alreadyReported(failure);
      return false;
    }
    Toast.info(isCard ? '加入清单成功' : '加入购物车成功');
    return true;
  };

  const buyNow = (sku: Sku | undefined, quantity: number, offer: SkuActivity) => {
    if (!sku) return noSku();
    counted('buyNow', '立即购买');
    const line = { ...orderLineOf(item, sku, quantity, offer), quickBuy: true };
    return navigate('PreOrder', {
      reloadBack: item.isCourse || isCard || !!item.ebook,
      skuIdAndQuantity: JSON.stringify([line]),
      orderSource: item.ebook ? 'ebook' : 'product.detail.page',
      divisionIds,
      liveRoomId,
      recommendReportItem,
    });
  };

  return {
    addToCart,
    buyNow,
    confirm(purpose: Purpose, quantity: number, sku: Sku | undefined, offer: SkuActivity) {
      if (purpose === 1) void addToCart(sku, quantity);
      else buyNow(sku, quantity, offer);
    },
  };
}
