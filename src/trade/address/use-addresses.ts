import { useState } from 'react';
import { useDispatch, useEffectState, useOnFocus, useShop } from '../../app/hub';

/** The user's addresses, refetched by every page that shows them. With no rows, `status` says why. */
export function useAddresses() {
  const dispatch = useDispatch();
  const addresses = useShop(({ user }) => user.addressList);
  const { loading, failure } = useEffectState('user/getReceiverInfo');
  const [hasAsked, setAsked] = useState(false);
  const asked = () => setAsked(true);
  const reload = () => void dispatch({ type: 'user/getReceiverInfo' }).then(asked, asked);
  useOnFocus(reload);
  const status: 'loading' | 'failed' | 'ready' =
    loading || !hasAsked ? 'loading' : failure ? 'failed' : 'ready';
  return { addresses, status, reload };
}
