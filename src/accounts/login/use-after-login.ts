import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { replaceToNextORTop, useNavigation, useRoute } from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';

/** What follows every login: on to where the shopper was going. */
export function useAfterLogin() {
  const { dispatch, preload, route } = useNavigation();
  const { needBack, prev, target } = useRoute('Login').params;
  useEffect(() => {
    // It takes this page's place in one step, so its code has to be there by then.
    if (target) preload(target as RouteName);
  }, [preload, target]);
  return () => {
    Keyboard.dismiss();
    if (needBack) dispatch({ type: 'Navigation/BACK', key: prev });
    else void replaceToNextORTop({ dispatch, route });
  };
}
