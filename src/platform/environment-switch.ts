import type { EnvironmentEntry } from './contracts';
import { isAndroid, isIOS } from './flags';
import { native } from './native';

const environmentSwitch = native('ESManager');

/** The environment selected in the native switch at start. */
export const CurrentEnv = environmentSwitch.constant('CURRENT_ENV');

/**
 * Registers the environments with the shell's switch, and calls `chosen` on a change. Does nothing on the
 * mobile site.
 */
export function EnvRegister(environments: EnvironmentEntry[], chosen: (entry: EnvironmentEntry) => void) {
  if (!isIOS && !isAndroid) return;
  environmentSwitch.on('envswitch', chosen);
  void environmentSwitch.call('config', environments);
}
