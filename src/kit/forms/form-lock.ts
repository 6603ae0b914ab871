import { createContext, use, useLayoutEffect } from 'react';

/** Locks the fields of the form around. Set for the buttons below a form. */
export const FormLockContext = createContext<((isLocked: boolean) => void) | undefined>(undefined);

/** While the button below a form waits for the server, the fields keep what has been sent. */
export function useFormLock(isSending: boolean) {
  const lock = use(FormLockContext);
  useLayoutEffect(() => {
    if (!isSending || !lock) return undefined;
    lock(true);
    return () => lock(false);
  }, [isSending, lock]);
}
