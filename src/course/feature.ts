import { defineFeature } from '../app/feature';
import { courseRoutes } from './routes';

export const course = defineFeature({
  routes: courseRoutes,
});
