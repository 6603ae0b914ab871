import type { FormEvent, ReactNode } from 'react';

const column = { display: 'flex', flexDirection: 'column' } as const;
const stay = (event: FormEvent) => event.preventDefault();

/** Browsers offer to keep a password, and to fill it in, for fields that share a form. */
export const FormElement = ({ children }: { children: ReactNode }) => (
  <form noValidate onSubmit={stay} style={column}>
    {children}
  </form>
);
