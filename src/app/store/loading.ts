import type { LoadingState, RunKey } from './model';

/** The key under which `loading` tracks an effect, or its runs for one key. */
export const slotOf = (type: string, key?: RunKey) => (key === undefined ? type : `${type}#${key}`);

export const namespaceOf = (type: string) => type.slice(0, type.indexOf('/'));

export const noLoading: LoadingState = {
  global: false,
  models: {},
  effects: {},
  failures: {},
  login: 0,
  logouts: 0,
  reloads: 0,
};

export interface Run {
  type: string;
  slot: string;
}

/** The loading flags for the running effects. */
export function flagsOf(running: Iterable<Run>): Pick<LoadingState, 'global' | 'models' | 'effects'> {
  const models: Record<string, boolean> = {};
  const effects: Record<string, boolean> = {};
  for (const { type, slot } of running) models[namespaceOf(type)] = effects[type] = effects[slot] = true;
  return { global: Object.keys(effects).length > 0, models, effects };
}

/** Records a run's failure, or clears the previous one if there is none. */
export function withFailure(failures: LoadingState['failures'], { type, slot }: Run, failure?: unknown) {
  const next = { ...failures, [type]: failure, [slot]: failure };
  if (!failure) for (const name of [type, slot]) delete next[name];
  return next;
}

/** Whether any of the effects is running, and the last failure. */
export function effectStateOf(loading: LoadingState, effect: string | readonly string[], key?: RunKey) {
  const slots = [effect].flat().map((type) => slotOf(type, key));
  return {
    loading: slots.some((slot) => loading.effects[slot]),
    failure: slots.map((slot) => loading.failures[slot]).find(Boolean),
  };
}
