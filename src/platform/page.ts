import type { Page } from './page-type';

/** Phones show no page of a site. */
export const page: Page = { host: '', scheme: '' };
