import { defineRoutes } from '../navigation/routes';
import type { NamesOf } from '../navigation/types';

/** The shell's own screens. */
export const shellRoutes = defineRoutes({
  Privacy: {},
  Guide: {},
  Advertisement: {},
  WebPage: {},
  GoldCardWebpage: {},
  ArticleWebView: {},
  ImageView: {},
  NoNetwork: {},
  NoPage: {},
  Sollan: { login: true },
});

declare module '../navigation/types' {
  interface Routes extends NamesOf<typeof shellRoutes> {}
}
