// The alias by which the server's notifications reach this phone. A failed call resolves with null.
import type { PushAlias } from '../../platform/contracts';
import { native } from '../../platform/native';

const push = native('PushEventManager');
/** Silent: signing in or out works without push messages, and the next login sets the alias again. */
const failed = () => null;

export const clearAlias = () => push.call('deleteAllAliasPromise').catch(failed);
export const deleteAlias = (...alias: [PushAlias?]) =>
  push.call('deleteAliasPromise', ...alias).catch(failed);
export const resetAlias = (alias: PushAlias) => push.call('forceSetAliasPromise', alias).catch(failed);

/** A phone carries one user's alias at most. */
export async function addAlias(alias: PushAlias) {
  await clearAlias();
  return push.call('addAliasPromise', alias).catch(failed);
}
