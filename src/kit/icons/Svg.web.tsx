/*
 * Draws an icon as one svg element, with size and paths from useIcon; the paths appear once the
 * table that holds them has loaded.
 */
import { unstable_createElement as createElement } from 'react-native-web';
import { createStyles } from '../styles';
import { useIcon } from './use-icon';
import type { SvgProps } from './use-icon';

/** A named icon. It reserves its space while its paths are loading. */
export function Svg(props: SvgProps) {
  const { paths, ...frame } = useIcon(props);
  const { color, name, style } = props;
  return createElement(
    'svg',
    {
      ...frame,
      style: [styles.icon, style],
      ...(name ? { role: 'img', 'aria-label': name } : { 'aria-hidden': true }),
    },
    {},
    ...paths.map(({ d, fill }) => <path key={d} d={d} fill={color || fill} />),
  );
}

/**
 * Without this a flex row short of space would squeeze the svg.
 */
const styles = createStyles({ icon: { flexShrink: 0 } });
