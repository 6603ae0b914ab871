/*
 * Sends likes and deletions to the store and then patches the loaded rows, so that no reload is
 * needed. The same functions serve comments and replies, which they find by id. The menu opens in
 * the sheet that the caller passes in and must draw.
 */
import type { Id } from '../../app/http/endpoints';
import { alreadyReported, useDispatch, useShop } from '../../app/hub';
import { Toast, type OwnPages, type SheetAction } from '../../kit';
import { copyText } from '../../platform/clipboard';
import type { ScreenSheet } from '../common/use-action-sheet';
import type { PostComment } from '../records';
import { withReply } from './remarks';

/** The list's `extra` is the post's status. */
export type Comments = OwnPages<PostComment, number>;

/** Actions on comments and replies, shared by all screens. The promises reject after the error toast. */
export function useCommentActions(list: Comments, sheet: ScreenSheet, postId: Id | undefined) {
  const dispatch = useDispatch();
  const userId = useShop(({ user }) => user.baseUser.id);

  async function like({ id, voted: before }: PostComment) {
    const voted = !before;
    // The rows change only after this resolves with the new count. A rejection leaves them as they
    // were.
    const votedNum = await dispatch({ type: 'ugc/toggleCommentThumbs', payload: { id, voted } });
    list.update((row) =>
      row.id === id ? { ...row, voted, votedNum } : withReply(row, id, { voted, votedNum }),
    );
  }

  async function remove({ id }: PostComment) {
    await dispatch({ type: 'ugc/deleteComment', payload: { id } });
    // The id may belong to a reply or to a row. This takes it out of the replies, and the next
    // call drops the row itself.
    list.update((row) => withReply(row, id, undefined));
    list.remove((row) => row.id === id);
  }

  /** Guests get only the copy action. */
  function showActionSheet(remark: PostComment, onDelete = () => void remove(remark).catch(alreadyReported)) {
    const copy = () =>
      Promise.resolve(copyText(remark.content ?? '')).then(
        () => Toast.info('复制成功'),
        () => Toast.info('复制失败'),
      );
    const report = () => sheet.report({ bizType: 1, postId, cid: remark.id });
    // Compared as numbers, so that '12' and 12 match. Own remarks can be deleted, others'
    // reported.
    const second: SheetAction =
      Number(userId) === Number(remark.userId)
        ? { text: '删除', isDestructive: true, onClick: onDelete }
        : { text: '举报', isDestructive: true, onClick: report };
    sheet.show({ actions: [{ text: '复制', onClick: copy }, ...(userId ? [second] : [])] });
  }

  return { like, remove, showActionSheet };
}
