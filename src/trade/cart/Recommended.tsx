import { Part } from '../../app/hub';
import { useCart } from './use-cart';

/** Recommendations below the cart, for shoppers who have them turned on. */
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
