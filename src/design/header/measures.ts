import { rem, statusBar } from '../../kit';

/** The height of the row with the name and the buttons. */
export const barHeight = 44;
/** How much shorter the header is when folded: the search box moves up between the buttons. */
export const foldedBy = () => rem(38);
export const headerHeight = () => statusBar + rem(barHeight) + foldedBy();
