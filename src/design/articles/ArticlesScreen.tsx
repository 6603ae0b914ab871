import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Header, IconButton, createStyles, theme } from '../../kit';
import { DesignPage } from '../page/DesignPage';

export default function ArticlesScreen() {
  const search = (
    <IconButton icon="search" name="搜索公告" link={linkTo('ArticleSearch')} style={styles.search} />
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
  search: { marginRight: -12 },
});
