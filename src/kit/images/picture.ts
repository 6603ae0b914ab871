import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type {
  DimensionValue,
  ImageResizeMode,
  ImageSourcePropType,
  ImageStyle,
  StyleProp,
} from 'react-native';
import { noCdn } from '../../base/constants';
import { formatCdn } from '../../base/pictures';
import { calcRectSize, getWindowWidth } from '../styles';

export interface ImageProps {
  source?: { uri?: string | null } | ImageSourcePropType;
  width?: number;
  height?: number;
  /** One cell of a grid across the window: margin, columns, height per width. Wins over every other size. */
  calc?: readonly [margin: number, columns?: number, ratio?: number];
  /** The height follows the width, as in the picture itself. */
  dynamic?: boolean;
  resizeMode?: ImageResizeMode;
  extraOptions?: { resizeM?: string };
  /** Shown while the picture is on its way. */
  defaultSource?: ImageSourcePropType;
  /** The alternative text; without it the picture is decorative. */
  name?: string;
  /** For what is seen at once on opening the page: loaded before all others. */
  first?: boolean;
  style?: StyleProp<ImageStyle>;
  onLoad?(): void;
  onError?(): void;
  testID?: string;
}

const DEFAULT_SIZE = 100;

/** Twice the size on screen is sharp on every phone. */
const twice = (length: number) => 2 * Math.floor(length);

/** The address of the copy for a picture drawn in this size. Without a height it keeps its proportion. */
export const getCdnPath = (
  address: string,
  width: number,
  height?: number,
  options?: ImageProps['extraOptions'],
) => formatCdn(address, twice(width), height && twice(height), undefined, options);

const points = (length: DimensionValue | undefined, otherwise: number) => {
  if (typeof length === 'number') return length;
  const share = typeof length === 'string' && length.endsWith('%') ? Number.parseFloat(length) : Number.NaN;
  return Number.isNaN(share) ? otherwise : (getWindowWidth() * share) / 100;
};

/** How large the picture is drawn, and the copy to ask the image service for. */
export function pictureLayout({ width, height, calc, dynamic, style }: ImageProps) {
  const own = StyleSheet.flatten(style) ?? {};
  const cell = calc && calcRectSize(calc[0], calc[1] ?? 1, calc[2] ?? 1);
  const size = cell ?? {
    width: own.width ?? width ?? DEFAULT_SIZE,
    height: own.height ?? height ?? DEFAULT_SIZE,
  };
  // A height in percent hangs on a parent nobody knows yet.
  const copy = {
    width: twice(Math.max(points(size.width as DimensionValue, 0), cell ? 0 : (width ?? DEFAULT_SIZE))),
    height:
      dynamic || typeof size.height !== 'number'
        ? undefined
        : twice(Math.max(size.height, cell ? 0 : (height ?? DEFAULT_SIZE))),
  };
  return { size: size as { width: DimensionValue; height: DimensionValue }, copy };
}

/** A local picture, such as one just picked: the image service can't resize it. */
const ownPicture = /^(?:data|blob|file|content|ph|assets-library):/;

/** `undefined` stands for a picture that doesn't exist. */
export function usePicture(props: ImageProps) {
  const { source, extraOptions } = props;
  const { size, copy } = pictureLayout(props);
  const remote = typeof source === 'object' && source !== null && 'uri' in source;
  const uri = remote ? source.uri : undefined;
  const { width, height } = copy;
  const resizeM = extraOptions?.resizeM;
  // Kept while the picture stays the same: the service's address changes with the network's speed.
  const address = useMemo(() => {
    if (!uri) return undefined;
    return noCdn || ownPicture.test(uri) ? uri : formatCdn(uri, width, height, undefined, { resizeM });
  }, [uri, width, height, resizeM]);
  const local = remote || !source ? undefined : (source as ImageSourcePropType);
  return { size, address, local };
}
