import { useNavigation } from '../app/hub';

/** Closes this screen after a save. Unlike going back, it does nothing if the shopper has left meanwhile. */
export function useClose() {
  const { dispatch, route } = useNavigation();
  return () => dispatch({ type: 'Navigation/BACK', key: route.key });
}
