import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { settings } from '../../base/settings';
import { rem } from '../styles';
import { Image } from './Image';

interface AvatarProps {
  uri?: string | null;
  /** In design units. */
  size: number;
  style?: StyleProp<ImageStyle>;
}

/** A user's picture in a circle. Falls back to the default picture if it is missing or fails to load. */
export function Avatar({ uri, size, style }: AvatarProps) {
  const [broken, setBroken] = useState<string>();
  const own = uri === broken ? undefined : mediaAddress(uri);
  return (
    <Image
      source={{ uri: own ?? settings.hostPicture }}
      resizeMode="cover"
      onError={() => own && setBroken(own)}
      style={[{ width: rem(size), height: rem(size), borderRadius: rem(size / 2) }, style]}
    />
  );
}
