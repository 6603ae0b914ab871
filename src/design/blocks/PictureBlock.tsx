import { linkToUrl } from '../../app/hub';
import { rem } from '../../kit';
import type { DesignProps } from '../page/contract';
import { useFrameWidth, type Framed } from '../page/frame-style';
import { DesignPicture, type PictureRecord } from './DesignPicture';

export interface PictureSettings {
  image: PictureRecord;
}

/** The size of a picture that fills the frame's width and keeps its aspect ratio. */
export function usePictureSize(settings: Partial<PictureSettings> & Framed) {
  const width = useFrameWidth(settings);
  // oxlint-disable-next-line no-underscore-dangle -- the designer's name for it
  const rate = Number(settings.image?._rate);
  return { width, height: rate ? width / rate : rem(200) };
}

type PictureBlockProps = DesignProps<PictureSettings> & {
  /** Replaces the default action of opening the picture's link. */
  onPress?(picture: PictureRecord): void;
};

/** `design/image` */
export function PictureBlock({ designContext, gotoPage, onPress }: PictureBlockProps) {
  const { image = {} } = designContext;
  const size = usePictureSize(designContext);
  return (
    <DesignPicture
      picture={image}
      {...size}
      {...(onPress ? { onPress: () => onPress(image) } : { link: linkToUrl(image.link, gotoPage) })}
    />
  );
}
