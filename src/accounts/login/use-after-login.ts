import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { closeScreen, replaceToNextORTop, useIsFocusedRef, useNavigation, useRoute } from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';

/** After a login, continues to the screen that the shopper wanted. */
export function useAfterLogin() {
  const { dispatch, preload, route } = useNavigation();
  const { needBack, prev, target } = useRoute('Login').params;
  const stillFocused = useIsFocusedRef();
  useEffect(() => {
    // The target replaces this screen in one step, so its code is preloaded.
    if (target) preload(target as RouteName);
  }, [preload, target]);
  return () => {
    if (stillFocused.current) Keyboard.dismiss();
    // A late response doesn't take the browser out of the shop.
    const staysHere = !stillFocused.current && /^https?:/i.test(target ?? '');
    if (needBack || staysHere) dispatch(closeScreen(prev));
    else void replaceToNextORTop({ dispatch, route });
  };
}
