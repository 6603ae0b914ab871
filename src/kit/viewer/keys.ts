/** Phones have no keys for this; screen readers turn the pictures by their own gesture. */
export const useKeys = (_steps: Record<string, () => void>) => {};
