import { StyleSheet } from 'react-native';
import { SvgXml } from 'react-native-svg';

interface DrawingProps {
  svg: string;
  /** What the picture tells; without it it is an ornament. */
  name?: string;
}

/** A drawing of our own that covers its page, on every phone as sharp as text. */
export const Drawing = ({ svg, name }: DrawingProps) => (
  <SvgXml
    xml={svg}
    accessible={!!name}
    accessibilityLabel={name}
    width="100%"
    height="100%"
    preserveAspectRatio="xMidYMid slice"
    style={StyleSheet.absoluteFill}
  />
);
