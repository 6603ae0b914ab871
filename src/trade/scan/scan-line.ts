import { createStyles, theme } from '../../kit';

export interface ScanLineProps {
  /** How far down it moves before it starts again. */
  distance: number;
}

export const SWEEP_MS = 5000;

export const lineStyles = createStyles({
  line: { height: 1, backgroundColor: theme.brand_primary, boxShadow: `0 0 6px ${theme.brand_primary}` },
});
