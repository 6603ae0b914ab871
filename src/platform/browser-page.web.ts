/**
 * Implements the page operations with the browser's own objects. Leaving a page keeps it in the
 * history, while replacing it doesn't, and a loaded script settles its promise through its load or
 * error event.
 */
export const leavePage = (address: string): void => location.assign(address);
export const replacePage = (address: string): void => location.replace(address);

export function goBack(): void {
  // A preview simulates a phone, so it must not use the browser's history.
  if (__PLATFORM__ !== 'web') return;
  if (history.length > 1) history.back();
  else close();
}

export const setPageCookie = (name: string, value: string, days?: number): void => {
  // Days become seconds: 7 gives 604800, and 0 gives a max-age of 0, which expires the cookie at
  // once.
  const age = days === undefined ? '' : `; max-age=${days * 86400}`;
  document.cookie = `${name}=${encodeURIComponent(value)}${age}; path=/; SameSite=Lax`;
};

export const pageAddress = (): string => location.href;
export const firstPageAddress = (): string =>
  performance.getEntriesByType('navigation')[0]?.name ?? location.href;

export const loadScript = (src: string) =>
  new Promise<void>((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), { async: true, charset: 'utf-8', src });
    script.addEventListener('load', () => resolve());
    script.addEventListener('error', () => reject(new Error(`${src} could not be loaded`)));
    document.head.prepend(script);
  });
