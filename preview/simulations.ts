import type { Simulate } from './device';

/** All simulations in modules/. A new file there is picked up automatically. */
export const simulations = Object.values(
  import.meta.glob<Simulate>('./modules/*.{ts,tsx}', { eager: true, import: 'default' }),
);
