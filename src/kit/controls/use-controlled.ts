import { useState } from 'react';

/** State that is controlled when the parent passes a value, and uncontrolled otherwise. */
export function useControlled<T>(given: T | undefined, initial: T) {
  const [own, setOwn] = useState(initial);
  return [given ?? own, setOwn] as const;
}
