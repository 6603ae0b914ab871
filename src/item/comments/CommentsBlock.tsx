/*
 * Shows the first of an item's comments, under a header that gives their number and above a button
 * to the full list. It fetches nothing: the summary comes in as a prop, and header and button
 * share one link. While pictures are held back, the comment goes through textOnly before it
 * reaches the card.
 */
import { memo } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';
import { linkTo } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import { Boundary, Button, NavLine, createStyles, theme } from '../../kit';
import { ItemEvaluationChild } from './ItemEvaluationChild';
import type { CommentThread, ItemCommentSummary } from './records';

interface CommentsBlockProps {
  itemId: ItemId;
  /** Undefined until loaded. */
  comments?: ItemCommentSummary | null;
  isShowHeader?: boolean;
  hideFootButton?: boolean;
  /** The colour of the full stars. */
  startFullColor?: string;
  /** While false (the block is far below the viewport), the comment shows no avatar, pictures or replies. */
  shouldShowCommentsImages?: boolean;
  setInOffset?(event: LayoutChangeEvent): void;
}

/**
 * Works on a copy, so the summary in the props keeps its pictures. Both avatar fields are cleared
 * because the card falls back from one to the other, and leaving out children is what drops the
 * replies.
 */
const textOnly = ({ parent }: CommentThread): CommentThread => ({
  parent: { ...parent, userAvatar: null, avatar: null, images: null },
});

/** The first comment, with a link to all comments. */
export const CommentsBlock = memo(function CommentsBlock({
  itemId,
  comments,
  isShowHeader = true,
  hideFootButton,
  startFullColor,
  shouldShowCommentsImages = true,
  setInOffset,
}: CommentsBlockProps) {
  const first = comments?.commentList?.[0];
  // A null summary counts as 0 and gives the header "用户评论(0)"; only an undefined one leaves the
  // number out.
  const total = comments?.total ?? 0;
  const allComments = linkTo('ItemComments', { itemId });
  return (
    <View style={styles.block} onLayout={setInOffset}>
      {isShowHeader && (
        <NavLine hideBorder link={allComments}>
          {comments === undefined ? '用户评论' : `用户评论(${total})`}
        </NavLine>
      )}
      {total > 0 && first && (
        <>
          <Boundary resetKey={first}>
            <ItemEvaluationChild
              {...(shouldShowCommentsImages ? first : textOnly(first))}
              startFullColor={startFullColor}
            />
          </Boundary>
          {!hideFootButton && (
            <Button type="ghost" size="small" link={allComments} style={styles.all}>
              查看所有评论
            </Button>
          )}
        </>
      )}
    </View>
  );
});
export default CommentsBlock;

const styles = createStyles({
  block: { marginTop: 8, backgroundColor: theme.white },
  all: { alignSelf: 'center', marginBottom: 14 },
});
