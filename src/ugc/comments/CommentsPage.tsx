/*
 * Wraps a list of comments in a page and picks what it shows: a pending view until the first load,
 * an empty view for a withdrawn post or for an empty list with `goneText`, else the rows, the
 * input bar and the action sheet. `mode` ties rows and bar together: a row's reply sets the
 * addressee, a tap on the rows clears it, and a submission reads it to choose the target.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import type { Id } from '../../app/http/endpoints';
import { alreadyReported, Pending, useDispatch } from '../../app/hub';
import { BasePage, Toast, createStyles, theme } from '../../kit';
import { UgcEmptyView } from '../common/UgcEmptyView';
import { useActionSheet } from '../common/use-action-sheet';
import type { NewComment, PostComment } from '../records';
import { isUnapproved, isWithdrawn } from '../tables';
import { CommentInputBar, type InputMode } from './CommentInputBar';
import type { CommentHandlers } from './CommentItem';
import { useCommentActions, type Comments } from './use-comment-actions';

interface CommentsPageProps {
  title: string;
  list: Comments;
  postId: Id | undefined;
  /** The target of a comment that has no addressee. */
  subject: Omit<NewComment, 'content'>;
  onSent(): void;
  /** Replaces the whole page when the list is empty. */
  goneText?: string;
  children(handlers: CommentHandlers, remove: (remark: PostComment) => Promise<void>): ReactNode;
}

/** The frame of the comment list and of a thread: the post's status, the input bar and the menus. */
export function CommentsPage({
  title,
  list,
  postId,
  subject,
  onSent,
  goneText,
  children,
}: CommentsPageProps) {
  const dispatch = useDispatch();
  const sheet = useActionSheet();
  const { like, remove, showActionSheet } = useCommentActions(list, sheet, postId);
  const [mode, setMode] = useState<InputMode>({});
  // While the post is unapproved, likes and submissions are dropped without a request.
  const canComment = !isUnapproved(list.extra);
  // Once shown, the page stays mounted: the input bar may hold unsent text.
  const [hasLoaded, setHasLoaded] = useState(false);
  // Set during render, so React renders again at once. The `!hasLoaded` test keeps that from
  // looping, and nothing sets the flag back.
  if (!hasLoaded && (list.status === 'ready' || list.status === 'empty')) setHasLoaded(true);

  async function onSubmitReply(content: string) {
    if (!canComment) return false;
    // With addressee 7 the payload is bizType 1 and targetId 7. Without one, `subject` supplies
    // both fields.
    const target = mode.addressee ? { bizType: 1 as const, targetId: mode.addressee.id } : subject;
    try {
      await dispatch({ type: 'ugc/addComment', payload: { ...target, content } });
    } catch (failure) {
      // False reports that nothing was sent. The success toast and `onSent` are skipped.
      alreadyReported(failure);
      return false;
    }
    Toast.info('评论成功!');
    onSent();
    return true;
  }

  const handlers: CommentHandlers = {
    onLike: (remark) => void (canComment && like(remark).catch(alreadyReported)),
    onReply: (addressee) => setMode({ inputting: true, addressee }),
    showActionSheet,
  };

  function content() {
    if (!hasLoaded) return <Pending failure={list.failed} retry={list.retry} />;
    // Tested before `goneText`, so a withdrawn post with an empty list shows the hidden text.
    if (isWithdrawn(list.extra)) return <UgcEmptyView text="该评论被隐藏，无法查看" />;
    if (goneText && list.status === 'empty') return <UgcEmptyView text={goneText} />;
    return (
      <>
        <View
          onStartShouldSetResponder={() => true}
          onResponderRelease={() => setMode({})}
          style={styles.rows}
        >
          {children(handlers, remove)}
        </View>
        <CommentInputBar mode={mode} onMode={setMode} onSubmit={onSubmitReply} />
        {sheet.view}
      </>
    );
  }

  return (
    <BasePage title={title} handleRefresh={list.reload} style={styles.page}>
      {content()}
    </BasePage>
  );
}

const styles = createStyles({ page: { backgroundColor: theme.white }, rows: { flex: 1 } });
