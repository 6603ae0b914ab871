import { View } from 'react-native';
import { createStyles, theme } from '../../kit';
import { HomeSearchBar } from '../header/HomeSearchBar';
import { DesignPage } from '../page/DesignPage';

export default function CategoryScreen() {
  return (
    <View style={styles.page}>
      <HomeSearchBar />
      <DesignPage path="/category" />
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.fill_body } });
