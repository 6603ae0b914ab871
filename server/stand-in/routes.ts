import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { isTrouble, planTrouble, type PlannedTrouble } from '../core/trouble';

/** This visitor's overrides of `/api/app/config`. */
const changed = owned('changed configuration', (): Record<string, unknown> => ({}));
export const changedConfig = (call: Call<never>) => changed(call.guest);

/** Switches for the device panel and the journeys. Each affects only the browser that set it. */
export const routes = defineRoutes({
  /** `{trouble, path?, times?}` injects a fault into the next call; an empty body cancels all planned faults. */
  'POST /api/_stand-in/next': (call) => {
    const { trouble, path, times } = call.body<PlannedTrouble>();
    if (trouble === undefined) return planTrouble(call, undefined);
    if (!isTrouble(trouble))
      throw new Refusal(400, 'trouble: slow, slow=<ms>, fail, fail=<status>, upgrade, offline');
    return planTrouble(call, {
      trouble,
      ...(typeof path === 'string' && { path }),
      ...(typeof times === 'number' && { times }),
    });
  },
  /** Overrides fields of the app configuration: `{version: {...}}` offers an update; an empty body resets them. */
  'POST /api/_stand-in/config': (call) => {
    const config = changedConfig(call);
    const changes = call.body();
    if (!Object.keys(changes).length) for (const key of Object.keys(config)) delete config[key];
    return Object.assign(config, changes);
  },
});
