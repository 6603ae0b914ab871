import type { EffectContext } from '../app/store/model';
import type { UserState } from './records';

/** `put` for an answer on its way: when the user has left meanwhile, it isn't kept. */
export function putForUser({ state, put }: EffectContext<UserState>) {
  const { visit } = state();
  return (fields: Partial<UserState>) => {
    if (state().visit === visit) put(fields);
  };
}
