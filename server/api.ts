/// <reference types="vite/types/importMeta.d.ts" />
import { serve, type Family } from './core/serve';

/**
 * The stand-in back end. A family of endpoints is a folder whose `routes.ts` exports `routes`
 * (and, where it matters to it, `onLogin` and `onLogout`); it is found by being there.
 */
const families = import.meta.glob<Family>('./*/routes.ts', { eager: true });

export const api = serve(Object.values(families));

/** For tests: the shop as it is at its start. */
export { forgetEverything } from './core/state';
export { faults } from './core/serve';
