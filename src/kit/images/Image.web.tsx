import { useState } from 'react';
import type { SyntheticEvent } from 'react';
import { StyleSheet } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { unstable_createElement as createElement } from 'react-native-web';
import { mediaAddress } from '../../base/api-address';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { getCdnPath, useFailed, usePicture } from './picture';
import type { ImageProps } from './picture';
import { loadingPicture, notFoundPicture } from './stand-ins';

// The bundler imports an image file as its URL.
const urlOf = (source: ImageSourcePropType | undefined) =>
  typeof source === 'string' ? source : (source as { uri?: string } | undefined)?.uri;

const fits = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
  repeat: 'none',
  none: 'none',
};

/** An image, requested at its display size. Shows a placeholder if it is missing or fails to load. */
export function Image(props: ImageProps) {
  const { address, local, size } = usePicture(props);
  const url = address ?? urlOf(local);
  return <Picture key={url} {...props} url={url} size={size} />;
}

Image.getCdnPath = getCdnPath;
/** Loads an image into the cache; rejects if it fails to load. */
Image.prefetch = (address: string) =>
  new Promise<boolean>((resolve, reject) => {
    Object.assign(new window.Image(), {
      onload: () => resolve(true),
      onerror: reject,
      src: mediaAddress(address) ?? '',
    });
  });
/** No separate lazy image: every `Image` that isn't `first` already loads lazily. */
Image.LazyTag = Image;

type PictureProps = ImageProps & { url: string | undefined; size: ReturnType<typeof usePicture>['size'] };

function Picture({
  url,
  size,
  dynamic,
  resizeMode = 'contain',
  defaultSource,
  name = '',
  first,
  style,
  onLoad,
  onError,
  testID,
}: PictureProps) {
  const [failed, setFailed] = useFailed(!!url);
  const [hasOwnHeight, setHasOwnHeight] = useState(false);
  const arrive = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
    if (failed) return;
    // Set on the DOM directly: with state, every picture of a list would render twice.
    currentTarget.style.backgroundImage = 'none';
    if (!StyleSheet.flatten(style)?.backgroundColor) currentTarget.style.backgroundColor = 'transparent';
    if (dynamic && currentTarget.naturalHeight) setHasOwnHeight(true);
    onLoad?.();
  };
  // No placeholder image for a page's first pictures: rendering it would only delay them.
  const waiting = urlOf(defaultSource ?? (first ? undefined : loadingPicture));
  return createElement('img', {
    src: failed ? urlOf(notFoundPicture) : url,
    alt: name,
    loading: first ? 'eager' : 'lazy',
    fetchPriority: first ? 'high' : undefined,
    decoding: 'async',
    draggable: false,
    onLoad: arrive,
    onError: () => {
      setFailed(true);
      onError?.();
    },
    'data-testid': testID,
    style: [
      styles.picture,
      { backgroundImage: failed || !waiting ? 'none' : `url("${waiting}")` },
      { objectFit: failed ? 'scale-down' : fits[resizeMode] },
      style,
      size,
      hasOwnHeight && !failed && { height: 'auto' },
    ],
  });
}

const styles = createStyles({
  picture: {
    flexShrink: 0,
    backgroundColor: theme.fill_picture,
    backgroundPosition: 'center',
    backgroundRepeat: 'no-repeat',
  } as object,
});
