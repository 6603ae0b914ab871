/*
 * Draws a group of pictures at positions worked out beforehand. cellsOf divides the frame's width
 * and the block's height by the proportions in the settings and returns a rectangle for each
 * picture, which is then placed absolutely. A press calls `onPress` if the caller gave one and
 * otherwise follows the picture's own link.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { rem } from '../../kit';
import type { DesignProps } from '../page/contract';
import { useFrameWidth } from '../page/frame-style';
import { DesignPicture, type PictureRecord } from './DesignPicture';
import { cellsOf, type LayoutData } from './layout-cells';

interface Settings {
  height: number | string;
  structure: string;
  data: LayoutData;
}

type LayoutProps = DesignProps<Settings> & {
  /** Replaces the default action of opening the picture's link. */
  onPress?(picture: PictureRecord): void;
};

/** `design/layout`: pictures in rows or columns of given proportions. */
export function Layout({ designContext, gotoPage, onPress }: LayoutProps) {
  const { structure = 'x', data = {} } = designContext;
  const width = useFrameWidth(designContext);
  // Absolutely placed cells add no height to their parent, so the View below must be given this
  // one. A missing height counts as 0.
  const height = rem(Number(designContext.height ?? 0));
  return (
    <View style={{ height }}>
      {cellsOf(data, structure, width, height).map(({ picture, left, top, ...size }) => (
        <View key={`${left},${top}`} style={{ position: 'absolute', left, top }}>
          <DesignPicture
            picture={picture}
            {...size}
            {...(onPress ? { onPress: () => onPress(picture) } : { link: linkToUrl(picture.link, gotoPage) })}
          />
        </View>
      ))}
    </View>
  );
}
