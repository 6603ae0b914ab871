import { Keyboard as Web } from 'react-native-web';
import { DeviceEventEmitter, sendNativeEvent } from './modules';

/** A smaller change of the viewport is the address bar, not a keyboard. */
const MIN_KEYBOARD_HEIGHT_PX = 150;
let height = 0;

const event = () => ({
  duration: 0,
  easing: 'keyboard',
  endCoordinates: {
    screenX: 0,
    screenY: window.innerHeight - height,
    width: window.innerWidth,
    height,
  },
});

function measure(view: VisualViewport) {
  const covered = Math.round(window.innerHeight - view.height * view.scale);
  const next = covered >= MIN_KEYBOARD_HEIGHT_PX ? covered : 0;
  if (next === height) return;
  height = next;
  const names = next ? ['keyboardWillShow', 'keyboardDidShow'] : ['keyboardWillHide', 'keyboardDidHide'];
  for (const name of names) sendNativeEvent(name, event());
}

const view = typeof window === 'undefined' ? undefined : window.visualViewport;
view?.addEventListener('resize', () => measure(view));

/** Browsers have no keyboard events, so the keyboard is detected from the visual viewport's height. */
export const Keyboard = {
  isVisible: () => height > 0,
  metrics: () => (height ? event().endCoordinates : undefined),
  addListener: (name: string, listener: (event: never) => void) =>
    DeviceEventEmitter.addListener(name, listener),
  removeAllListeners: (name: string) => DeviceEventEmitter.removeAllListeners(name),
  dismiss: () => Web.dismiss(),
  scheduleLayoutAnimation: () => {},
};
