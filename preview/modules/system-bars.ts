/*
 * Simulates the status bar, Android toasts and full-screen calls by writing to the device's screen
 * state. Status bar calls copy the current `statusBar` first, so a new style keeps the hidden flag
 * and the other way round.
 */
import type { Simulate } from '../device';

let lastToast: ReturnType<typeof setTimeout> | undefined;

const systemBars: Simulate = (device) => ({
  modules: {
    StatusBarManager: {
      HEIGHT: device.platform === 'android' ? 24 : 44,
      setStyle: (style) =>
        device.show({ statusBar: { ...device.screen.statusBar, light: style === 'light-content' } }),
      setHidden: (hidden) => device.show({ statusBar: { ...device.screen.statusBar, hidden } }),
    },
    ToastAndroid: {
      show(text, seconds) {
        device.show({ toast: text });
        // Otherwise the timer of an earlier toast would remove this one too soon.
        clearTimeout(lastToast);
        lastToast = setTimeout(() => device.show({ toast: undefined }), seconds * 1000);
      },
    },
    RNScreen: {
      fullScreen: () => device.show({ statusBar: { ...device.screen.statusBar, hidden: true } }),
      resetFullScreen: () => device.show({ statusBar: { ...device.screen.statusBar, hidden: false } }),
    },
  },
});
export default systemBars;
