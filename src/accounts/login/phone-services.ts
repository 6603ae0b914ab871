import { DynamicModules } from '../../app/hub';
import { addAlias, clearAlias, deleteAlias } from './push-alias';

/** Notifications for this user reach this phone from now on, and nobody else's do. */
export async function bindPushAlias(id: number | undefined) {
  await (id === undefined ? clearAlias() : addAlias({ aliasName: String(id) }));
}

/** The push service and the customer-service chat forget who was here. */
export function dismissUser() {
  void deleteAlias();
  DynamicModules.loadModule('CustomerChat')
    .then((chat) => chat.logoutUdeskUserAndSwitchToGuest())
    .catch(() => {});
}
