import { StyleSheet } from 'react-native';
import type { PlainVideoViewProps } from '../../platform/contracts';
import { nativeView } from '../../platform/native-view';

const PlainVideoView = nativeView('PlainVideoView');

/** A video that fills its parent and plays at once, with the system's own controls. */
export const BaseVideo = (props: PlainVideoViewProps) => (
  <PlainVideoView {...props} style={StyleSheet.absoluteFill} />
);
