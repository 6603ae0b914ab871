import { Children, isValidElement } from 'react';
import type { ReactNode } from 'react';

/** The words in drawn content, as a name for assistive tech. */
export const plainText = (content: ReactNode): string =>
  Children.toArray(content)
    .map((part) => {
      if (isValidElement<{ children?: ReactNode }>(part)) return plainText(part.props.children);
      return String(part);
    })
    .join('');
