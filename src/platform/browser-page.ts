/** Steps that only a browser's page can take. Phones have none: nothing here does anything for them. */
export const leavePage = (_address: string): void => {};
/** Leaves without a history entry: Back passes over this page. */
export const replacePage = (_address: string): void => {};
/** One page back in the browser; a window that has no earlier page closes. */
export const goBack = (): void => {};
/** `days` 0 removes the cookie; without it the cookie lives as long as the browser's session. */
export const setPageCookie = (_name: string, _value: string, _days?: number): void => {};
/** The page's address now, and the one that the browser loaded it by. */
export const pageAddress = (): string => '';
export const firstPageAddress = (): string => '';
/** Runs an outside service's script in the page. */
export const loadScript = async (_address: string): Promise<void> => {};
