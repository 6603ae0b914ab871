/*
 * Shows a post's body and its first comments, and adds the goods sheet and the footer once the
 * post is published. The paged comment list is the shared state: useCommentActions works on it,
 * FirstComments renders it, and sending or deleting a comment restarts it. A reply goes from a
 * comment's handler through write into mode, which the footer receives and can change.
 * GoodsSheetLoader fetches the details of the linked goods separately, when the screen gains
 * focus.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { alreadyReported, isIOS, linkTo, useDispatch, useLogin, useShop, useOnFocus } from '../../app/hub';
import {
  ActivityIndicator,
  Boundary,
  Pressable,
  RetryButton,
  ScrollView,
  Text,
  Toast,
  createStyles,
  theme,
  usePagedList,
} from '../../kit';
import type { InputMode } from '../comments/CommentInputBar';
import { CommentItem, type CommentHandlers } from '../comments/CommentItem';
import { useCommentActions, type Comments } from '../comments/use-comment-actions';
import type { ScreenSheet } from '../common/use-action-sheet';
import { PostGoodsSheet } from '../goods/PostGoodsSheet';
import type { ItemDetailsEntry, ItemReference, PostComment, PostDetail } from '../records';
import { getAllCommentList } from '../services';
import { POST_STATUS } from '../tables';
import { Panel, PostBody } from './PostBody';
import { PostFooter } from './PostFooter';

/**
 * Both the page size and the threshold for the link to all comments. With a total of 5 every
 * comment is already on screen and no link appears; with 6 it does.
 */
const COMMENTS_SHOWN = 5;

/** A readable post. Only a published one has comments, the goods sheet and the footer. */
export function PostReading({ post, sheet }: { post: PostDetail; sheet: ScreenSheet }) {
  const dispatch = useDispatch();
  const login = useLogin();
  const userId = useShop(({ user }) => user.baseUser.id);
  const postId = post.id;
  const isPublished = post.status === POST_STATUS.published;
  const comments = usePagedList(
    getAllCommentList,
    { postId },
    { pageSize: COMMENTS_SHOWN, enabled: isPublished, reloadOnReturn: true },
  );
  const { like, remove, showActionSheet } = useCommentActions(comments, sheet, postId);
  const [mode, setMode] = useState<InputMode>({});

  // Without an addressee the text is a comment on the post itself. Setting a whole new mode also
  // clears the addressee of an earlier reply. A visitor without a user id is sent to log in
  // instead.
  function write(addressee?: PostComment) {
    if (userId) setMode({ inputting: true, addressee });
    else login();
  }
  // The order matters: if remove rejects, neither the success message nor the restart happens, and
  // the rejection passes to the caller, which catches it.
  async function deleteComment(remark: PostComment) {
    await remove(remark);
    Toast.info('删除成功');
    await comments.restart();
  }
  const askToDelete = (remark: PostComment) =>
    sheet.showNext({
      title: '确认要删除该评论吗？',
      actions: [
        {
          text: '确认删除',
          isDestructive: true,
          onClick: () => deleteComment(remark).catch(alreadyReported),
        },
      ],
    });
  const handlers: CommentHandlers = {
    // The post's like count is reloaded only after the comment's like has succeeded. The one catch
    // covers both requests.
    onLike: (remark) =>
      like(remark)
        .then(() => dispatch({ type: 'ugc/refreshPostDetail', payload: { id: postId } }))
        .catch(alreadyReported),
    onReply: write,
    showActionSheet: (remark) => showActionSheet(remark, () => askToDelete(remark)),
  };

  // Only the two ids are copied because their JSON text is the key of the goods Boundary. A new
  // price or title leaves the key alone, while a different item or SKU changes it and remounts the
  // sheet. Missing goods give an empty list.
  const items = post.itemInfo?.map(({ itemId, skuId }) => ({ itemId, skuId })) ?? [];
  return (
    <>
      <View style={styles.fill}>
        <ScrollView keyboardDismissMode={isIOS ? 'on-drag' : 'none'} contentContainerStyle={styles.content}>
          <PostBody post={post} />
          <Panel title="评论">
            <Boundary resetKey={comments.rows}>
              <FirstComments comments={comments} postId={postId} handlers={handlers} />
            </Boundary>
          </Panel>
        </ScrollView>
        {isPublished && (
          // Keyed by the goods, so that reloading the post keeps the sheet and its selections.
          <Boundary key={JSON.stringify(items)} resetKey={post}>
            <GoodsSheetLoader items={items} />
          </Boundary>
        )}
      </View>
      {isPublished && (
        <PostFooter
          post={post}
          mode={mode}
          onMode={setMode}
          onWrite={() => write()}
          onSent={() => void comments.restart()}
        />
      )}
    </>
  );
}

function GoodsSheetLoader({ items }: { items: readonly ItemReference[] }) {
  const dispatch = useDispatch();
  const [entries, setEntries] = useState<readonly ItemDetailsEntry[]>([]);
  const load = () => {
    // Once entries exist, later focuses don't load again, so the open sheet keeps its data. A
    // failed load leaves entries empty, and the next focus tries again.
    if (!items.length || entries.length) return;
    // Null answers and those without an item are dropped, since the sheet needs the item.
    dispatch({ type: 'ugc/getItemDetails', payload: { items } }).then(
      (answer) => setEntries(answer.flatMap((entry) => (entry?.item ? [entry] : []))),
      alreadyReported,
    );
  };
  useOnFocus(load);
  // The comparison yields false for an empty list. A bare length would yield 0, which React Native
  // can't render outside a Text.
  return entries.length > 0 && <PostGoodsSheet itemDetails={entries} />;
}

function FirstComments({
  comments,
  postId,
  handlers,
}: {
  comments: Comments;
  postId: number;
  handlers: CommentHandlers;
}) {
  const { status, rows, total = 0 } = comments;
  // The status is checked before the rows, so that a running or failed load isn't taken for a post
  // without comments.
  if (status === 'loading') return <ActivityIndicator style={styles.note} />;
  if (status === 'failed')
    return (
      <View style={styles.note}>
        <RetryButton retry={comments.retry} />
      </View>
    );
  if (!rows.length)
    return (
      <View style={styles.note}>
        <Text kind="note">暂时还没有评论，快来抢沙发啊</Text>
      </View>
    );
  return (
    <>
      {rows.map((comment) => (
        <CommentItem key={comment.id} commentDetailInfo={comment} postId={postId} {...handlers} />
      ))}
      {total > COMMENTS_SHOWN && (
        <Pressable name="查看全部评论" link={linkTo('CommentList', { id: postId })} style={styles.all}>
          <Text style={styles.allText}>查看全部评论</Text>
        </Pressable>
      )}
    </>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
  // Lets the last comment scroll clear of the goods button.
  content: { paddingBottom: 88 },
  note: { height: 88, alignItems: 'center', justifyContent: 'center' },
  all: { height: 44, alignItems: 'center', justifyContent: 'center' },
  allText: { color: theme.brand_primary },
});
