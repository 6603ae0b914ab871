import { View } from 'react-native';
import { useRoute, useShop } from '../../app/hub';
import { Button, Checkbox, createStyles, safeBottom, theme } from '../../kit';
import type { Cart } from '../records';
import { Checkout } from './Checkout';
import type { CartLines } from './lines';
import { isAllTicked } from './ticks';
import { useCart } from './use-cart';

interface CartBottomBarProps {
  cart: Cart;
  /** As the shopper sees them. */
  lines: CartLines;
}

/** Under the cart: everything at once, and the way on. */
export function CartBottomBar({ cart, lines }: CartBottomBarProps) {
  const { editable, check } = useCart();
  const picked = useShop((state) => state.cart.checkedLineIdsInEdit);
  // Under the home tab's cart comes the bar of tabs.
  const isLowest = useRoute().routeName === 'Cart';
  return (
    <View style={[styles.bar, isLowest && styles.lowest]}>
      <Checkbox
        checked={isAllTicked(lines.valid, editable ? picked : undefined)}
        disabled={!lines.valid.length}
        onChange={(checked) => check(lines.valid, checked)}
        style={styles.all}
      >
        全选
      </Checkbox>
      {editable ? <Removal picked={picked} /> : <Checkout cart={cart} lines={lines} />}
    </View>
  );
}

function Removal({ picked }: { picked: readonly number[] }) {
  const { askToRemove, collect } = useCart();
  return (
    <View style={styles.buttons}>
      <Button
        type="default"
        disabled={!picked.length}
        onClick={() => void collect(picked, '移入收藏夹成功')}
        style={styles.removal}
      >
        移到收藏夹
      </Button>
      <Button
        type="warning"
        disabled={!picked.length}
        onClick={() => askToRemove(picked)}
        style={styles.removal}
      >
        删除
      </Button>
    </View>
  );
}

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingRight: 12,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
    backgroundColor: theme.white,
  },
  lowest: { paddingBottom: safeBottom },
  all: { height: 56, paddingLeft: 20, paddingRight: 8 },
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  removal: { width: 112 },
});
