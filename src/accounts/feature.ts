import { defineFeature } from '../app/feature';
import { userModel } from './model';
import { accountRoutes } from './routes';

export const accounts = defineFeature({
  routes: accountRoutes,
  registry: () => import('./registry'),
  parts: ['Sms', 'Share', 'ShareChannelModal'],
  models: ['share'],
  core: { models: [userModel] },
});
