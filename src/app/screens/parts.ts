/*
 * Merges the shell's parts into the registry's `Parts` type, loading no component at run time.
 */
import type { PropsOf } from '../registry';

declare module '../registry' {
  interface Parts {
    ArticleWebviewContent: PropsOf<typeof import('./article/ArticleWebviewContent')>;
    Appupdate: {};
    AppDownload: {};
    NoPage: {};
  }
}
