import { getStore } from '../base/store';
import { isWeb } from '../platform/flags';
import type { NavigationAction } from './navigation/types';
import type { Dispatch } from './store/model';
import { versionArgs } from './update/versionArgs';

export interface StartupOptions {
  dispatch: Dispatch;
  navigate: (action: NavigationAction) => void;
  /** Registers the models that wait for consent. */
  privacyPassInit: () => void;
}

let done = false;

/** Everything that collects data or starts an outside service: once a process, after the user has agreed. */
export async function startupInit({ dispatch, privacyPassInit }: StartupOptions) {
  if (done || (!isWeb && !(await getStore('agreePrivacy')))) return;
  done = true;
  privacyPassInit();
  await dispatch({ type: 'common/getConfigApp', payload: { versionArgs: versionArgs() } }).catch(() => {});
}
