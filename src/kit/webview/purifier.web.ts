import type { DOMPurify } from 'dompurify';

let purifier: DOMPurify | undefined;
export const loadPurifier = async () => (purifier ??= (await import('dompurify')).default);
/** At once when an earlier text has already brought it. */
export const loadedPurifier = () => purifier;
