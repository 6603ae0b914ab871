import { linkTo } from '../../app/hub';
import { BasePage, IconButton, createStyles } from '../../kit';
import { DesignPage } from '../page/DesignPage';

export default function ArticlesScreen() {
  const search = (
    <IconButton icon="search" name="搜索公告" link={linkTo('ArticleSearch')} style={styles.search} />
  );
  return (
    <BasePage title="Norvel公告" rightContent={search} worksOffline>
      <DesignPage path="/articles" />
    </BasePage>
  );
}

const styles = createStyles({
  search: { marginRight: -12 },
});
