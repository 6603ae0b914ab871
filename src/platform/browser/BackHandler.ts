import { DeviceEventEmitter } from './modules';
import { system } from './system';

type Listener = () => boolean | null | undefined;
const listeners: Listener[] = [];

const exitApp = () => system('DeviceEventManager')?.invokeDefaultBackPressHandler();

/** Runs the back listeners, newest first. Returns true if one handled it, for example by closing a sheet. */
export const pressBack = () => [...listeners].reverse().some((listener) => listener());

DeviceEventEmitter.addListener('hardwareBackPress', () => {
  if (!pressBack()) exitApp();
});

/** Android's back key and the browser's Back, newest listener first. */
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
