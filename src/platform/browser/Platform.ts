import { Platform as Web } from 'react-native-web';

const version = { web: Web.Version, android: 35, ios: '18.0' }[__PLATFORM__];

/** A preview reports the platform that it simulates, although it runs in a browser. */
export const Platform = {
  ...Web,
  OS: __PLATFORM__,
  Version: version,
  isPad: false,
  select: (choices: Record<string, unknown>) => {
    if (__PLATFORM__ in choices) return choices[__PLATFORM__];
    return __PLATFORM__ !== 'web' && 'native' in choices ? choices['native'] : choices['default'];
  },
};
