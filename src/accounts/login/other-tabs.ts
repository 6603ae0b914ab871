/** Calls back when another tab may have signed in or out. A phone has no other tabs. */
export const watchOtherTabs = (_listener: () => void): void => {};
