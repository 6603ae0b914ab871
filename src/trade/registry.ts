import type { ModuleRegistry } from '../app/registry';
import { cartModel } from './cart/model';

export const modules = {} satisfies ModuleRegistry;

export const models = [cartModel];
