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

/** Reports something now, or never: what happens before the user has agreed isn't kept for later. */
export function ifAgreed(report: () => unknown) {
  if (agreed) report();
  else void hasAgreed().then((yes) => yes && report());
}

/** Kept once this version's first start has been taken through the consent screen or the guide. */
export const enteredKey = () => `isEnter${getAppVersionName()}`;

/** The user agrees: from this moment on, and for later starts. */
export function agree() {
  agreed = true;
  return Promise.all([setStore('agreePrivacy', true), setStore(enteredKey(), true)]);
}
