import { Suspense, type ReactNode } from 'react';

interface FreezeProps {
  frozen: boolean;
  children: ReactNode;
}

const never = new Promise<never>(() => {});
/** It wraps the children: React would still pre-render the siblings of a suspended component. */
function Suspender({ frozen, children }: FreezeProps) {
  if (frozen) throw never;
  return children;
}

/** A screen that isn't seen keeps what it had (typed text, place in the list) and doesn't draw. */
export function Freeze(props: FreezeProps) {
  return (
    <Suspense fallback={null}>
      <Suspender {...props} />
    </Suspense>
  );
}
