import type { Simulate } from './device';

/** Every file in modules/; a new one needs no entry anywhere. */
export const simulations = Object.values(
  import.meta.glob<Simulate>('./modules/*.{ts,tsx}', { eager: true, import: 'default' }),
);
