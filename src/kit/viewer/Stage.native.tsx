/*
 * Lays the pictures out in a row and lets one outer view take the touches, which go to the object
 * made by `createPlaces`. That object holds the animated values with which the row and each
 * picture are drawn. A turn is reported through `onTurn`, and the parent's new `index` then
 * decides which pages are mounted and what the label says.
 */
import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, View, useWindowDimensions } from 'react-native';
import { pictureKey } from '../images/picture-key';
import { createStyles } from '../styles';
import { PAGE_GAP_PX } from './gestures';
import { createPlaces } from './places';
import { Progress } from './Progress';
import type { PictureState } from './Progress';
import { pictureName } from './stage-props';
import type { StageProps } from './stage-props';
import type { Size } from './zoom';

/**
 * 'increment' turns to the next picture and 'decrement' to the previous one. They serve assistive
 * technology, which can't swipe the row itself.
 */
const actions = [{ name: 'increment' }, { name: 'decrement' }] as const;

export function Stage({ urls, first, index, onTurn }: StageProps) {
  const { width, height } = useWindowDimensions();
  // Created once per mount, so the animated values survive renders. Later changes to `urls.length`
  // or `first` don't reach it: the parent has to mount a new stage for those.
  const [places] = useState(() => createPlaces(urls.length, first));
  // Without a dependency list this runs after every render, so `places` has the current `onTurn`.
  useEffect(() => places.onTurn(onTurn));
  // The view claims each touch at its start and refuses to give it up, so another view's request
  // can't cut a gesture short.
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={pictureName(index, urls.length)}
      accessibilityActions={actions}
      onAccessibilityAction={({ nativeEvent }) =>
        places.turnBy(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      style={StyleSheet.absoluteFill}
      onLayout={places.place}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderStart={places.touch}
      onResponderMove={places.touch}
      onResponderEnd={places.touch}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX: places.row }] }]}>
        {urls.map((uri, page) => {
          // Only the current page and its neighbours are mounted: at index 4, pages 3, 4 and 5.
          const place = places.pictures[page];
          if (!place || Math.abs(page - index) > 1) return null;
          const transform = [{ translateX: place.x }, { translateY: place.y }, { scale: place.scale }];
          const left = page * (width + PAGE_GAP_PX);
          return (
            <Animated.View
              key={pictureKey(urls, page)}
              style={[styles.page, { left, width, height, transform }]}
            >
              <Picture uri={uri} onSize={(size) => places.setSize(page, size)} />
            </Animated.View>
          );
        })}
      </Animated.View>
    </View>
  );
}

/**
 * The image is mounted from the start, even under 'coming', because its own load event is what
 * ends that state.
 */
function Picture({ uri, onSize }: { uri: string; onSize: (size: Size) => void }) {
  const [state, setState] = useState<PictureState>('coming');
  return (
    <>
      <Progress state={state} />
      <Image
        source={{ uri }}
        resizeMode="contain"
        onLoad={({ nativeEvent }) => {
          onSize(nativeEvent.source);
          setState('shown');
        }}
        onError={() => setState('failed')}
        style={styles.picture}
      />
    </>
  );
}

const styles = createStyles({
  page: { position: 'absolute', top: 0 },
  picture: { flex: 1 },
});
