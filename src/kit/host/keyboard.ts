import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { insets } from '../../platform/insets';

/** Android has only the later events, and its height leaves out the system's bar, which the keyboard covers too. */
const { shown, hidden, below } =
  Platform.OS === 'ios'
    ? ({ shown: 'keyboardWillShow', hidden: 'keyboardWillHide', below: 0 } as const)
    : ({ shown: 'keyboardDidShow', hidden: 'keyboardDidHide', below: insets.bottom } as const);

const heightOf = (keyboard: { height: number } | undefined) => (keyboard ? keyboard.height + below : 0);

/** The height that the keyboard covers. The window reaches under it and isn't resized. */
export function useKeyboardHeight() {
  // A dialog can open while the keyboard is already up, which sends no further event.
  const [height, setHeight] = useState(() => heightOf(Keyboard.metrics()));
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(shown, (event) => setHeight(heightOf(event.endCoordinates))),
      Keyboard.addListener(hidden, () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height;
}
