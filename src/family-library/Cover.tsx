import type { ImageStyle, StyleProp } from 'react-native';
import { Image, rem } from '../kit';
import DEFAULT_COVER_IMAGE from './images/fm-default-cover.png';

/** The cover's size on a book's page and in its form. */
export const COVER_SIZE = 172;

interface CoverProps {
  uri?: string | null;
  /** The side of the square that the cover fits into, in design units. */
  size: number;
  style?: StyleProp<ImageStyle>;
}

export const Cover = ({ uri, size, style }: CoverProps) => (
  <Image source={uri ? { uri } : DEFAULT_COVER_IMAGE} width={rem(size)} height={rem(size)} style={style} />
);
