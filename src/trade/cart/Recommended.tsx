import { Part } from '../../app/hub';
import { useCart } from './use-cart';

/** Below the cart, for shoppers who want recommendations. */
export function Recommended() {
  const { cartType } = useCart();
  return (
    <Part
      name="RecommendedForYou"
      place={cartType === 'cart.type.shopping-card' ? 'cartSCard' : 'cart'}
      source="购物车"
      event={{ eventId: 'CartRecommend', category: '购物车' }}
      reloadBack
    />
  );
}
