import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Carousel as Pages, createStyles, rem, theme } from '../../kit';
import { FirstViewContext, useFirstView, type DesignProps } from '../page/contract';
import { isOn, positive } from '../page/settings';
import { useFrameWidth } from '../page/frame-style';
import { DesignPicture, type PictureRecord } from './DesignPicture';

interface CarouselSettings {
  height: number | string;
  /** Seconds per picture. */
  time: number | string;
  /** "true": the height is the same on every screen. */
  isLockHeight: string | boolean;
  carousel: { carouselItems?: PictureRecord[] };
}
type CarouselProps = Pick<DesignProps<CarouselSettings>, 'designContext' | 'gotoPage'> & { width?: number };

/** `design/carousel` */
export function Carousel({ designContext, gotoPage, width }: CarouselProps) {
  const { time, isLockHeight, carousel } = designContext;
  const frameWidth = useFrameWidth(designContext);
  const isFirst = useFirstView();
  const given = positive(designContext.height, 200);
  const size = {
    // A carousel scrolls by whole points: a fractional width would show a sliver of the next picture.
    width: Math.floor(width ?? frameWidth),
    height: isOn(isLockHeight) ? given : rem(given),
  };
  const pictures = carousel?.carouselItems ?? [];
  if (!pictures.length) return null;
  return (
    <Pages
      autoplay
      autoplayInterval={positive(time, 1.5) * 1000}
      infinite
      dotStyle={styles.dot}
      dotActiveStyle={styles.activeDot}
      style={[styles.box, size]}
    >
      {pictures.map((picture, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- a picture may appear twice
        <FirstViewContext key={index} value={isFirst && index === 0}>
          <View style={size}>
            <DesignPicture picture={picture} {...size} link={linkToUrl(picture.link, gotoPage)} />
          </View>
        </FirstViewContext>
      ))}
    </Pages>
  );
}

const styles = createStyles({
  box: { backgroundColor: theme.white, overflow: 'hidden' },
  dot: { width: 8, height: 3, borderRadius: 3 },
  activeDot: { width: 16, backgroundColor: theme.brand_primary },
});
