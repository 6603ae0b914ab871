import { StyleSheet } from 'react-native';
import { unstable_createElement as createElement } from 'react-native-web';

interface DrawingProps {
  svg: string;
  /** What the picture tells; without it it is an ornament. */
  name?: string;
}

/** A drawing of our own that covers its page, on every phone as sharp as text. */
export const Drawing = ({ svg, name = '' }: DrawingProps) =>
  createElement('img', {
    src: `data:image/svg+xml,${encodeURIComponent(svg)}`,
    alt: name,
    draggable: false,
    style: [StyleSheet.absoluteFill, styles.cover],
  });

const styles = StyleSheet.create({ cover: { width: '100%', height: '100%', objectFit: 'cover' } as object });
