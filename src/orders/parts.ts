/*
 * Registers the props of `SweepCode` in the app's `Parts` by interface merging.
 */
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    SweepCode: PropsOf<typeof import('./operations/SweepCode')>;
  }
}
