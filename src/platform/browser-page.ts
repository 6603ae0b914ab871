/** Operations on the browser's page. These are the phones' versions, which do nothing. */
export const leavePage = (_address: string): void => {};
/** Navigates without adding a history entry, so that Back skips this page. */
export const replacePage = (_address: string): void => {};
/** Goes back one page in the browser, or closes a window that has no earlier page. */
export const goBack = (): void => {};
/** `days` 0 removes the cookie; without it the cookie lives as long as the browser's session. */
export const setPageCookie = (_name: string, _value: string, _days?: number): void => {};
/** The page's current URL, and the URL that it was loaded with. */
export const pageAddress = (): string => '';
export const firstPageAddress = (): string => '';
/** Loads and runs an external service's script in the page. */
export const loadScript = async (_address: string): Promise<void> => {};
