import type { FormEvent, ReactNode } from 'react';

const column = { display: 'flex', flexDirection: 'column' } as const;
const stay = (event: FormEvent) => event.preventDefault();

/** A real `<form>`, because browsers only offer to save and fill in passwords for fields inside one. */
export const FormElement = ({ children }: { children: ReactNode }) => (
  <form noValidate onSubmit={stay} style={column}>
    {children}
  </form>
);
