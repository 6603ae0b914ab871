export interface AppTarget {
  href: string;
  host: string;
}
interface AppDownloadHandle {
  /** Opens the app at that page, or at the page that is showing; leads to its download where it isn't installed. */
  awakeApp?: (target?: AppTarget) => void;
}

let held: AppDownloadHandle = {};
export const setAppDownloadRef = (handle: AppDownloadHandle) => {
  held = handle;
};
export const useAppDownloadRef = () => held;
/** Does nothing on phones: whoever asks them to open the app is in it. */
export const awakeApp = (target?: AppTarget) => held.awakeApp?.(target);
