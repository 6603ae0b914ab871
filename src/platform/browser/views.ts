import type { StandInViews } from '../native-view-type';

/** Empty on the mobile site. A preview fills it with simulations of the shell's native views. */
export const standInViews: StandInViews = {};
