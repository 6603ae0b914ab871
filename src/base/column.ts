/** Screens are designed at this width. */
export const designWidth = 375;
/** The width of the largest phones. In wider windows the app is a centred column of this width. */
const widestColumn = 440;

export const columnWidth = (window: number) => Math.min(window || designWidth, widestColumn);
