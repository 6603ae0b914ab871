import { useReturn, useShop } from '../../app/hub';
import { useOnline } from '../../kit';

/** Not for a guest: one who backs out of the login would be refused again, and sent straight back to it. */
export function useReloadOnReturn(reload: () => unknown) {
  const isOnline = useOnline();
  const isSignedIn = useShop(({ user }) => !!user.baseUser.id);
  useReturn(() => void (isOnline && isSignedIn && reload()));
}
