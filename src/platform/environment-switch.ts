import type { EnvironmentEntry } from './contracts';
import { isAndroid, isIOS } from './flags';
import { native } from './native';

const environmentSwitch = native('ESManager');

/** The environment the native switch holds at start. */
export const CurrentEnv = environmentSwitch.constant('CURRENT_ENV');

/** Fills the shell's environment switch and follows it. The mobile site has none. */
export function EnvRegister(environments: EnvironmentEntry[], chosen: (entry: EnvironmentEntry) => void) {
  if (!isIOS && !isAndroid) return;
  environmentSwitch.on('envswitch', chosen);
  void environmentSwitch.call('config', environments);
}
