export interface AppTarget {
  href: string;
  host: string;
}
interface AppDownloadHandle {
  /** Opens the app at that page, or at the page that is showing; leads to its download where it isn't installed. */
  awakeApp?: (target?: AppTarget) => void;
}

let held: AppDownloadHandle = {};
/** Phones hold nothing here: whoever asks them to open the app is in it. */
export const useAppDownloadRef = () => held;
export const setAppDownloadRef = (handle: AppDownloadHandle) => {
  held = handle;
};
/** For those who ask later than they draw: the site's handle may arrive after their page. */
export const awakeApp = (target?: AppTarget) => held.awakeApp?.(target);
