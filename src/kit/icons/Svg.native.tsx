import { Path, Svg as Drawing } from 'react-native-svg';
import { useIcon } from './use-icon';
import type { SvgProps } from './use-icon';

/** A named icon. */
export function Svg(props: SvgProps) {
  const { paths, ...frame } = useIcon(props);
  const { color, name, style } = props;
  // Typed as `object`, because in the web type check react-native-svg accepts only web styles.
  const looks: object = { style };
  return (
    <Drawing {...frame} {...looks} accessible={Boolean(name)} accessibilityLabel={name}>
      {paths.map(({ d, fill }) => (
        <Path key={d} d={d} fill={color || fill || '#000'} />
      ))}
    </Drawing>
  );
}
