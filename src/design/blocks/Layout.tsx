import { View } from 'react-native';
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
  /** In place of opening a picture's link, for components that are made of one. */
  onPress?: (picture: PictureRecord) => void;
};

/** `design/layout`: pictures in rows or columns of given proportions. */
export function Layout({ designContext, gotoPage, onPress }: LayoutProps) {
  const { structure = 'x', data = {} } = designContext;
  const width = useFrameWidth(designContext);
  const height = rem(Number(designContext.height ?? 0));
  const press = (picture: PictureRecord) => {
    if (onPress) return () => onPress(picture);
    return picture.link ? () => gotoPage(picture.link) : undefined;
  };
  return (
    <View style={{ height }}>
      {cellsOf(data, structure, width, height).map(({ picture, left, top, ...size }) => (
        <View key={`${left},${top}`} style={{ position: 'absolute', left, top }}>
          <DesignPicture picture={picture} {...size} onPress={press(picture)} />
        </View>
      ))}
    </View>
  );
}
