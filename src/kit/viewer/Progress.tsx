/*
 * Covers a picture's place with a centred spinner while it loads or an error text once it has
 * failed, and draws nothing when it is shown.
 */
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { createStyles } from '../styles';
import { theme } from '../theme';

/**
 * The picture's owner keeps this state: it starts as 'coming', and the load or error event moves
 * it on.
 */
export type PictureState = 'coming' | 'shown' | 'failed';

/** Shown while a picture is loading or has failed. */
export const Progress = ({ state }: { state: PictureState }) =>
  state === 'shown' ? null : (
    <View style={styles.middle}>
      {state === 'coming' ? (
        <ActivityIndicator color={theme.white} />
      ) : (
        <Text style={styles.text}>图片加载失败</Text>
      )}
    </View>
  );

const styles = createStyles({
  middle: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  text: { color: theme.white },
});
