/*
 * Shows a post's comments as a paged list inside the shared comments frame. The frame hands the
 * row handlers down to each item, and calls back after a comment is sent so that the list starts
 * over.
 */
import { useRef } from 'react';
import { useRoute } from '../../app/hub';
import { Pagination, usePagedList, type ListHandle } from '../../kit';
import postEmpty from '../common/post-empty.png';
import { getAllCommentList } from '../services';
import { CommentItem } from './CommentItem';
import { CommentsPage } from './CommentsPage';

/** All comments of a post. */
export default function CommentListScreen() {
  const postId = Number(useRoute('CommentList').params.id);
  const list = usePagedList(getAllCommentList, { postId });
  const view = useRef<ListHandle>(null);
  // Jumps to the top without animation before the restart. The ref is null while no pagination is
  // mounted, hence the optional call.
  const startAgain = () => {
    view.current?.scrollTo({ y: 0, animated: false });
    void list.restart();
  };
  return (
    <CommentsPage
      title="评论列表"
      list={list}
      postId={postId}
      subject={{ bizType: 0, targetId: postId }}
      onSent={startAgain}
    >
      {(handlers) => (
        <Pagination
          ref={view}
          list={list}
          renderRow={(comment) => <CommentItem commentDetailInfo={comment} postId={postId} {...handlers} />}
          label="评论"
          emptyImgUri={postEmpty}
          emptyText="暂无评论"
          hideJump
        />
      )}
    </CommentsPage>
  );
}
