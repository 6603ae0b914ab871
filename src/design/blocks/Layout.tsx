import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { rem } from '../../kit';
import type { DesignProps } from '../page/contract';
import { useFrameWidth } from '../page/frame-style';
import { DesignPicture } from './DesignPicture';
import { cellsOf, type LayoutData } from './layout-cells';

interface Settings {
  height: number | string;
  structure: string;
  data: LayoutData;
}

/** `design/layout`: pictures in rows or columns of given proportions. */
export function Layout({ designContext, gotoPage }: DesignProps<Settings>) {
  const { structure = 'x', data = {} } = designContext;
  const width = useFrameWidth(designContext);
  const height = rem(Number(designContext.height ?? 0));
  return (
    <View style={{ height }}>
      {cellsOf(data, structure, width, height).map(({ picture, left, top, ...size }) => (
        <View key={`${left},${top}`} style={{ position: 'absolute', left, top }}>
          <DesignPicture picture={picture} {...size} link={linkToUrl(picture.link, gotoPage)} />
        </View>
      ))}
    </View>
  );
}
