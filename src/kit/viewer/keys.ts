/** No keyboard handling on phones; screen readers turn the pictures with their own gesture. */
export const useKeys = (_steps: Record<string, () => void>) => {};
