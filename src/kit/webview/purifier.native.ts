/** Only browsers need it. */
export const loadPurifier = () => Promise.resolve();
