import { View } from 'react-native';
import { createStyles, gradient, theme } from '../../kit';
import { headerHeight } from './measures';

const fade = `linear-gradient(${theme.brand_primary}, ${theme.fill_body})`;

/** The room that a page leaves for the header that lies over it. The header's colour runs out behind the page. */
export const HeaderRoom = () => (
  <View style={[styles.room, { height: headerHeight() }]}>
    {/* One point up: a page that is pulled down would show a hair between the two. */}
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
