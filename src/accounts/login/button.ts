import { createStyles, theme } from '../../kit';

/** The one strong button of a login, as wide as the fields above it. */
export const loginButton = createStyles({
  pill: { marginHorizontal: theme.space_md, borderRadius: 22 },
});
