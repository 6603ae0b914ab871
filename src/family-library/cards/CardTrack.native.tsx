/*
 * Turns a horizontal drag into a choice of card and glides the row to it. Moves write straight to
 * the animated value and to `place`; the release picks the card and reports it. The layout effect
 * then glides from `place` to the offset of the current card.
 */
import { useLayoutEffect, useReducer, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { DRAG_SLOP_PX, GLIDE_MS, dampened, glideStart, swipeTarget, type CardTrackProps } from './swipe';

/** Moves the cards with the finger, without re-rendering during a drag. */
export function CardTrack({ row, onChange, children }: CardTrackProps) {
  const { index, step } = row;
  const [x] = useState(() => new Animated.Value(-index * step));
  const place = useRef(-index * step);
  const start = useRef({ pageX: 0, pageY: 0, timestamp: 0 });
  // Counts finished drags, so the effect also runs when the index stays the same and the row has
  // to snap back.
  const [drags, endDrag] = useReducer((count: number) => count + 1, 0);

  useLayoutEffect(() => {
    // Only nearby cards are drawn, so a long jump starts two cards away: from card 0 to card 40
    // with a step of 300, at -11400 and not at 0.
    x.setValue(glideStart({ index, step }, place.current));
    place.current = -index * step;
    const easing = Easing.out(Easing.quad);
    Animated.timing(x, { toValue: place.current, duration: GLIDE_MS, easing, useNativeDriver: true }).start();
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- a drag can end on the card where it began
  }, [x, index, step, drags]);

  const dxOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - start.current.pageX;
  return (
    <View
      style={styles.frame}
      onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY, timestamp } }) => {
        // Only notes where the touch began. Returning false leaves a tap to the card, until a move
        // goes more than 8 px sideways and further than it goes vertically.
        start.current = { pageX, pageY, timestamp };
        return false;
      }}
      onMoveShouldSetResponderCapture={(event) =>
        Math.abs(dxOf(event)) >
        Math.max(DRAG_SLOP_PX, Math.abs(event.nativeEvent.pageY - start.current.pageY))
      }
      onResponderTerminationRequest={() => false}
      onResponderMove={(event) => {
        // Past an end the row lags behind the finger: with a step of 300, a drag of 150 moves it
        // by 100.
        place.current = -index * step + dampened(row, dxOf(event));
        x.setValue(place.current);
      }}
      onResponderRelease={(event) => {
        endDrag();
        onChange(swipeTarget(row, dxOf(event), event.nativeEvent.timestamp - start.current.timestamp));
      }}
      onResponderTerminate={endDrag}
    >
      {/* Wide enough for all its cards: Android delivers no touches to children outside their parent. */}
      <Animated.View style={[styles.cards, { width: (row.last + 2) * step, transform: [{ translateX: x }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' }, cards: { flex: 1 } });
