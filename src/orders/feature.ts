/*
 * Declares the order feature; its registry is imported only when `registry` is called.
 */
import { defineFeature } from '../app/feature';
import { orderRoutes } from './routes';

export const orders = defineFeature({
  routes: orderRoutes,
  registry: () => import('./registry'),
  parts: ['SweepCode'],
  models: ['order'],
});
