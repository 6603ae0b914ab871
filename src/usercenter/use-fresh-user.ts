import { useDispatch, useShop, useOnFocus } from '../app/hub';

/** The user of a login-only screen, refetched whenever the screen gains focus. */
export function useFreshUser() {
  const dispatch = useDispatch();
  const user = useShop((state) => state.user.userInfo);
  // Skipped for a guest, who would be sent straight back to the login after backing out of it.
  useOnFocus(() => user.id !== undefined && void dispatch({ type: 'user/getUserInfo' }));
  return user;
}
