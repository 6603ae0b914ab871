import { DynamicModules, ignoreFailure } from '../../app/hub';
import { addAlias, clearAlias, deleteAlias } from './push-alias';

/** Makes this phone receive this user's notifications, and no other user's. */
export async function bindPushAlias(id: number | undefined) {
  await (id === undefined ? clearAlias() : addAlias({ aliasName: String(id) }));
}

/** Signs the user out of the push service and the customer-service chat. */
export function signOutOfPhoneServices() {
  void deleteAlias();
  DynamicModules.loadModule('CustomerChat')
    .then((chat) => chat.logoutUdeskUserAndSwitchToGuest())
    // Harmless: the chat gets the current user every time it opens.
    .catch(ignoreFailure);
}
