import type { DOMPurify } from 'dompurify';

let purifier: DOMPurify | undefined;
export const loadPurifier = async () => (purifier ??= (await import('dompurify')).default);
/** The sanitiser, synchronously, if it has already been loaded. */
export const loadedPurifier = () => purifier;
