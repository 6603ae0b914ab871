import { useShop } from '../../app/hub';
import { useOnline } from '../../kit';

/** Whether a refresh of the learner's own data can succeed. Offline, or for a guest, it would only show an error. */
export function useCanRefresh() {
  const isOnline = useOnline();
  return useShop(({ user }) => !!user.baseUser.id) && isOnline;
}
