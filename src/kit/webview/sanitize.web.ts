import type { DOMPurify } from 'dompurify';

let purifier: DOMPurify | undefined;
export const loadPurifier = async () => (purifier ??= (await import('dompurify')).default);
/** At once when an earlier text has already brought it. */
export const loadedPurifier = () => purifier;

/** HTML that may be drawn in the site's own page: without scripts, forms, or anything else that acts by itself. */
export const sanitize = async (html: string) => (await loadPurifier()).sanitize(html);
