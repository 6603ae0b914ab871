import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Header, Pressable, Svg, createStyles, theme } from '../../kit';
import { DesignPage } from '../page/DesignPage';

export default function ArticlesScreen() {
  const search = (
    <Pressable name="搜索公告" link={linkTo('ArticleSearch')} style={styles.search}>
      <Svg type="search" color={theme.brand_primary} />
    </Pressable>
  );
  return (
    <View style={styles.page}>
      <Header title="Norvel公告" rightContent={search} />
      <DesignPage path="/articles" />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  search: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -12 },
});
