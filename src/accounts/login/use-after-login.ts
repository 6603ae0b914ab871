import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { replaceToNextORTop, useNavigation } from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';

/** Where a login was asked for, handed on from screen to screen until somebody has signed in. */
interface LoginParams {
  /** Back to the screen that asked. */
  needBack: boolean;
  /** On to this one. */
  target: string;
  params: Record<string, unknown>;
  /** The first screen of the login: it goes with those above it. */
  prev: string;
}

/** What follows every login: on to where the shopper was going. */
export function useAfterLogin() {
  const { dispatch, preload, route } = useNavigation();
  const { needBack, prev, target } = (route.params ?? {}) as Partial<LoginParams>;
  useEffect(() => {
    // It takes this page's place in one step, so its code has to be there by then.
    if (typeof target === 'string') preload(target as RouteName);
  }, [preload, target]);
  return () => {
    Keyboard.dismiss();
    if (needBack) dispatch({ type: 'Navigation/BACK', key: prev });
    else void replaceToNextORTop({ dispatch, route });
  };
}
