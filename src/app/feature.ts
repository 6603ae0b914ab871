import type { RouteTable } from './navigation/types';
import type { ModuleRegistry } from './registry';
import type { AnyModel } from './store/model';

/** What a feature brings to the shop. */
export interface Feature {
  routes?: RouteTable;
  /** Names → loaders of its screens and parts. */
  modules?: ModuleRegistry;
  models?: readonly AnyModel[];
  /** Models that may only exist once the user has agreed to the privacy policy. */
  sensitiveModels?: readonly AnyModel[];
}
