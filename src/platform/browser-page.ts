/** Steps that only a browser's page can take. Phones have none: nothing here does anything for them. */
export const leavePage = (_address: string): void => {};
/** Leaves without a history entry: Back passes over this page. */
export const replacePage = (_address: string): void => {};
/** `days` 0 removes the cookie; without it the cookie lives as long as the browser's session. */
export const setPageCookie = (_name: string, _value: string, _days?: number): void => {};
