import { DeviceEventEmitter } from './modules';
import { system } from './system';

type Listener = () => boolean | null | undefined;
const listeners: Listener[] = [];

const exitApp = () => system('DeviceEventManager')?.invokeDefaultBackPressHandler();

DeviceEventEmitter.addListener('hardwareBackPress', () => {
  if (!listeners.toReversed().some((listener) => listener())) exitApp();
});

/** Android's back key, newest listener first. Browsers have none: their back is the history's. */
export const BackHandler = {
  exitApp,
  addEventListener(_event: 'hardwareBackPress', listener: Listener) {
    listeners.push(listener);
    return {
      remove() {
        const index = listeners.indexOf(listener);
        if (index >= 0) listeners.splice(index, 1);
      },
    };
  },
};
