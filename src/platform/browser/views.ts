import type { StandInViews } from '../native-view-type';

/** Empty on the mobile site. The preview fills it with what stands in for the shell's native views. */
export const standInViews: StandInViews = {};
