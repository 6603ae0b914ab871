import { View } from 'react-native';
import { createStyles, gradient, theme } from '../../kit';
import { headerHeight } from './measures';

const fade = `linear-gradient(${theme.brand_primary}, ${theme.fill_body})`;

/** A spacer for the header that overlays the page. The header's colour fades out behind the page. */
export const HeaderRoom = () => (
  <View style={[styles.room, { height: headerHeight() }]}>
    {/* Overlaps by one point, or pulling the page down would show a hairline gap. */}
    <View style={[styles.fade, { top: headerHeight() - 1 }]} />
  </View>
);

const styles = createStyles({
  room: { backgroundColor: theme.brand_primary },
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 130,
    ...gradient(fade),
  },
});
