/*
 * Declares the feature's routes and loads its registry only on demand.
 */
import { defineFeature } from '../app/feature';
import { familyLibraryRoutes } from './routes';

export const familyLibrary = defineFeature({
  routes: familyLibraryRoutes,
  registry: () => import('./registry'),
  models: ['familyLibrary'],
});
