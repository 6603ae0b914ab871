import type { ReactNode } from 'react';
import { createStyles, theme } from '../../kit';

/** What the login page gives to each of its forms. */
export interface LoginFormProps {
  agreed: boolean;
  /** The line with the agreements; it stands above the button. */
  consent?: ReactNode;
  submitText?: string;
  /** On the page that authorises a partner's application: its id. */
  authAppId?: string;
  /** The other ways in, below the button. */
  children?: ReactNode;
  /** Somebody has signed in and may go on. */
  onDone(): void;
}

/** The page is white like the fields' card: its buttons are as wide as the fields. */
export const { asWideAsFields } = createStyles({ asWideAsFields: { marginHorizontal: theme.space_md } });
