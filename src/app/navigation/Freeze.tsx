import { Suspense, type ReactNode } from 'react';

interface FreezeProps {
  frozen: boolean;
  children: ReactNode;
}

const never = new Promise<never>(() => {});
/** Around the children, not beside them: React draws the neighbours of what waits ahead of time. */
function Ice({ frozen, children }: FreezeProps) {
  if (frozen) throw never;
  return children;
}

/** A screen that isn't seen keeps what it had (typed text, place in the list) and doesn't draw. */
export function Freeze(props: FreezeProps) {
  return (
    <Suspense fallback={null}>
      <Ice {...props} />
    </Suspense>
  );
}
