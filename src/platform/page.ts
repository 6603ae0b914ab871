import type { Page } from './page-type';

/** Empty on phones, which don't run in a web page. */
export const page: Page = { host: '', scheme: '' };
