import type { HistoryOptions } from './types';

/** Phones have no address bar. */
export async function startHistory(_options: HistoryOptions): Promise<void> {}

/** The address that the page was opened with, without its hash; WeChat signs pages by it. */
export const landedUrl = () => '';
