/*
 * Answers Android permission calls from the simulated permissions, whose names lack the system
 * prefix: `android.permission.CAMERA` is looked up as `CAMERA`.
 */
import type { Simulate } from '../device';
import { isGranted, requestPermission } from '../permission';

const short = (name: string) => name.replace('android.permission.', '');

const permissions: Simulate = (device) => ({
  modules: {
    PermissionsAndroid: {
      checkPermission: async (name) => isGranted(device, short(name)),
      requestPermission: (name) => requestPermission(device, short(name)),
    },
  },
});
export default permissions;
