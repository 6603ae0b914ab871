import { useEffectState, useShop } from '../app/hub';

/**
 * False while the app's start still asks who is signed in. A page that looks different for a user waits that
 * long, rather than to show itself twice.
 */
export function useUserKnown(): boolean {
  const isSignedIn = useShop((state) => state.user.baseUser.id !== undefined);
  const { loading } = useEffectState('user/getUserInfo');
  return isSignedIn || !loading;
}
