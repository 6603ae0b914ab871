import { createContext } from 'react';

/**
 * Whether a list is rendered inside another vertical one. Such an inner list doesn't scroll: it is as tall as its rows,
 * and scrolls with the outer list.
 */
export const InListContext = createContext(false);

/**
 * Whether more content follows an inner list. It then loads its next page on a tap, because a list that grows by
 * itself would keep pushing that content out of reach.
 */
export const FollowedContext = createContext(false);
