import { isIphoneX } from '../../base/screen';
import { androidStatusBarHeight, rem } from '../../kit';
import { isAndroid, isIOS } from '../../platform/flags';

/** The phone's status bar lies over the header. */
export const statusBar = isIOS ? (isIphoneX() ? 44 : 20) : isAndroid ? androidStatusBarHeight : 0;
/** The line of the name and the buttons. */
export const barHeight = 44;
/** What the header gives back to the page when it folds: the search box moves up between the buttons. */
export const foldedBy = () => rem(38);
export const headerHeight = () => statusBar + rem(barHeight) + foldedBy();
