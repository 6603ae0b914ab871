import { getStore, setStore } from '../../base/storage';
import { getAppVersionName } from '../../platform/app-info';
import { isWeb } from '../../platform/flags';

/** The mobile site asks for no consent; on phones the consent screen stores it. */
let agreed = isWeb;

/** Once the user has agreed, that holds for the rest of the process. */
export async function hasAgreed(): Promise<boolean> {
  agreed ||= (await getStore('agreePrivacy')) === true;
  return agreed;
}

/** Calls `report` only if the user has agreed. Earlier events are dropped, not queued. */
export function ifAgreed(report: () => unknown) {
  if (agreed) report();
  else void hasAgreed().then((yes) => yes && report());
}

/** The storage key that is set once this version's consent screen or guide has been completed. */
export const enteredKey = () => `isEnter${getAppVersionName()}`;

/** Records the user's consent, for this process and for later starts. */
export function agree() {
  agreed = true;
  return Promise.all([setStore('agreePrivacy', true), setStore(enteredKey(), true)]);
}
