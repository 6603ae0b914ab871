import { useState } from 'react';
import { Image as NativeImage } from 'react-native';
import type { ImageURISource } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { getCdnPath, usePicture } from './picture';
import type { ImageProps } from './picture';
import { loadingPicture, notFoundPicture } from './stand-ins';

/** A picture in the size it is drawn in. A failed or missing one shows the kit's own instead. */
export function Image(props: ImageProps) {
  const { address, local, size } = usePicture(props);
  return <Picture key={address} {...props} address={address} local={local} size={size} />;
}

Image.getCdnPath = getCdnPath;
/** Loads a picture into the cache; rejects when it can't be had. */
Image.prefetch = (address: string) => NativeImage.prefetch(mediaAddress(address) ?? '');
/** On phones the lists see to it that a picture loads only near the window. */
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
  const [failed, setFailed] = useState(!address && !local);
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
