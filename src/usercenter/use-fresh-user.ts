import { useDispatch, useShop, useOnFocus } from '../app/hub';

/** The user of a guarded screen, read anew whenever the screen comes into sight. */
export function useFreshUser() {
  const dispatch = useDispatch();
  const user = useShop((state) => state.user.userInfo);
  // A guest who backs out of the login would be sent straight back to it.
  useOnFocus(() => user.id !== undefined && void dispatch({ type: 'user/getUserInfo' }));
  return user;
}
