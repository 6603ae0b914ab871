import { useState } from 'react';

/** The `value` prop where one is passed, also an empty one, as after a form's reset. Otherwise the field's own state. */
export function useFieldValue<T>(props: { value?: T | null }) {
  const [own, setOwn] = useState<T>();
  return ['value' in props ? props.value : own, setOwn] as const;
}
