import { Children, isValidElement } from 'react';
import type { ReactNode } from 'react';

/** Extracts the text from React children, for use as an accessible name. */
export const plainText = (content: ReactNode): string =>
  Children.toArray(content)
    .map((part) => {
      if (isValidElement<{ children?: ReactNode }>(part)) return plainText(part.props.children);
      return String(part);
    })
    .join('');
