import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { Image, Pressable, type Link } from '../../kit';
import { useFirstView } from '../page/contract';

/** A picture as the page designer saves it. */
export interface PictureRecord {
  src?: string;
  link?: string;
  /** The picture's alternative text. */
  title?: string;
  /** The aspect ratio, width / height. */
  _rate?: number | string;
}

interface DesignPictureProps {
  picture: PictureRecord;
  width: number;
  height: number;
  style?: StyleProp<ImageStyle>;
  link?: Link;
  onPress?(): void;
}

/** A picture that fills its box; the image service crops it to that shape. */
export function DesignPicture({ picture, width, height, style, link, onPress }: DesignPictureProps) {
  const first = useFirstView();
  const name = picture.title || '';
  const drawing: ReactNode = (
    <Image
      source={{ uri: picture.src }}
      width={width}
      height={height}
      resizeMode="cover"
      extraOptions={cut}
      first={first}
      name={link || onPress ? undefined : name}
      style={[style, { width, height }]}
    />
  );
  if (!link && !onPress) return drawing;
  return (
    <Pressable role={link ? 'link' : 'button'} name={name || '查看详情'} tight link={link} onPress={onPress}>
      {drawing}
    </Pressable>
  );
}
const cut = { resizeM: 'fill' };
