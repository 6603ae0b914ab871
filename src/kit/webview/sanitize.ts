/**
 * HTML that may be drawn in the app's own page. Phones draw HTML only in a web view, which is a page of its own, so
 * they take it as it is.
 */
export const sanitize = async (html: string) => html;
