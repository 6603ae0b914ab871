import type { ReactNode } from 'react';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface FloatingLabelProps {
  /** True: small, above the text. False: in the text's place, like a placeholder. */
  raised: boolean;
  children: ReactNode;
}

/** Not scaled with `rem`, to match the field's own font size. */
export const LABEL_SIZE_PX = 16;
export const RAISED_SIZE_PX = 11;
export const RISE_PX = 17;
export const RISE_DURATION_MS = 200;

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
