/*
 * Simulates the native environment switch. The app supplies its list through config, which at once
 * selects the kept id; the panel's control uses the same choose function, so both ways store the
 * id and send the full entry to the app.
 */
import type { EnvironmentEntry } from '../../src/platform/contracts';
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** An id of the environment list, such as `test`. */
    environment: string;
  }
}

const environmentSwitch: Simulate = (device) => {
  const current = device.keep('environment', 'local');
  let offered: EnvironmentEntry[] = [];
  const choose = (id: string) => {
    // Looks only in the list from the latest config call, so an id chosen before that, or one the
    // list lacks, throws and leaves the kept id unchanged.
    const entry = offered.find((one) => one.id === id);
    if (!entry) throw new Error(`no environment ${id}`);
    current.set(id);
    device.send('envswitch', entry);
  };
  return {
    modules: {
      ESManager: {
        get CURRENT_ENV() {
          return current.get();
        },
        config(environments) {
          offered = environments;
          choose(current.get());
        },
      },
    },
    controls: {
      environment: {
        row: '环境',
        run: choose,
        choices: () => offered.map(({ id, name }) => [id, name.replace('环境', '')]),
        chosen: current.get,
      },
    },
  };
};
export default environmentSwitch;
