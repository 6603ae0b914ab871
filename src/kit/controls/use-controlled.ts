import { useState } from 'react';

/** A value that its owner may keep, or leave to the control. */
export function useControlled<T>(given: T | undefined, initial: T) {
  const [own, setOwn] = useState(initial);
  return [given ?? own, setOwn] as const;
}
