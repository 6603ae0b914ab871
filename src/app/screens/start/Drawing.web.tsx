import { StyleSheet } from 'react-native';
import { unstable_createElement as createElement } from 'react-native-web';

interface DrawingProps {
  svg: string;
  /** The accessible name. Without it the picture is decorative. */
  name?: string;
}

/** An SVG illustration that covers its page. */
export const Drawing = ({ svg, name = '' }: DrawingProps) =>
  createElement('img', {
    src: `data:image/svg+xml,${encodeURIComponent(svg)}`,
    alt: name,
    draggable: false,
    style: [StyleSheet.absoluteFill, styles.cover],
  });

const styles = StyleSheet.create({ cover: { width: '100%', height: '100%', objectFit: 'cover' } as object });
