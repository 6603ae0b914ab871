import { useIsFocused, useRoute, useShop } from '../../app/hub';
import { getCurrentScreen } from '../../app/navigation/state';

/** Stricter than the focus, which a screen keeps while the code of the one above it is on its way. */
export function useIsOnTop() {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  return useShop(({ router }) => getCurrentScreen(router).key === key) && isFocused;
}
