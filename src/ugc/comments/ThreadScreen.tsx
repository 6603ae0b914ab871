/*
 * Shows a single comment as the header of a list, with its replies as the rows. The paged list
 * holds the comment as its first row and the replies are nested in it, so the frame's handlers can
 * change either through that one list. With an empty list there is no comment to draw, and the
 * frame shows `goneText`.
 */
import { useMemo } from 'react';
import { alreadyReported, useRoute } from '../../app/hub';
import { ListView, Notice, Pressable, Text, Toast, createStyles, theme, usePagedList } from '../../kit';
import { useIsSelf } from '../common/AuthorLink';
import postEmpty from '../common/post-empty.png';
import { useConfirmDeletion } from '../common/use-action-sheet';
import type { PostComment, PostReply } from '../records';
import { getCommentDetail } from '../services';
import { RemarkView, RowFrame, type CommentHandlers } from './CommentItem';
import { CommentsPage } from './CommentsPage';
import { asComment, repliesOf } from './remarks';

/** One comment with all its replies. */
export default function ThreadScreen() {
  const { id, postId } = useRoute('AllComment').params;
  const list = usePagedList(getCommentDetail, { id });
  const comment: PostComment | undefined = list.rows[0];
  // Memoised so that a comment without replies keeps the same empty array between renders.
  const replies = useMemo(() => (comment ? repliesOf(comment) : []), [comment]);
  // A `postId` that is missing or not numeric gives NaN, which `||` turns into undefined. The
  // subject is the comment itself, so text sent without an addressee answers the comment, not the
  // post.
  return (
    <CommentsPage
      title="所有回复"
      list={list}
      postId={Number(postId) || undefined}
      subject={{ bizType: 1, targetId: Number(id) }}
      onSent={() => void list.restart()}
      goneText="抱歉，您访问的内容被删除"
    >
      {(handlers, remove) =>
        comment && (
          <ListView
            rows={replies}
            renderRow={(reply) => <ReplyRow reply={reply} remove={remove} {...handlers} />}
            label="回复"
            header={
              <>
                <RowFrame>
                  <RemarkView remark={comment} onLike={handlers.onLike} />
                </RowFrame>
                <Text kind="note" style={styles.count}>
                  {replies.length}条回复
                </Text>
              </>
            }
            empty={<Notice picture={postEmpty} text="暂无评论" />}
          />
        )
      }
    </CommentsPage>
  );
}

/**
 * `remove` comes separately because the frame passes it beside the handlers, not among them.
 */
interface ReplyRowProps extends CommentHandlers {
  reply: PostReply;
  remove(remark: PostComment): Promise<void>;
}

function ReplyRow({ reply, remove, ...handlers }: ReplyRowProps) {
  const confirmDeletion = useConfirmDeletion();
  const isOwn = useIsSelf(reply.userId);
  // Keeps the reply's id, by which `remove` and the like handler find it inside the comment.
  const remark = asComment(reply);
  // Success and failure are the two arguments of one `then`, so a failed deletion is reported
  // without the success toast.
  const askToDelete = () =>
    confirmDeletion(() => remove(remark).then(() => Toast.info('删除成功'), alreadyReported));
  return (
    <RowFrame>
      <RemarkView remark={remark} answers={reply} {...handlers}>
        {isOwn && (
          <Pressable role="button" name="删除" onPress={askToDelete} style={styles.remove}>
            <Text kind="note" style={styles.removeText}>
              删除
            </Text>
          </Pressable>
        )}
      </RemarkView>
    </RowFrame>
  );
}

const styles = createStyles({
  count: {
    paddingVertical: theme.space_sm,
    paddingHorizontal: theme.space_lg,
    backgroundColor: theme.fill_picture,
  },
  remove: { paddingHorizontal: theme.space_sm },
  removeText: { color: theme.red },
});
