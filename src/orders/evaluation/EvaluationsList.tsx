/*
 * Shows the shopper's written reviews as a paged list. Fetching a page also waits for the code of
 * the row's main part, so rows are drawn with both at hand. A row divides its comments by
 * `source`: the last one without it is the review on the card, and those with it become the
 * replies. The follow-up button opens the comment form with that review's id.
 */
import { DynamicModules, ignoreFailure, linkTo, MainPart } from '../../app/hub';
import { lastOf } from '../../base/arrays';
import { commentEmptyPicture } from '../../item';
import { Button, Pagination, createStyles, theme, usePagedList } from '../../kit';
import { OrderBox, SimpleItem } from '../cards/OrderItemMuster';
import { getCommentList } from '../services';
import type { CommentListEntry } from './records';

/** With what the rows consist of: if it came later, they would grow under the finger. */
const fetchPage: typeof getCommentList = async (query) => {
  // Started before the page request, so the two run side by side. The `catch` is attached at once,
  // so a failed load can't become an unhandled rejection while the page is still on its way.
  const rowPart = DynamicModules.loadModule('ItemEvaluationChild').catch(ignoreFailure);
  const page = await getCommentList(query);
  await rowPart;
  return page;
};

/** The reviews that the shopper has written. */
export function EvaluationsList() {
  const list = usePagedList(fetchPage, {}, { reloadOnReturn: true });
  return (
    <Pagination
      list={list}
      keyOf={({ orderLineId }) => orderLineId}
      renderRow={renderCell}
      emptyImgUri={commentEmptyPicture}
      emptyText="暂无评价"
    />
  );
}

const renderCell = (entry: CommentListEntry) => <EvaluationChild {...entry} />;

/** The item page's review card, plus the item and a follow-up button. */
function EvaluationChild({ commentVOList, orderLineId, avatar, userName, ...entry }: CommentListEntry) {
  // A null or missing list is treated as empty, so the filters below need no checks.
  const comments = commentVOList ?? [];
  // With no review among the comments, the empty object takes over: `id` becomes 0, the date an
  // empty string and the rest undefined.
  const {
    id = 0,
    start,
    contextDate = '',
    context,
    images,
  } = lastOf(comments.filter(({ source }) => !source)) ?? {};
  // Adapts the replies to the part's field names. `roleType` 0 gives `userType` 1; any other
  // value, or none, gives 0.
  const replies = comments
    .filter(({ source }) => source)
    .map((reply) => ({ ...reply, createdAt: reply.contextDate, userType: reply.roleType === 0 ? 1 : 0 }));
  // The attributes' names are dropped and only the values are joined: `{ 颜色: '红', 尺码: 'M' }` reads
  // `红/M`.
  const goods = (
    <SimpleItem
      itemId={entry.itemId}
      image={entry.itemUrl}
      name={entry.itemName}
      price={entry.price}
      sku={Object.values(entry.skuAttributes ?? {}).join('/')}
    />
  );
  return (
    <OrderBox>
      <MainPart
        name="ItemEvaluationChild"
        parent={{ id, avatar, userName, quality: start, createdAt: contextDate, context, images }}
        // oxlint-disable-next-line react/no-children-prop -- the server's name for a comment's replies
        children={replies}
        goods={goods}
        followUpTitle="追评"
      />
      {entry.allowAppendSuggest && (
        <Button
          type="primary"
          size="small"
          link={linkTo('Comment', { orderLineIds: String(orderLineId), id, reloadBack: true })}
          style={styles.followUp}
        >
          追加评论
        </Button>
      )}
    </OrderBox>
  );
}

const styles = createStyles({
  followUp: { alignSelf: 'flex-end', marginRight: theme.space_md, marginBottom: theme.space_md },
});
