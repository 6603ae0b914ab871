import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type {
  DimensionValue,
  ImageResizeMode,
  ImageSourcePropType,
  ImageStyle,
  StyleProp,
} from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { noCdn } from '../../base/constants';
import { formatCdn, type CopyOptions } from '../../base/pictures';
import { isWeb } from '../../platform/flags';
import { watchNetwork } from '../../platform/network';
import { calcRectSize, getWindowWidth } from '../styles';

export interface ImageProps {
  source?: { uri?: string | null } | ImageSourcePropType;
  width?: number;
  height?: number;
  /** Sizes the image as one cell of a full-width grid; `ratio` is height / width. Overrides all other sizes. */
  calc?: readonly [margin: number, columns?: number, ratio?: number];
  /** The height follows from the width and the image's own aspect ratio. */
  dynamic?: boolean;
  resizeMode?: ImageResizeMode;
  extraOptions?: { resizeM?: string };
  /** Shown while the image loads. */
  defaultSource?: ImageSourcePropType;
  /** The alternative text; without it the picture is decorative. */
  name?: string;
  /** For an image above the fold: loads at once, with high priority. */
  first?: boolean;
  style?: StyleProp<ImageStyle>;
  onLoad?(): void;
  onError?(): void;
  testID?: string;
}

const DEFAULT_SIZE = 100;

/** Images are requested at twice their display size, which is sharp enough on every phone. */
const twice = (length: number) => 2 * Math.floor(length);

/** The URL to load for a copy of this size in image pixels. With `noCdn` it is the original. */
const copyUrl = (address: string, width: number, height?: number, options?: CopyOptions) =>
  noCdn
    ? (mediaAddress(address.replace(/^.*?\/\//, 'http://')) ?? '')
    : formatCdn(address, width, height, undefined, options);

/** The URL of a copy resized for this display size. Without a height the aspect ratio is kept. */
export const getCdnPath = (
  address: string,
  width: number,
  height?: number,
  options?: ImageProps['extraOptions'],
) => copyUrl(address, twice(width), height && twice(height), options);

const points = (length: DimensionValue | undefined, otherwise: number) => {
  if (typeof length === 'number') return length;
  const share = typeof length === 'string' && length.endsWith('%') ? Number.parseFloat(length) : Number.NaN;
  return Number.isNaN(share) ? otherwise : (getWindowWidth() * share) / 100;
};

/** The image's display size, and the size of the copy to request from the image service. */
export function pictureLayout({ width, height, calc, dynamic, style }: ImageProps) {
  const own = StyleSheet.flatten(style) ?? {};
  const cell = calc && calcRectSize(calc[0], calc[1] ?? 1, calc[2] ?? 1);
  const size = cell ?? {
    width: own.width ?? width ?? DEFAULT_SIZE,
    height: own.height ?? height ?? DEFAULT_SIZE,
  };
  // A percentage height depends on the parent, which isn't laid out yet, so no height is requested.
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

/**
 * The address of a picture in the size of the window. Phones load only complete addresses, and an original may take more
 * memory than they have.
 */
export const windowPicture = (address: string) =>
  ownPicture.test(address) ? address : getCdnPath(address, getWindowWidth());

/** The address for the viewer. Its pictures can be enlarged, so browsers get the original. */
export const enlargedPicture = (address: string | undefined) => {
  if (!address) return formatCdn(null);
  return isWeb || ownPicture.test(address)
    ? address
    : copyUrl(address, twice(2 * getWindowWidth()), undefined, { limit: 1 });
};

/** Returns the display size and the source. Both `address` and `local` are undefined if there is no image. */
export function usePicture(props: ImageProps) {
  const { source, extraOptions } = props;
  const { size, copy } = pictureLayout(props);
  const remote = typeof source === 'object' && source !== null && 'uri' in source;
  const uri = remote ? source.uri : undefined;
  const { width, height } = copy;
  const resizeM = extraOptions?.resizeM;
  // Memoised, because `formatCdn` depends on the network's speed and a changed URL would reload the image.
  const address = useMemo(() => {
    if (!uri) return undefined;
    return ownPicture.test(uri) ? uri : copyUrl(uri, width, height, { resizeM });
  }, [uri, width, height, resizeM]);
  const local = remote || !source ? undefined : (source as ImageSourcePropType);
  return { size, address, local };
}

/** Whether a picture has failed to load. One that has an address is tried again when the network changes. */
export function useFailed(hasAddress: boolean) {
  const [failed, setFailed] = useState(!hasAddress);
  useEffect(
    () => (failed && hasAddress ? watchNetwork(() => setFailed(false)) : undefined),
    [failed, hasAddress],
  );
  return [failed, setFailed] as const;
}
