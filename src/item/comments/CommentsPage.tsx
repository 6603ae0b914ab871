import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useRoute } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import { Pagination, createStyles, theme, usePagedList } from '../../kit';
import type { PageQuery } from '../../kit';
import { SkuCheckBox } from '../choice/SkuCheckBox';
import { ItemEvaluationChild } from './ItemEvaluationChild';
import emptyPicture from './comment-empty.png';
import type { CommentPage, CommentThread } from './records';

type Statistics = NonNullable<CommentPage['commentStatistics']>;
type Filter = 'withPicture' | 'withAdditional';

const tabs: readonly { label: string; filter?: Filter }[] = [
  { label: '全部' },
  { label: '带图', filter: 'withPicture' },
  { label: '追评', filter: 'withAdditional' },
];
const counted = (label: string, count = 0) => `${label}(${count > 999 ? '999+' : count})`;
const pageSize = 10;

/** All comments of an item. Each tab pages by itself, and keeps what it has while the page lives. */
export function CommentsPage({ itemId }: { itemId: ItemId }) {
  const [tab, setTab] = useState(0);
  const [statistics, setStatistics] = useState<Statistics>({});
  const all = useComments(itemId, undefined, setStatistics);
  const withPicture = useComments(itemId, 'withPicture');
  const withAdditional = useComments(itemId, 'withAdditional');
  const lists = [all, withPicture, withAdditional];
  const list = lists[tab]!;

  const start = useEffectEvent((at: number) => {
    const { dataList, getData } = lists[at]!;
    const { data, empty, asked } = dataList;
    if (!data.length && !empty && !asked) void getData({ pageNo: 1, pageSize }).catch(() => {});
  });
  useEffect(() => start(tab), [tab]);

  return (
    <View style={styles.page}>
      <View style={styles.tabs} role="radiogroup" aria-label="评价">
        {tabs.map(({ label, filter }, at) => (
          <SkuCheckBox
            key={label}
            filled
            label={filter ? counted(label, statistics[filter]) : label}
            checked={at === tab}
            onPress={() => setTab(at)}
          />
        ))}
      </View>
      <Pagination
        key={tab}
        {...list}
        pageSize={pageSize}
        renderRow={drawThread}
        keyOf={threadKey}
        emptyImgUri={emptyPicture}
        emptyText="暂无评价"
        hideJump
        style={styles.list}
      />
    </View>
  );
}
export default CommentsPage;

function useComments(itemId: ItemId, filter?: Filter, onStatistics?: (statistics: Statistics) => void) {
  const dispatch = useDispatch();
  const { shopId } = useRoute<{ shopId: number }>().params;
  const fetch = useCallback(
    async (query: PageQuery) => {
      const params = {
        ...query,
        itemId,
        shopId,
        parentId: -1,
        withStatistics: true,
        ...(filter && { [filter]: true }),
      };
      const answer = await dispatch({ type: 'item/getCommentsList', payload: { params } });
      if (answer.commentStatistics) onStatistics?.(answer.commentStatistics);
      return { data: answer.commentList, total: answer.total };
    },
    [dispatch, itemId, shopId, filter, onStatistics],
  );
  return usePagedList<CommentThread>(fetch);
}

const threadKey = ({ parent }: CommentThread) => parent.id;
const drawThread = (thread: CommentThread) => (
  <View style={styles.row}>
    <ItemEvaluationChild {...thread} />
  </View>
);

const styles = createStyles({
  page: { flex: 1, minHeight: 0 },
  tabs: { flexDirection: 'row', gap: 12, padding: 12, backgroundColor: theme.white },
  list: { flex: 1 },
  row: { marginTop: 8 },
});
