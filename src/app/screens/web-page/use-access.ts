import { useCallback, useEffect, useMemo, useState } from 'react';
import { isApiAddress } from '../../../base/api-address';
import { isLinkSafety_async } from '../../navigation/links';
import { pageAddress } from './address';

type Access = 'checking' | 'allowed' | 'refused' | 'failed';

/**
 * Whether a URL may be shown. Any link can open this screen with any URL, so a foreign one must pass the
 * server's check, unless `isChecked` says that it came from our back end.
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
