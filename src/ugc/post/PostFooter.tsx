/*
 * Switches a post's bottom bar between action buttons and a text field for comments and replies.
 * The parent owns `mode` and is asked to change it through `onMode`; the drafts live here, one for
 * comments and one for the current reply. A draft keeps the field open even after it loses focus.
 * Sending checks the text and dispatches it, and only success removes the sent text and calls
 * `onSent`, so a failed text can be sent again.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { alreadyReported, linkTo, useDispatch, withoutSent } from '../../app/hub';
import { Pressable, Svg, Toast, createStyles, theme, useLatest } from '../../kit';
import type { InputMode } from '../comments/CommentInputBar';
import {
  Addressee,
  CommentField,
  HideKeyboard,
  InputBarFrame,
  Prompt,
  SendButton,
} from '../comments/InputParts';
import { CountButton, LikeButton } from '../common/CountButton';
import type { PostDetail } from '../records';
import { MAX_COMMENT_LENGTH } from '../tables';
import { hasEmoji } from '../text';

interface PostFooterProps {
  post: PostDetail;
  /**
   * An empty object means neither writing nor replying.
   */
  mode: InputMode;
  onMode(mode: InputMode): void;
  /** Called when the user wants to comment. May open the login. */
  onWrite(): void;
  onSent(): void;
}

/** The like, comment and favourite buttons. The input replaces them while it is focused or has text. */
export function PostFooter({
  post,
  mode: { inputting, addressee },
  onMode,
  onWrite,
  onSent,
}: PostFooterProps) {
  const dispatch = useDispatch();
  const { id, voted, saved = false } = post;
  const [commentInput, setCommentInput] = useState('');
  // A reply's text is cleared when the addressee changes.
  const [replyInput, setReplyInput] = useState({ to: addressee?.id, text: '' });
  // Set while rendering, so React renders again before the old text can appear under the new
  // addressee. The condition is false in that second pass, which prevents a loop. Without an
  // addressee nothing is cleared, so returning to the same one brings the reply back.
  if (addressee && replyInput.to !== addressee.id) setReplyInput({ to: addressee.id, text: '' });
  const content = addressee ? replyInput.text : commentInput;
  const setContent = (text: string) =>
    addressee ? setReplyInput({ to: addressee.id, text }) : setCommentInput(text);
  /** Closes the input for a text that was accepted, unless the shopper is writing the next one. */
  const close = useLatest((sentText: string, sentTo: number | undefined) => {
    // The text or the addressee may have changed while the request ran; the field then stays open.
    if (content === sentText && addressee?.id === sentTo) onMode({});
  });

  function send() {
    if (!content) return;
    // A text of exactly the maximum length still passes.
    if (content.length > MAX_COMMENT_LENGTH) return Toast.info(`回复评论不可超过${MAX_COMMENT_LENGTH}字`);
    if (hasEmoji(content)) return Toast.info('评论暂不支持表情符号');
    const to = addressee?.id;
    // On post 7, a reply to comment 12 sends type 1 and target 12; a plain comment sends type 0
    // and target 7.
    const payload = { bizType: addressee ? 1 : 0, targetId: to ?? id, content } as const;
    dispatch({ type: 'ugc/addComment', payload }).then(() => {
      Toast.info(addressee ? '回复成功' : '评论成功');
      close(content, to);
      // A function, because it is applied to the text as it is now, which may differ from the one
      // sent. A reply draft that belongs to another addressee by then isn't touched.
      const empty = withoutSent(content);
      if (!addressee) setCommentInput(empty);
      else setReplyInput((reply) => (reply.to === to ? { to, text: empty(reply.text) } : reply));
      onSent();
    }, alreadyReported);
  }
  function hideKeyboard() {
    Keyboard.dismiss();
    // Keeps the addressee, so a reply that was started doesn't turn into a plain comment.
    onMode({ addressee });
  }

  if (inputting || content)
    return (
      <InputBarFrame above={addressee && <Addressee remark={addressee} onPress={hideKeyboard} />}>
        <CommentField
          addressee={addressee}
          text={content}
          focused={!!inputting}
          onChange={setContent}
          onFocus={() => onMode({ addressee, inputting: true })}
          onBlur={() => onMode({ addressee })}
        />
        {inputting && <HideKeyboard onPress={hideKeyboard} />}
        <SendButton text={content} onPress={send} />
      </InputBarFrame>
    );
  return (
    <InputBarFrame>
      <Prompt onPress={onWrite} />
      <LikeButton
        large
        icon="tiezizan"
        voted={voted}
        count={post.votedNum}
        onLike={() => void dispatch({ type: 'ugc/toggleThumbs', payload: { id, voted: !voted } })}
      />
      <CountButton
        large
        icon="tiezipinglun"
        word="评论"
        count={post.remarkNum}
        link={linkTo('CommentList', { id })}
      />
      <Pressable
        role="checkbox"
        name="收藏"
        checked={saved}
        onPress={() => void dispatch({ type: 'ugc/toggleCollect', payload: { id, saved: !saved } })}
        style={styles.collect}
      >
        <Svg type="tiezishoucang" size={24} color={saved ? theme.brand_primary : theme.color_text_disabled} />
      </Pressable>
    </InputBarFrame>
  );
}

const styles = createStyles({
  collect: { width: 36, height: 40, alignItems: 'center', justifyContent: 'center' },
});
