import { View } from 'react-native';
import { Checkbox, createStyles, theme } from '../../kit';
import type { CartLine } from '../records';
import { useCart } from './use-cart';

interface CartTickProps {
  name: string;
  lines: readonly CartLine[];
  isTicked: boolean;
  disabled?: boolean;
}

/** The checkbox at the start of a row. A store's cart has only a margin there. */
export function CartTick({ name, lines, isTicked, disabled }: CartTickProps) {
  const { isInStore, check } = useCart();
  if (isInStore) return <View style={styles.margin} />;
  return (
    <Checkbox
      name={name}
      checked={isTicked}
      disabled={disabled}
      onChange={(checked) => check(lines, checked)}
      style={styles.check}
    />
  );
}

const styles = createStyles({
  margin: { width: theme.space_md },
  check: { width: 40, justifyContent: 'center' },
});
