import { defineFeature } from '../app/feature';
import { isWeb } from '../platform/flags';
import { ebookRoutes } from './routes';

export const ebook = defineFeature({
  routes: ebookRoutes,
  registry: () => import('./registry'),
  parts: ['EbookItemWrapIndex', 'IOSCashier', 'ebookCacheCleaner'],
  models: ['bookrack', 'reader', 'wallet'],
  hearsLogin: !isWeb,
});
