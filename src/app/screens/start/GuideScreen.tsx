import { useEffect } from 'react';
import { StyleSheet, View, useWindowDimensions } from 'react-native';
import { Carousel, Pressable, androidStatusBarHeight, useWindowWidth } from '../../../kit';
import { backToIndex } from '../../navigation/commands';
import { useNavigation } from '../../navigation/hooks';
import { Drawing } from './Drawing';
import { guidePictures } from './pictures/guide';

/** Three pictures on the first start; a tap on the last one opens the shop. */
export default function GuideScreen() {
  const { dispatch, preload } = useNavigation();
  const size = { width: useWindowWidth(), height: useWindowDimensions().height + androidStatusBarHeight };
  useEffect(() => preload('Index'), [preload]);
  return (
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
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
