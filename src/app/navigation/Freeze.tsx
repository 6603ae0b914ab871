import { Suspense, type ReactNode } from 'react';

const never = new Promise<never>(() => {});
function Ice(): never {
  throw never;
}

/** A screen that isn't seen keeps what it had (typed text, place in the list) and doesn't draw. */
export function Freeze({ frozen, children }: { frozen: boolean; children: ReactNode }) {
  return (
    <Suspense fallback={null}>
      {frozen && <Ice />}
      {children}
    </Suspense>
  );
}
