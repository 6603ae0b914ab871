import type { HistoryOptions } from './types';

/** Phones have no address bar. */
export async function startHistory(_options: HistoryOptions): Promise<void> {}

/** Goes back in the browser to a page before this site; 1 is the referring page. */
export function leaveSite(_steps: number) {}
