import { StyleSheet } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import type { PlainVideoViewProps } from '../../platform/contracts';
import { nativeView } from '../../platform/native-view';

const PlainVideoView = nativeView('PlainVideoView');

/** A video that fills its parent and autoplays, with the system's own controls. */
export const BaseVideo = ({ uri, poster }: PlainVideoViewProps) => (
  <PlainVideoView uri={mediaAddress(uri)} poster={mediaAddress(poster)} style={StyleSheet.absoluteFill} />
);
