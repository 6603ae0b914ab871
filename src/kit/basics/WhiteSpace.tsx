/*
 * Draws an empty band that stretches across its column, 12 units high before `rem` unless the
 * caller sets a height.
 */
import { View } from 'react-native';
import { rem } from '../styles';
import { theme } from '../theme';

interface WhiteSpaceProps {
  height?: number;
  backgroundColor?: string;
}

/** The grey gap between two cards. */
export const WhiteSpace = ({ height = 12, backgroundColor = theme.fill_grey }: WhiteSpaceProps) => (
  <View style={{ height: rem(height), alignSelf: 'stretch', backgroundColor }} />
);
