import type { OpenTabs } from './open-tabs-type';

/** On a phone the app runs only once. */
export const openTabs: OpenTabs = { hold: () => () => {}, isHeld: async () => false };
