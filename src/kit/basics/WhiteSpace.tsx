import { View } from 'react-native';
import { rem } from '../styles';
import { theme } from '../theme';

interface WhiteSpaceProps {
  height?: number;
}

/** The band of ground between two cards. */
export const WhiteSpace = ({ height = 12 }: WhiteSpaceProps) => (
  <View style={{ height: rem(height), alignSelf: 'stretch', backgroundColor: theme.fill_grey }} />
);
