import { defineFeature } from '../app/feature';
import { benefitRoutes } from './routes';

export const benefits = defineFeature({
  routes: benefitRoutes,
});
