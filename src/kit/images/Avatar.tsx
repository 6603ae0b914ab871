import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { settings } from '../../base/settings';
import { rem } from '../styles';
import { Image } from './Image';

interface AvatarProps {
  uri?: string | null;
  /** In the design's lengths. */
  size: number;
  style?: StyleProp<ImageStyle>;
}

/** A person's picture in a circle. One that is missing or doesn't load gives way to the default one. */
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
