import { DynamicModules } from '../../app/hub';
import { native } from '../../platform/native';

const push = native('PushEventManager');
const quietly = (step: Promise<unknown>) => step.catch(() => undefined);

/** Notifications for this user reach this phone from now on, and nobody else's do. */
export async function welcomeUser(id: number | undefined) {
  if (id === undefined) return;
  await quietly(push.call('deleteAllAliasPromise'));
  await quietly(push.call('addAliasPromise', { aliasName: String(id) }));
}

/** The push service and the customer-service chat forget who was here. */
export function dismissUser() {
  void quietly(push.call('deleteAllAliasPromise'));
  void quietly(
    DynamicModules.loadModule('CustomerChat').then((chat) => chat.logoutUdeskUserAndSwitchToGuest()),
  );
}
