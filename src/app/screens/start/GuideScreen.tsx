/*
 * Shows the pictures as slides that have the size of the measured container. The height starts as
 * the window's and is replaced on layout, where a height of zero keeps the last value. The last
 * slide is a button named after its action, so its drawing gets no name of its own.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View, useWindowDimensions } from 'react-native';
import { Carousel, Pressable, useWindowWidth } from '../../../kit';
import { backToIndex } from '../../navigation/commands';
import { useNavigation } from '../../navigation/hooks';
import { Drawing } from './Drawing';
import { guidePictures } from './pictures/guide';

/** Three pictures on the first start; a tap on the last one opens the shop. */
export default function GuideScreen() {
  const { dispatch, preload } = useNavigation();
  // Measured, because older Android systems leave their bars out of the window's height.
  const [height, setHeight] = useState(useWindowDimensions().height);
  // All slides share this object, so a new measurement resizes them together.
  const size = { width: useWindowWidth(), height };
  useEffect(() => preload('Index'), [preload]);
  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent: { layout } }) => setHeight((last) => layout.height || last)}
    >
      <Carousel dots={false} style={styles.fill}>
        {guidePictures.map((picture, index) =>
          index < guidePictures.length - 1 ? (
            <View key={picture.name} style={size}>
              <Drawing {...picture} />
            </View>
          ) : (
            <Pressable
              key={picture.name}
              role="button"
              name="进入商城"
              feedback="none"
              onPress={() => backToIndex(dispatch)}
              style={size}
            >
              <Drawing svg={picture.svg} />
            </Pressable>
          ),
        )}
      </Carousel>
    </View>
  );
}

/**
 * Without `flex: 1` the container would not fill the screen, and `onLayout` would report the wrong
 * height for the slides.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
