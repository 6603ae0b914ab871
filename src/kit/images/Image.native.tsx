import { useState } from 'react';
import { Image as NativeImage } from 'react-native';
import type { ImageURISource } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { getCdnPath, useFailed, usePicture } from './picture';
import type { ImageProps } from './picture';
import { loadingPicture, notFoundPicture } from './stand-ins';

/** An image, requested at its display size. Shows a placeholder if it is missing or fails to load. */
export function Image(props: ImageProps) {
  const { address, local, size } = usePicture(props);
  return <Picture key={address} {...props} address={address} local={local} size={size} />;
}

Image.getCdnPath = getCdnPath;
/** Loads an image into the cache; rejects if it fails to load. */
Image.prefetch = (address: string) => NativeImage.prefetch(mediaAddress(address) ?? '');
/** No separate lazy image on phones: the windowed lists already mount only the rows near the viewport. */
Image.LazyTag = Image;

type PictureProps = ImageProps & ReturnType<typeof usePicture>;

function Picture({
  address,
  local,
  size,
  dynamic,
  resizeMode = 'contain',
  defaultSource = loadingPicture,
  name,
  style,
  onLoad,
  onError,
  testID,
}: PictureProps) {
  const [failed, setFailed] = useFailed(!!address || !!local);
  const [proportion, setProportion] = useState<number>();
  return (
    <NativeImage
      source={failed ? notFoundPicture : (local ?? { uri: address })}
      defaultSource={defaultSource as number | ImageURISource}
      resizeMode={failed ? 'center' : resizeMode}
      accessible={Boolean(name)}
      alt={name}
      testID={testID}
      onLoad={({ nativeEvent: { source } }) => {
        if (dynamic && source?.height) setProportion(source.width / source.height);
        if (!failed) onLoad?.();
      }}
      onError={() => {
        setFailed(true);
        onError?.();
      }}
      style={[style, size, !!proportion && !failed && { height: 'auto', aspectRatio: proportion }]}
    />
  );
}
