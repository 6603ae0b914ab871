/*
 * Draws comments and their replies with one shared view. A comment's replies are converted by
 * asComment, so RemarkView handles a single shape, and `answers` carries what only a reply has:
 * the user it is directed at. The handlers pass unchanged from the list item to each remark, and
 * they receive the remark that was touched. This code keeps no state; likes and replies are up to
 * the caller.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Id } from '../../app/http/endpoints';
import { linkTo, showNickName } from '../../app/hub';
import { AgreeButton, Avatar, Pressable, Text, createStyles, rem, theme } from '../../kit';
import { AuthorLink, nameOf } from '../common/AuthorLink';
import type { PostComment, PostReply } from '../records';
import { asComment, repliesOf } from './remarks';

export interface CommentHandlers {
  onLike(remark: PostComment): void;
  /** Called on a tap on the text. Without it the text is not pressable. */
  onReply?(remark: PostComment): void;
  /** Called on a long press on the text. */
  showActionSheet?(remark: PostComment): void;
}

/**
 * Five replies are shown without a link. With a sixth, the first five stay and the link to all of
 * them appears.
 */
const REPLIES_SHOWN = 5;

/** A comment with its first replies. */
export function CommentItem({
  commentDetailInfo: comment,
  postId,
  ...handlers
}: CommentHandlers & { commentDetailInfo: PostComment; postId: Id }) {
  const replies = repliesOf(comment);
  return (
    <RowFrame>
      <RemarkView remark={comment} {...handlers} />
      {replies.length > 0 && (
        <View style={styles.replies}>
          {replies.slice(0, REPLIES_SHOWN).map((reply) => (
            <RemarkView
              key={reply.id}
              remark={asComment(reply)}
              answers={reply}
              separator=": "
              avatarSize={24}
              {...handlers}
            />
          ))}
          {replies.length > REPLIES_SHOWN && (
            <Pressable
              name="查看所有回复"
              link={linkTo('AllComment', { id: comment.id, postId })}
              style={styles.all}
            >
              <Text style={styles.allText}>{'查看所有回复 >>'}</Text>
            </Pressable>
          )}
        </View>
      )}
    </RowFrame>
  );
}

/**
 * React Native asks the deepest view first, so buttons inside a row still get their taps. The row
 * claims only what they leave, which keeps it from reaching the views around the row.
 */
const takeTouch = () => true;

/** Swallows taps between a row's controls. A tap outside the rows closes the input bar. */
export const RowFrame = ({ children }: { children: ReactNode }) => (
  <View onStartShouldSetResponder={takeTouch} style={styles.row}>
    {children}
  </View>
);

interface RemarkViewProps extends CommentHandlers {
  remark: PostComment;
  /** For a reply: the user it replies to. */
  answers?: Pick<PostReply, 'targetUser' | 'targetUserMobile'>;
  /** Shown between that user's name and the text. */
  separator?: string;
  /**
   * Also sets the indent of the text, so the two stay aligned at any size.
   */
  avatarSize?: number;
  /** Shown before the like button. */
  children?: ReactNode;
}

/** One comment or reply: author, time, like button and text. */
export function RemarkView({
  remark,
  answers,
  separator = ' ',
  avatarSize = 32,
  children,
  onLike,
  onReply,
  showActionSheet,
}: RemarkViewProps) {
  // Undefined for a comment, which has no `answers`; the places that use the name check `answers`
  // first.
  const target = answers && showNickName(answers.targetUser, answers.targetUserMobile);
  // The avatar's width plus the gap that the `author` style uses, so the text starts below the
  // name. That is 32 plus the gap for a comment and 24 plus the gap for a reply. A changed gap in
  // `author` has to be changed here as well.
  const indent = [styles.content, { marginLeft: rem(avatarSize + theme.space_sm) }];
  const text = (
    <Text>
      {answers && (
        <>
          回复<Text style={styles.target}>{` @${target}${separator}`}</Text>
        </>
      )}
      {remark.content}
    </Text>
  );
  // The long press depends on `onReply` too: without it the text is a plain view, and
  // `showActionSheet` isn't called even if given. With `onReply` alone, a long press does nothing.
  // The accessible name repeats the addressee, since the label stands for the whole text, and
  // missing content counts as ''.
  return (
    <View>
      <View style={styles.head}>
        <AuthorLink author={remark} style={styles.author}>
          <Avatar uri={remark.avatar} size={avatarSize} />
          <Text numberOfLines={1} style={styles.name}>
            {nameOf(remark)}
          </Text>
        </AuthorLink>
        {remark.isPostCreator && <Text style={styles.creator}>楼主</Text>}
        <Text kind="tiny" style={styles.time}>
          {remark.createdDateStr}
        </Text>
        {children}
        <AgreeButton hasAgree={remark.voted} agreeNumber={remark.votedNum} onClick={() => onLike(remark)} />
      </View>
      {onReply ? (
        <Pressable
          role="button"
          name={`${answers ? `回复 ${target}：` : ''}${remark.content ?? ''}`}
          tight
          onPress={() => onReply(remark)}
          onLongPress={() => showActionSheet?.(remark)}
          style={indent}
        >
          {text}
        </Pressable>
      ) : (
        <View style={indent}>{text}</View>
      )}
    </View>
  );
}

/**
 * In the head row the author block may shrink and a long name is cut to one line, while the time
 * and the creator badge keep their width. The time also takes up the spare room, which pushes the
 * like button to the right edge.
 */
const styles = createStyles({
  row: { paddingVertical: 10, paddingHorizontal: theme.space_lg, backgroundColor: theme.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  author: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  name: {
    flexShrink: 1,
    maxWidth: 150,
    fontSize: theme.font_size_subhead,
    color: theme.color_text_secondary,
  },
  creator: {
    flexShrink: 0,
    paddingHorizontal: 3,
    borderWidth: 1,
    borderColor: theme.brand_primary,
    borderRadius: theme.radius_xs,
    fontSize: theme.font_size_icontext,
    lineHeight: 13,
    color: theme.brand_primary,
  },
  time: { flexGrow: 1, flexShrink: 0 },
  content: { paddingVertical: 2 },
  target: { color: theme.color_text_caption },
  replies: { marginTop: 10, marginLeft: 40, gap: 10 },
  all: { alignSelf: 'flex-start', marginLeft: 32 },
  allText: { fontSize: theme.font_size_subhead, color: theme.brand_primary },
});
