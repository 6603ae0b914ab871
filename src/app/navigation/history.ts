import type { HistoryOptions } from './types';

/** Phones have no address bar. */
export async function startHistory(_options: HistoryOptions): Promise<void> {}

/** The address that the page was opened with, without its hash; WeChat signs pages by it. */
export const landedUrl = () => '';

/** Goes back in the browser to a page before this site: 1 is the one that has led here. */
export function leaveSite(_steps: number) {}
