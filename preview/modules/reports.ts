import type { Simulate } from '../device';

const noted = () => {};

const reports: Simulate = () => ({
  reports: true,
  modules: {
    SensorsAnalytics: { init: noted, track: noted },
    RNUMengManager: { onEvent: noted, onPageStart: noted, onPageEnd: noted },
    RNMonitor: {
      init: noted,
      pageLoadTime: noted,
      sendRequest: noted,
      onPageStart: noted,
      onPageEnd: noted,
      event: noted,
      onError: noted,
      onSignIn: noted,
      setErrorLog: noted,
      onCusEvent: noted,
    },
  },
});
export default reports;
