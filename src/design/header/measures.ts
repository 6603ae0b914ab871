import { rem, statusBar } from '../../kit';

/** The line of the name and the buttons. */
export const barHeight = 44;
/** What the header gives back to the page when it folds: the search box moves up between the buttons. */
export const foldedBy = () => rem(38);
export const headerHeight = () => statusBar + rem(barHeight) + foldedBy();
