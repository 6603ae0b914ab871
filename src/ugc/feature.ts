/*
 * Defines the posts feature, whose registry loads by dynamic import.
 */
import { defineFeature } from '../app/feature';
import { postRoutes } from './routes';

export const posts = defineFeature({
  routes: postRoutes,
  registry: () => import('./registry'),
  models: ['ugc'],
  hearsLogin: true,
});
