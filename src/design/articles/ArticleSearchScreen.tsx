import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { linkTo, useDispatch, useNavigation, useShop } from '../../app/hub';
import {
  ControlledTextInput,
  HiddenHeading,
  Pagination,
  Pressable,
  Svg,
  createStyles,
  statusBar,
  theme,
  usePagedList,
} from '../../kit';
import type { ArticleSummary } from '../records';
import { ArticleItem } from './ArticleItem';

export default function ArticleSearchScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const found = useShop(({ article }) => article.searchList);
  const [value, setValue] = useState('');
  const [{ keyword, turn }, setSearch] = useState({ keyword: '', turn: 0 });
  useEffect(() => () => void dispatch({ type: 'article/clearSearchList' }), [dispatch]);

  const submit = () => {
    // The same keyword again is a new search, too.
    if (value) setSearch({ keyword: value, turn: turn + 1 });
  };
  const list = usePagedList(
    { dataList: found, getData: (params) => dispatch({ type: 'article/search', payload: { params } }) },
    { content: keyword },
    { enabled: !!keyword, shouldChange: turn },
  );
  const renderRow = useCallback(
    (article: ArticleSummary) => (
      <ArticleItem item={article} link={linkTo('ArticleDetail', { articleId: article.id })} />
    ),
    [],
  );
  return (
    <View style={styles.page}>
      <HiddenHeading>搜索公告</HiddenHeading>
      <View style={[styles.bar, { paddingTop: statusBar }]}>
        <Pressable role="button" name="返回" onPress={goBack} style={styles.button}>
          <Svg type="back" color={theme.brand_primary} />
        </Pressable>
        <ControlledTextInput
          name="文章关键字"
          autoFocus
          value={value}
          onChange={setValue}
          onSubmitEditing={submit}
          enterKeyHint="search"
          returnKeyType="search"
          placeholder="请输入文章关键字"
          style={styles.input}
        />
        <Pressable role="button" name="搜索" onPress={submit} style={styles.button}>
          <Svg type="search" size={20} color={theme.brand_primary} />
        </Pressable>
      </View>
      <Pagination
        list={list}
        renderRow={renderRow}
        label="搜索结果"
        emptyImgUri="nothingFound"
        emptyText="暂无文章"
      />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.white },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    minWidth: 0,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: theme.fill_grey,
  },
});
