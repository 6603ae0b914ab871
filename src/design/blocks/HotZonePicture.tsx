/*
 * Lays empty pressable areas over one picture, each with a link of its own. The picture's size
 * comes from usePictureSize, and its width also gives the factor for the areas, so both grow
 * together. The areas follow the picture inside the same View and are placed absolutely, which
 * puts them on top of it.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Pressable } from '../../kit';
import type { DesignProps } from '../page/contract';
import { DesignPicture } from './DesignPicture';
import { usePictureSize, type PictureSettings } from './PictureBlock';

interface Settings extends PictureSettings {
  /** In units of a picture 375 wide. */
  areas: { left: number; top: number; width: number; height: number; link: string; title?: string }[];
}

/** `design/map`: a picture with areas that link to different places. */
export function HotZonePicture({ designContext, gotoPage }: DesignProps<Settings>) {
  const { image = {}, areas = [] } = designContext;
  const size = usePictureSize(designContext);
  // With a width of 750 the scale is 2, so an area with left 100 and width 50 starts at 200 and is
  // 100 wide. Tops and heights use the same factor.
  const scale = size.width / 375;
  return (
    <View>
      <DesignPicture picture={image} {...size} />
      {areas.map(({ left, top, width, height, link, title }) => (
        <Pressable
          key={`${left},${top}`}
          name={title || '查看详情'}
          tight
          feedback="shade"
          link={linkToUrl(link, gotoPage)}
          style={{
            position: 'absolute',
            left: left * scale,
            top: top * scale,
            width: width * scale,
            height: height * scale,
          }}
        />
      ))}
    </View>
  );
}
