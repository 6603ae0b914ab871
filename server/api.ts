/// <reference types="vite/types/importMeta.d.ts" />
import { serve, type Family } from './core/serve';

/**
 * The stand-in back end. A family of endpoints is a folder whose `routes.ts` exports `routes`, and optionally
 * `onCall`, `onLogin` and `onLogout`. The glob below finds them: there is no list to edit.
 */
const families = import.meta.glob<Family>('./*/routes.ts', { eager: true });

export const api = serve(Object.values(families));

/** For tests: resets the back end to its seeded state. */
export { resetState } from './core/state';
export { faults } from './core/serve';
