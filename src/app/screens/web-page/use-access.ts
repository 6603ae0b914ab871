import { useCallback, useEffect, useMemo, useState } from 'react';
import { isApiAddress } from '../../../base/api-address';
import { isLinkSafety_async } from '../../navigation/links';
import { pageAddress } from './address';

type Access = 'checking' | 'allowed' | 'refused' | 'failed';

/**
 * Whether an address may be shown. Any link can open the web page with any address, so that a foreign one passes
 * the server's check, unless code that got it from our back end vouches for it.
 */
export function useAccess(uri: unknown, isChecked: boolean) {
  const target = useMemo(() => pageAddress(uri), [uri]);
  const isOpen = !!target && (isChecked || (target.isInner && !isApiAddress(target.address)));
  const [answer, setAnswer] = useState<{ address: string; access: Access }>();
  const address = target?.address;

  const check = useCallback(() => {
    if (isOpen || !address) return () => {};
    let isWanted = true;
    const answered = (access: Access) => isWanted && setAnswer({ address, access });
    isLinkSafety_async(address).then(
      (isSafe) => answered(isSafe ? 'allowed' : 'refused'),
      () => answered('failed'),
    );
    return () => {
      isWanted = false;
    };
  }, [isOpen, address]);
  useEffect(() => check(), [check]);

  const access: Access = !target
    ? 'refused'
    : isOpen
      ? 'allowed'
      : answer?.address === address
        ? answer!.access
        : 'checking';
  return { target, access, retry: check };
}
