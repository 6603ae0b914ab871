import { useCallback, useMemo } from 'react';
import { useShop } from '../../app/hub';
import { ListView, WhiteSpace } from '../../kit';
import type { CartGroup } from '../records';
import { CartRowView } from './CartRowView';
import { Recommended } from './Recommended';
import { cartRowsOf, type CartRow } from './rows';
import { isAllTicked, isTicked } from './ticks';
import { useCart } from './use-cart';

/** A constant element, so that a cart change doesn't re-render forty recommendations. */
const recommended = <Recommended />;
/** Space for the scan button, which sticks out above the bar. */
const clearance = <WhiteSpace height={24} />;

/** The cart's contents, as cards of shops and promotions. */
export function CartList({ cart }: { cart: CartGroup }) {
  const { editable, isInStore } = useCart();
  const checkedInEdit = useShop((state) => state.cart.checkedLineIdsInEdit);
  const picked = editable ? checkedInEdit : undefined;
  const rows = useMemo(() => cartRowsOf(cart), [cart]);
  const renderRow = useCallback(
    (row: CartRow) => <CartRowView row={row} isTicked={isRowTicked(row, picked)} />,
    [picked],
  );
  return (
    <ListView
      label="购物车商品"
      rows={rows}
      renderRow={renderRow}
      footer={isInStore ? clearance : recommended}
    />
  );
}

function isRowTicked(row: CartRow, picked: readonly number[] | undefined): boolean {
  if (row.kind === 'line') return isTicked(row.line, picked);
  return 'lines' in row && isAllTicked(row.lines, picked);
}
