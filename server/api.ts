/// <reference types="vite/types/importMeta.d.ts" />
import { serve, type Family } from './core/serve';

/**
 * The stand-in back end. A family of endpoints is a file in this folder that exports `routes`
 * (and, where it matters to it, `onLogin` and `onLogout`); it is found by being there.
 */
const files = import.meta.glob<Partial<Family>>(['./*.ts', '!./api.ts', '!./main.ts', '!./*.test.ts'], {
  eager: true,
});

export const api = serve(Object.values(files).filter((file): file is Family => 'routes' in file));

/** For tests: the shop as it is at its start. */
export { forgetEverything } from './core/state';
