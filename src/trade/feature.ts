/*
 * Defines the trade feature: its routes load with it, while the registry waits behind a dynamic
 * import.
 */
import { defineFeature } from '../app/feature';
import { tradeRoutes } from './routes';

export const trade = defineFeature({
  routes: tradeRoutes,
  registry: () => import('./registry'),
  parts: ['PresentCard', 'AddressPopup', 'ScanPageIndex', 'wxScan'],
  models: ['cart', 'cashier', 'pay', 'store'],
});
