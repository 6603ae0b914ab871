import { useCallback, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import { View } from 'react-native';
import type { TextInput } from 'react-native';
import { useKeyboardHeight } from '../host/keyboard';
import { getWindowHeight } from '../styles';

interface Measurable {
  measureInWindow: View['measureInWindow'];
}

export interface KeyboardRoomHandle {
  /** Scrolls to the field that has got the focus, and again when the keyboard has come. */
  show(field: TextInput): void;
}

interface KeyboardRoomProps {
  frameOf(): Measurable | null | undefined;
  scrollBy(distance: number): void;
  ref: Ref<KeyboardRoomHandle>;
}

const FIELD_MARGIN_PX = 12;
/** The time that the room below the rows needs to appear. */
const SETTLE_DELAY_MS = 60;

/** The last thing in a list: as high as what the keyboard covers of it while one of its fields has the focus. */
export function KeyboardRoom({ frameOf, scrollBy, ref }: KeyboardRoomProps) {
  const keyboard = useKeyboardHeight();
  const field = useRef<TextInput>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [height, setHeight] = useState(0);

  const showField = useEffectEvent(() => {
    const input = keyboard && field.current?.isFocused() ? field.current : undefined;
    if (!input) return setHeight(0);
    return frameOf()?.measureInWindow((_left, top, _frameWidth, frameHeight) => {
      const covered = Math.max(0, top + frameHeight - (getWindowHeight() - keyboard));
      setHeight(covered);
      clearTimeout(timer.current);
      timer.current = setTimeout(
        () =>
          input.measureInWindow((_x, fieldTop, _width, fieldHeight) => {
            const hidden = fieldTop + fieldHeight + FIELD_MARGIN_PX - (top + frameHeight - covered);
            // A field that is higher than the room keeps its first line.
            const distance = Math.min(hidden, fieldTop - top);
            if (distance > 0) scrollBy(distance);
          }),
        SETTLE_DELAY_MS,
      );
    });
  });
  const [focuses, countFocus] = useState(0);
  useEffect(() => showField(), [keyboard, focuses]);
  useEffect(() => () => clearTimeout(timer.current), []);
  const show = useCallback((input: TextInput) => {
    field.current = input;
    countFocus((count) => count + 1);
  }, []);
  useImperativeHandle(ref, () => ({ show }), [show]);
  return <View style={{ height }} />;
}
