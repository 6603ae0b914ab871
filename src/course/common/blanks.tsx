import { View, type ViewStyle } from 'react-native';
import { createStyles, theme } from '../../kit';

/** A full-width spacer. Its props are style values, such as `height`. */
export const LeaveWhiteBlank = (style: ViewStyle) => <View style={[styles.white, style]} />;
export const LeaveGrayBlank = (style: ViewStyle) => <View style={[styles.grey, style]} />;

const styles = createStyles({
  white: { width: '100%', height: 60, backgroundColor: theme.white },
  grey: { width: '100%', height: 60, backgroundColor: theme.fill_grey },
});
