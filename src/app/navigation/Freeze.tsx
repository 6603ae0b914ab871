import { Suspense } from 'react';
import type { FreezeProps } from './Freeze.native';

/**
 * Thrown to suspend a screen for good. React 19.2 tries a suspended boundary again to draw its siblings ahead, and never
 * stops once there are several of them. It does so only for what looks like a promise as soon as it is caught; this one
 * does so at the second look, by which the boundary recognises it.
 */
function createNever() {
  let looks = 0;
  const wait = () => {};
  return {
    reset: () => (looks = 0),
    get then() {
      return looks++ ? wait : undefined;
    },
  };
}
const never = createNever();

/** It wraps the children: React would still pre-render the siblings of a suspended component. */
function Suspender({ frozen, children }: FreezeProps) {
  if (frozen) {
    never.reset();
    throw never;
  }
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
