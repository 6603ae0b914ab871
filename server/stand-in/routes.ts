import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { isTrouble, planTrouble, type PlannedTrouble } from '../core/trouble';

/** What this visitor's `/api/app/config` says differently from the usual. */
const changed = owned('changed configuration', (): Record<string, unknown> => ({}));
export const changedConfig = (call: Call<never>) => changed(call.guest);

/** The switches of the device panel and the journeys; they hold for the browser that sent them. */
export const routes = defineRoutes({
  /** `{trouble, path?, times?}` plans trouble for the next call; an empty body calls all of it off. */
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
  /** Fields laid over the app configuration: `{version: {...}}` offers an update; an empty body undoes it. */
  'POST /api/_stand-in/config': (call) => {
    const config = changedConfig(call);
    const changes = call.body();
    if (!Object.keys(changes).length) for (const key of Object.keys(config)) delete config[key];
    return Object.assign(config, changes);
  },
});
