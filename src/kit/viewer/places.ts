/*
 * Connects React Native touch events to the shared gesture logic and applies its placements to
 * `Animated` values. The caller renders `row` and `pictures` and reports picture sizes through
 * `setSize`. Touches go in through `touch`; placements come back through the stage callbacks, as a
 * direct set while a finger drags or as a spring when gliding.
 */
import { Animated, Dimensions } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { createGestures, PAGE_GAP_PX } from './gestures';
import { fit } from './zoom';
import type { Size } from './zoom';

const newPlace = () => ({
  x: new Animated.Value(0),
  y: new Animated.Value(0),
  scale: new Animated.Value(1),
});

const move = (value: Animated.Value, toValue: number, gliding: boolean) => {
  // Setting the value also stops a spring that is still running on it, so a finger takes over at
  // once.
  if (!gliding) return value.setValue(toValue);
  Animated.spring(value, { toValue, useNativeDriver: false, overshootClamping: true, speed: 20 }).start();
};

/** Moves the viewer's pictures through `Animated` values, so that a gesture causes no re-render. */
export function createPlaces(count: number, first: number) {
  const screen = (): Size => Dimensions.get('window');
  const pictures = Array.from({ length: count }, newPlace);
  const sizes = new Map<number, Size>();
  // A plain copy of the row's position, kept current by the listener below, so that `rowPosition`
  // can answer at once, even during a spring. With 400 wide pictures and `first` 2 it starts at
  // -832.
  let rowPosition = -first * (screen().width + PAGE_GAP_PX);
  const row = new Animated.Value(rowPosition);
  row.addListener(({ value }) => {
    rowPosition = value;
  });
  let turned = (_index: number) => {};

  const gestures = createGestures(
    {
      screen,
      picture(page) {
        const size = sizes.get(page);
        // A picture without a reported size is treated as filling the screen.
        return size ? fit(size, screen()) : screen();
      },
      placePicture(page, { x, y, scale }, gliding) {
        const place = pictures[page];
        if (!place) return;
        move(place.x, x, gliding);
        move(place.y, y, gliding);
        move(place.scale, scale, gliding);
      },
      placeRow: (x, gliding) => move(row, x, gliding),
      rowPosition: () => rowPosition,
      onTurn: (index) => turned(index),
    },
    count,
    first,
  );

  return {
    row,
    pictures,
    turnBy: gestures.turnBy,
    /** Call after the window is resized. */
    place: gestures.place,
    setSize: (page: number, size: Size) => void sizes.set(page, size),
    onTurn(callback: (index: number) => void) {
      turned = callback;
    },
    touch({ nativeEvent }: GestureResponderEvent) {
      const { width, height } = screen();
      // Gestures compare each finger with the one at the same index when the touch began, so the
      // order must not change between events. Numeric order puts 9 before 10, which text order
      // would not.
      const fingers = [...nativeEvent.touches].sort((a, b) => Number(a.identifier) - Number(b.identifier));
      const points = fingers.map(({ pageX, pageY }) => ({ x: pageX - width / 2, y: pageY - height / 2 }));
      // An empty list means that the last finger was lifted, and makes the gestures settle or turn
      // the page.
      gestures.touch(points, nativeEvent.timestamp);
    },
  };
}
