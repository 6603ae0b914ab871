/*
 * Resolves the addresses of a video and its poster and hands both to a native view laid over the
 * whole parent.
 */
import { StyleSheet } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { withHost } from '../../base/pictures';
import type { PlainVideoViewProps } from '../../platform/contracts';
import { nativeView } from '../../platform/native-view';
import { windowPicture } from '../images/picture';

const PlainVideoView = nativeView('PlainVideoView');

/** A video that fills its parent and autoplays, with the system's own controls. */
export function BaseVideo({ uri, poster }: PlainVideoViewProps) {
  // Either result may be empty. The `&&` below then passes it on as it is, so the helpers run only
  // on a real address.
  const [film, picture] = [mediaAddress(uri), mediaAddress(poster)];
  return (
    <PlainVideoView
      uri={film && withHost(film)}
      poster={picture && windowPicture(picture)}
      style={StyleSheet.absoluteFill}
    />
  );
}
