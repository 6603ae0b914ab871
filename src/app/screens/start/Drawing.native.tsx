import { StyleSheet } from 'react-native';
import { SvgXml } from 'react-native-svg';

/** A drawing of our own that covers its page, on every phone as sharp as text. */
export const Drawing = ({ svg }: { svg: string }) => (
  <SvgXml
    xml={svg}
    width="100%"
    height="100%"
    preserveAspectRatio="xMidYMid slice"
    style={StyleSheet.absoluteFill}
  />
);
