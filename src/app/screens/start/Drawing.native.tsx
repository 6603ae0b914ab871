import { StyleSheet } from 'react-native';
import { SvgXml } from 'react-native-svg';

interface DrawingProps {
  svg: string;
  /** The accessible name. Without it the picture is decorative. */
  name?: string;
}

/** An SVG illustration that covers its page. */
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
