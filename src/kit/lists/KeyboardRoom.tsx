import { useCallback, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import { View } from 'react-native';
import type { TextInput } from 'react-native';
import { undoPagePan } from '../forms/page-pan';
import { useKeyboardHeight } from '../host/keyboard';
import { getWindowHeight } from '../styles';

interface Measurable {
  measureInWindow: View['measureInWindow'];
}

export interface KeyboardRoomHandle {
  /**
   * Scrolls to the field that has got the focus, and again when the keyboard has come. `touchedAt` is the place in the
   * window that was tapped.
   */
  show(field: TextInput, touchedAt?: number): void;
  /** Call when the content has another height: what is written at the end of a field stays in sight. */
  resized(): void;
}

interface KeyboardRoomProps {
  frameOf(): Measurable | null | undefined;
  scrollBy(distance: number): void;
  /** A form ends above the keyboard, and also shows what follows the field if that fits: the next fields, and the button. */
  isForm?: boolean;
  ref: Ref<KeyboardRoomHandle>;
}

const FIELD_MARGIN_PX = 12;
const LINE_HEIGHT_PX = 24;
/** The time that the room below the rows needs to appear. */
const SETTLE_DELAY_MS = 60;

/**
 * The last thing in a list or a form. It keeps the field that has the focus above the keyboard, and is as high as what that
 * covers of the list.
 */
export function KeyboardRoom({ frameOf, scrollBy, isForm, ref }: KeyboardRoomProps) {
  const keyboard = useKeyboardHeight();
  const end = useRef<View>(null);
  const field = useRef<TextInput>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [height, setHeight] = useState(0);

  const touched = useRef<number>(undefined);
  /** The height of the field when it was last seen. */
  const lastHeight = useRef<number>(undefined);

  /** Calls back with the height of what the keyboard covers, and with the top and the bottom of the rest. */
  const measureRoom = (next: (covered: number, top: number, bottom: number) => void) =>
    frameOf()?.measureInWindow((_left, top, _width, frameHeight) => {
      const covered = isForm ? 0 : Math.max(0, top + frameHeight - (getWindowHeight() - keyboard));
      next(covered, top, top + frameHeight - covered);
    });

  const showRest = (fieldTop: number, isHidden: boolean, top: number, bottom: number) =>
    end.current?.measureInWindow((_left, contentEnd) => {
      if (contentEnd - fieldTop <= bottom - top) scrollBy(contentEnd - bottom);
      else if (isHidden || fieldTop < top) scrollBy(fieldTop - top);
    });
  const showField = useEffectEvent(() => {
    // A form also shows a field without a keyboard, but doesn't move when that goes.
    const isDue = keyboard || (isForm && lastHeight.current === undefined);
    const input = isDue && field.current?.isFocused() ? field.current : undefined;
    if (!input) return setHeight(0);
    undoPagePan();
    return measureRoom((covered, top, bottom) => {
      setHeight(covered);
      clearTimeout(timer.current);
      timer.current = setTimeout(
        () =>
          input.measureInWindow((_x, fieldTop, _width, fieldHeight) => {
            lastHeight.current = fieldHeight;
            const hidden = fieldTop + fieldHeight + FIELD_MARGIN_PX - bottom;
            // A field that is higher than the room keeps its first line, or else the one that was tapped.
            const hiddenLine = (touched.current ?? 0) + LINE_HEIGHT_PX + FIELD_MARGIN_PX - bottom;
            touched.current = undefined;
            const distance = Math.min(hidden, Math.max(fieldTop - top, hiddenLine));
            if (isForm) showRest(fieldTop - FIELD_MARGIN_PX, hidden > 0, top, bottom);
            else if (distance > 0) scrollBy(distance);
          }),
        SETTLE_DELAY_MS,
      );
    });
  });
  const followEnd = useEffectEvent(() => {
    const input = keyboard && field.current?.isFocused() ? field.current : undefined;
    if (!input || lastHeight.current === undefined) return;
    measureRoom((_covered, _top, bottom) =>
      input.measureInWindow((_x, fieldTop, _width, fieldHeight) => {
        const grown = fieldHeight - (lastHeight.current ?? fieldHeight);
        lastHeight.current = fieldHeight;
        const hidden = fieldTop + fieldHeight + FIELD_MARGIN_PX - bottom;
        // Whoever writes fast makes another line while the page still scrolls to the last one.
        if (grown > 0 && hidden > 0 && hidden - grown < 3 * LINE_HEIGHT_PX) scrollBy(hidden);
      }),
    );
  });
  const [focuses, countFocus] = useState(0);
  useEffect(() => showField(), [keyboard, focuses]);
  const [sizes, countSize] = useState(0);
  useEffect(() => followEnd(), [sizes]);
  useEffect(() => () => clearTimeout(timer.current), []);
  const show = useCallback((input: TextInput, touchedAt?: number) => {
    field.current = input;
    touched.current = touchedAt;
    lastHeight.current = undefined;
    countFocus((count) => count + 1);
  }, []);
  const resized = useCallback(() => countSize((count) => count + 1), []);
  useImperativeHandle(ref, () => ({ show, resized }), [show, resized]);
  return <View ref={end} style={{ height }} />;
}
