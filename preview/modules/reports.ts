import type { Simulate } from '../device';

const noted = () => {};

const reports: Simulate = () => ({
  reports: true,
  modules: {
    SensorsAnalytics: { init: noted, track: noted },
    RNUMengManager: { onEvent: noted, onPageStart: noted, onPageEnd: noted },
    RNMonitor: { REAL_TIME: 0, init: noted, pageLoadTime: noted, sendRequest: noted },
  },
});
export default reports;
