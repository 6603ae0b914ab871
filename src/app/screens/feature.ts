/*
 * The routes are imported at once, while the registry loads only when its function is called.
 */
import { defineFeature } from '../feature';
import { shellRoutes } from './routes';

export const shell = defineFeature({
  routes: shellRoutes,
  registry: () => import('./registry'),
  parts: ['ArticleWebviewContent', 'Appupdate', 'AppDownload', 'NoPage'],
});
