export interface AppTarget {
  href: string;
  host: string;
}
interface AppDownloadHandle {
  /** Opens the app at the given page (default: the current one), or its download page if it isn't installed. */
  awakeApp?: (target?: AppTarget) => void;
}

let held: AppDownloadHandle = {};
export const setAppDownloadRef = (handle: AppDownloadHandle) => {
  held = handle;
};
export const useAppDownloadRef = () => held;
/** Does nothing on phones, where the user is already in the app. */
export const awakeApp = (target?: AppTarget) => held.awakeApp?.(target);
