import { useState } from 'react';

/**
 * Controlled whenever a `value` prop is present, even an undefined one after a form's reset. Otherwise uncontrolled.
 */
export function useFieldValue<T>(props: { value?: T | null }) {
  const [own, setOwn] = useState<T>();
  return ['value' in props ? props.value : own, setOwn] as const;
}
