import { defineFeature } from '../app/feature';
import { userCenterRoutes } from './routes';

export const userCenter = defineFeature({
  routes: userCenterRoutes,
  registry: () => import('./registry'),
  parts: ['CustomerChat'],
});
