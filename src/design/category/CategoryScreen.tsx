/*
 * Puts the search bar above the designed page for `/category`, which gets the skeleton as its
 * outline.
 */
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';
import { HomeSearchBar } from '../header/HomeSearchBar';
import { DesignPage } from '../page/DesignPage';
import { CategoryOutline } from './CategoryOutline';

/**
 * Created once outside the component, so each render passes the same element.
 */
const outline = <CategoryOutline />;

export default function CategoryScreen() {
  return (
    <View style={styles.page}>
      <HomeSearchBar />
      <DesignPage path="/category" outline={outline} />
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.fill_body } });
