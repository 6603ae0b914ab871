import { useState } from 'react';
import { isWeb, withoutSent } from '../../app/hub';
import { Toast, useLatest } from '../../kit';
import type { PostComment } from '../records';
import { MAX_COMMENT_LENGTH } from '../tables';
import { hasEmoji } from '../text';
import { Addressee, CommentField, HideKeyboard, InputBarFrame, Prompt, SendButton } from './InputParts';

export interface InputMode {
  /** The field is open. */
  inputting?: boolean;
  /** The comment or reply being replied to. Kept when the field closes. */
  addressee?: PostComment;
}

interface CommentInputBarProps {
  mode: InputMode;
  onMode(mode: InputMode): void;
  /** Resolves with whether the server accepted the text. */
  onSubmit(text: string): Promise<boolean>;
}

function validationErrorOf(text: string) {
  if (hasEmoji(text)) return '回复暂不支持表情符号';
  if (!text.trim()) return '评论内容不可为空!';
  return text.trim().length > MAX_COMMENT_LENGTH ? `评论内容不能超过${MAX_COMMENT_LENGTH}字符!` : undefined;
}

/** The text is shared by all addressees, and cleared only after the server accepts it. */
export function CommentInputBar({ mode: { inputting, addressee }, onMode, onSubmit }: CommentInputBarProps) {
  const [replyText, setReplyText] = useState('');
  const hideInput = () => onMode({ addressee });
  /** Closes the field for a text that was accepted, unless the shopper is writing the next one. */
  const close = useLatest((sentText: string, sentTo: PostComment | undefined) => {
    if (replyText === sentText && addressee === sentTo) onMode({});
  });

  async function send() {
    if (!inputting && !replyText) return;
    const fault = validationErrorOf(replyText);
    if (fault) return Toast.info(fault);
    if (!(await onSubmit(replyText))) return;
    close(replyText, addressee);
    setReplyText(withoutSent(replyText));
  }

  return (
    <InputBarFrame above={inputting && addressee && <Addressee remark={addressee} onPress={hideInput} />}>
      {inputting ? (
        <>
          <CommentField
            addressee={addressee}
            text={replyText}
            focused
            onChange={setReplyText}
            // Not on the web, where pressing any button blurs the field first.
            onBlur={isWeb ? undefined : hideInput}
          />
          <HideKeyboard onPress={hideInput} />
        </>
      ) : (
        <Prompt text={replyText} onPress={() => onMode({ inputting: true })} />
      )}
      <SendButton text={replyText} onPress={send} />
    </InputBarFrame>
  );
}
