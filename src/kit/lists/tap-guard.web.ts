/** Browsers tell a tap from a drag by themselves. */
export const tapGuard = {};
