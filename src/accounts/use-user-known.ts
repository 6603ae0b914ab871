import { useEffectState, useShop } from '../app/hub';

/**
 * False while the startup check of the login is running. Pages that differ for a signed-in user wait for it,
 * instead of rendering the guest version first.
 */
export function useUserKnown(): boolean {
  const isSignedIn = useShop((state) => state.user.baseUser.id !== undefined);
  const { loading } = useEffectState('user/getUserInfo');
  return isSignedIn || !loading;
}
