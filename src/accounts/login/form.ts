import type { ReactNode } from 'react';
import { createStyles, theme } from '../../kit';

/** The props that the login page passes to each of its forms. */
export interface LoginFormProps {
  agreed: boolean;
  /** The agreements line, shown above the button. */
  consent?: ReactNode;
  submitText?: string;
  /** The id of the partner application being authorised, if any. */
  authAppId?: string;
  /** The other login methods, shown below the button. */
  children?: ReactNode;
  /** Called after a successful login. */
  onDone(): void;
}

/** The page is as white as the fields' card, so its buttons are inset to the fields' width. */
export const { asWideAsFields } = createStyles({ asWideAsFields: { marginHorizontal: theme.space_md } });
