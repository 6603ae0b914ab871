/*
 * Declares the ebook feature to the app, with its registry behind a dynamic import that runs on
 * demand.
 */
import { defineFeature } from '../app/feature';
import { isWeb } from '../app/hub';
import { ebookRoutes } from './routes';

export const ebook = defineFeature({
  routes: ebookRoutes,
  registry: () => import('./registry'),
  parts: ['EbookItemWrapIndex', 'IOSCashier', 'ebookCacheCleaner'],
  models: ['bookrack', 'reader', 'wallet'],
  hearsLogin: !isWeb,
});
