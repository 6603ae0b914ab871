import { StyleSheet } from 'react-native';
import { unstable_createElement as createElement } from 'react-native-web';

/** A drawing of our own that covers its page, on every phone as sharp as text. */
export const Drawing = ({ svg }: { svg: string }) =>
  createElement('img', {
    src: `data:image/svg+xml,${encodeURIComponent(svg)}`,
    alt: '',
    draggable: false,
    style: [StyleSheet.absoluteFill, styles.cover],
  });

const styles = StyleSheet.create({ cover: { width: '100%', height: '100%', objectFit: 'cover' } as object });
