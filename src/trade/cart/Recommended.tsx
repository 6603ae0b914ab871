import { Part, trackEvent, useShop } from '../../app/hub';
import { createStyles } from '../../kit';
import { useCart } from './use-cart';

/** Below the cart, for shoppers who want recommendations. */
export function Recommended() {
  const { cartType } = useCart();
  const isWanted = useShop(({ user }) => user.recommendedSettings);
  if (!isWanted) return null;
  return (
    <Part
      name="RecommendWrap"
      type="targetType"
      params={{
        id: cartType === 'cart.type.shopping-card' ? 'cartSCard' : 'cart',
        itemSize: 40,
        reloadBack: true,
        recommendReportItem: { recommendSource: '购物车' },
      }}
      header={<Part name="RecommendHeader" titleText="为您推荐" hasMore={false} style={styles.header} />}
      clickCallback={({ itemId }) =>
        trackEvent({
          eventId: 'CartRecommend',
          category: '购物车',
          action: '点击Norvel推荐',
          labels: { source: '购物车', itemID: String(itemId) },
        })
      }
    />
  );
}

const styles = createStyles({
  header: { height: 47, marginTop: 4, paddingHorizontal: 16, backgroundColor: 'transparent' },
});
