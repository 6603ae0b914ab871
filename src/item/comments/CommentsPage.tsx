/*
 * Lists an item's comments under three tabs: all, those with pictures and those with follow-ups.
 * Each tab has its own paged list from useComments, and the index of the chosen tab decides which
 * list is enabled and drawn. The first list also brings the statistics that the other two tabs
 * show as counts.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useRoute } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import { Pagination, createStyles, theme, usePagedList, SkuCheckBox } from '../../kit';
import { ItemEvaluationChild } from './ItemEvaluationChild';
import emptyPicture from './comment-empty.png';
import type { CommentThread } from './records';

type Filter = 'withPicture' | 'withAdditional';

/**
 * The order must match that of the lists in CommentsPage, since one index picks from both.
 */
const tabs: readonly { label: string; filter?: Filter }[] = [
  { label: '全部' },
  { label: '带图', filter: 'withPicture' },
  { label: '追评', filter: 'withAdditional' },
];
/**
 * Without a count the label stands alone. 999 is shown as it is, 1000 as "999+".
 */
const counted = (label: string, count: number | undefined) =>
  count === undefined ? label : `${label}(${count > 999 ? '999+' : count})`;

/** All comments of an item. Each tab has its own paged list, kept while the page is mounted. */
export function CommentsPage({ itemId }: { itemId: ItemId }) {
  const [tab, setTab] = useState(0);
  // Hooks must run in the same order on each render, so all three are called and the enabled
  // argument tells the chosen one apart.
  const lists = [
    useComments(itemId, undefined, tab === 0),
    useComments(itemId, 'withPicture', tab === 1),
    useComments(itemId, 'withAdditional', tab === 2),
  ] as const;
  const statistics = lists[0].extra;

  // The tab is also the key of Pagination, so a switch mounts a new one instead of handing another
  // list to the old one.
  return (
    <View style={styles.page}>
      <View style={styles.tabs} role="radiogroup" aria-label="评价">
        {tabs.map(({ label, filter }, at) => (
          <SkuCheckBox
            key={label}
            filled
            cancel={false}
            label={filter ? counted(label, statistics?.[filter]) : label}
            checked={at === tab}
            onPress={() => setTab(at)}
          />
        ))}
      </View>
      <Pagination
        key={tab}
        list={lists[tab]!}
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

function useComments(itemId: ItemId, filter: Filter | undefined, enabled: boolean) {
  const dispatch = useDispatch();
  const { shopId } = useRoute('ItemComments').params;
  // The filter's name becomes a flag of the query: 'withPicture' adds withPicture: true, and the
  // first tab adds nothing.
  return usePagedList(
    async (params) => {
      const answer = await dispatch({ type: 'item/getCommentsList', payload: { params } });
      return { data: answer.commentList, total: answer.total, extra: answer.commentStatistics };
    },
    { itemId, shopId, parentId: -1, withStatistics: true, ...(filter && { [filter]: true }) },
    { enabled },
  );
}

const threadKey = ({ parent }: CommentThread) => parent?.id;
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
