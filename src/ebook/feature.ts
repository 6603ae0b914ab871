import { defineFeature } from '../app/feature';
import { ebookRoutes } from './routes';

export const ebook = defineFeature({
  routes: ebookRoutes,
});
