/*
 * Drives the app's life from the panel: leaving for the home screen, returning, memory warnings
 * and restarts. Restarts go through the host, the rest through the device, and the back key
 * control exists on Android alone.
 */
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** Android only. */
    backKey: void;
    toBackground: void;
    toFront: void;
    memoryWarning: void;
    restart: void;
    /** Clears storage, files, permissions and the login, and restarts as a fresh install. */
    reset: void;
  }
}

const lifecycle: Simulate = (device) => {
  // Shared with invokeDefaultBackPressHandler, so a back press that the app declines ends on the
  // home screen, just like the panel's control.
  const toBackground = () => device.leaveApp('主屏幕');
  return {
    modules: {
      LaunchScreen: { hide: () => device.show({ launching: false }) },
      DeviceEventManager: { invokeDefaultBackPressHandler: toBackground },
    },
    controls: {
      ...(device.platform === 'android' && {
        backKey: {
          row: '应用',
          label: '返回键',
          // With something in front of the app, back returns to the app; otherwise the app
          // receives the press and decides itself.
          run: () => (device.screen.inFront ? device.backToApp() : device.send('hardwareBackPress')),
        },
      }),
      toBackground: { row: '应用', label: '切到后台', run: toBackground },
      toFront: { row: '应用', label: '回到前台', run: () => device.backToApp() },
      memoryWarning: { row: '应用', label: '内存警告', run: () => device.send('memoryWarning') },
      restart: { row: '重启', label: '重新启动', run: () => device.host.restart() },
      reset: { row: '重启', label: '清除全部数据', run: () => device.host.restart(true) },
    },
  };
};
export default lifecycle;
