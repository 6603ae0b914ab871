/*
 * Gives the fields inside a callback, through context, that passes the focused field and the
 * height of the last touch to `KeyboardRoom`, which can then move the view with `scrollBy`. The
 * offset and the touch live in refs that the scroll view's events fill, so a change renders
 * nothing.
 */
import { useCallback, useRef } from 'react';
import type { ScrollViewProps, ScrollView as NativeScrollView, TextInput, View } from 'react-native';
import { ScrollView } from '../basics/ScrollView';
import { FocusedFieldContext } from '../forms/FormScroll';
import { KeyboardRoom } from './KeyboardRoom';
import type { KeyboardRoomHandle } from './KeyboardRoom';

/** Scrolls a sheet that has fields. The keyboard makes the sheet lower; the field that has the focus stays in sight. */
export function SheetScroll({ children, ...props }: ScrollViewProps) {
  const scroller = useRef<NativeScrollView>(null);
  const keyboardRoom = useRef<KeyboardRoomHandle>(null);
  const offset = useRef(0);
  const frameOf = useCallback(() => scroller.current?.getNativeScrollRef() as View | null | undefined, []);
  // `scrollTo` takes an absolute position, so the distance is added to the last reported offset:
  // at 200, a distance of 50 scrolls to 250.
  const scrollBy = useCallback(
    (distance: number) => scroller.current?.scrollTo({ y: offset.current + distance }),
    [],
  );
  const touchedAt = useRef<number>(undefined);
  const showField = useCallback(
    (field: TextInput) => keyboardRoom.current?.show(field, touchedAt.current),
    [],
  );
  return (
    <ScrollView
      {...props}
      ref={scroller}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={32}
      onTouchStart={({ nativeEvent }) => {
        touchedAt.current = nativeEvent.pageY;
      }}
      onScrollBeginDrag={() => {
        // The touch became a drag, so a field that gets the focus later mustn't be matched with
        // it.
        touchedAt.current = undefined;
      }}
      onContentSizeChange={() => keyboardRoom.current?.resized()}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
    >
      <FocusedFieldContext value={showField}>{children}</FocusedFieldContext>
      <KeyboardRoom ref={keyboardRoom} frameOf={frameOf} scrollBy={scrollBy} />
    </ScrollView>
  );
}
