/*
 * Lays out the bar under the cart from two store settings, edit mode and in-store shopping.
 * Outside edit mode it hands the cart and its lines to `Checkout`. In edit mode the ordinary cart
 * removes or collects the picked lines, while the in-store cart can only be emptied as a whole
 * from here, so it has no checkbox for all. Every change goes through `useCart` or a dispatch; the
 * bar keeps no state of its own.
 */
import { View } from 'react-native';
import { useDispatch, useRoute, useShop } from '../../app/hub';
import { Button, Checkbox, createStyles, safeBottom, theme } from '../../kit';
import type { Cart } from '../records';
import { Checkout } from './Checkout';
import type { CartLines } from './lines';
import { isAllTicked } from './ticks';
import { useCart } from './use-cart';

interface CartBottomBarProps {
  cart: Cart;
  /** Includes the shopper's pending changes. */
  lines: CartLines;
}

/** The bar under the cart: select all, and checkout. */
export function CartBottomBar({ cart, lines }: CartBottomBarProps) {
  const { isInStore, editable, check } = useCart();
  // Read in every mode, since hooks can't be called conditionally, but used only in edit mode.
  const picked = useShop((state) => state.cart.checkedLineIdsInEdit);
  // On the home tab, the tab bar is below this bar.
  const isLowest = useRoute().routeName !== 'IndexCart';
  // In the store, the checkbox gives way to a free space of 64 at the left. In edit mode the
  // checkbox is judged by the picked ids; otherwise no ids are passed.
  return (
    <View style={[styles.bar, isLowest && styles.lowest, isInStore && styles.besideScanButton]}>
      {!isInStore && (
        <Checkbox
          checked={isAllTicked(lines.valid, editable ? picked : undefined)}
          disabled={!lines.valid.length}
          onChange={(checked) => check(lines.valid, checked)}
          style={styles.all}
        >
          全选
        </Checkbox>
      )}
      {!editable && <Checkout cart={cart} lines={lines} />}
      {editable && (isInStore ? <RemovalOfAll /> : <Removal picked={picked} />)}
    </View>
  );
}

/**
 * With nothing picked both buttons are disabled, so neither action gets an empty list.
 */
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

/**
 * Needs no picked ids, so its buttons are enabled at all times. Cancelling sets `editable` to
 * false outright, where the button in `CartHeader` toggles it.
 */
function RemovalOfAll() {
  const dispatch = useDispatch();
  const { askToRemoveAll } = useCart();
  return (
    <View style={styles.buttons}>
      <Button
        type="default"
        onClick={() => dispatch({ type: 'cart/changeCartEditable', payload: { editable: false } })}
        style={styles.removal}
      >
        取消
      </Button>
      <Button type="warning" onClick={askToRemoveAll} style={styles.removal}>
        全部删除
      </Button>
    </View>
  );
}

/**
 * With `content-box`, the safe area is added below the minimum height of 56. Counted inside it,
 * the padding would squeeze the row of buttons.
 */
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
  lowest: { boxSizing: 'content-box', paddingBottom: safeBottom },
  besideScanButton: { paddingLeft: 64 },
  all: { height: 56, paddingLeft: 20, paddingRight: 8 },
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  removal: { width: 112 },
});
