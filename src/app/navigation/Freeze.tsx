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

/** A hidden screen keeps its state (typed text, scroll position) and doesn't render. */
export function Freeze(props: FreezeProps) {
  return (
    <Suspense fallback={null}>
      <Suspender {...props} />
    </Suspense>
  );
}
