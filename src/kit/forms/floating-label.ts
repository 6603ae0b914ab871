import type { ReactNode } from 'react';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface FloatingLabelProps {
  /** Small above the text, or at rest in its place. */
  raised: boolean;
  children: ReactNode;
}

/** Not scaled, like the text of the field that the label lies on. */
export const labelSize = 16;
export const raisedSize = 11;
export const rise = 17;
export const riseTime = 200;

export const styles = createStyles({
  label: {
    position: 'absolute',
    left: theme.space_md,
    right: 0,
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    transformOrigin: 'left center',
    pointerEvents: 'none',
  },
});
