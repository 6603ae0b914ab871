import { orderModel } from './model';

export const parts = { SweepCode: () => import('./operations/SweepCode') };

export const models = [orderModel];
