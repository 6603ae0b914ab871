/** Phones have no style sheet. */
export const PageRules = () => null;
