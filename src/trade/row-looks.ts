import { createStyles } from '../kit';

const styles = createStyles({
  label: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto' },
  value: { flexGrow: 1 },
});

/** For a `NavLine` with a short label and a value that may be long. */
export const shortLabel = {
  navLineLeftStyle: styles.label,
  navLineRightStyle: styles.value,
  hideBorder: true,
};
