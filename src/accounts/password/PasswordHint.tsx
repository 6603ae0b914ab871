/*
 * Shows the shared password rule as a padded note that a form can place among its rows.
 */
import { createStyles, Text, theme } from '../../kit';
import { passwordHint } from './rows';

export const PasswordHint = () => (
  <Text kind="note" style={styles.hint}>
    {passwordHint}
  </Text>
);

const styles = createStyles({ hint: { paddingHorizontal: theme.space_md, paddingBottom: theme.space_md } });
