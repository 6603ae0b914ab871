/*
 * Accepts the app's analytics and monitoring calls and discards them through one shared empty
 * function. setErrorLog is present on iOS alone, so code that tests for it behaves differently by
 * platform.
 */
import type { Simulate } from '../device';

const noted = () => {};

const reports: Simulate = (device) => ({
  reports: true,
  modules: {
    SensorsAnalytics: { init: noted, track: noted },
    RNUMengManager: { onEvent: noted, onPageStart: noted, onPageEnd: noted },
    RNMonitor: {
      REAL_TIME: 0,
      REAL_TIME_WIFI: 1,
      init: noted,
      pageLoadTime: noted,
      sendRequest: noted,
      onPageStart: noted,
      onPageEnd: noted,
      event: noted,
      onCusEvent: noted,
      onError: noted,
      onSignIn: noted,
      ...(device.platform === 'ios' && { setErrorLog: noted }),
    },
  },
});
export default reports;
