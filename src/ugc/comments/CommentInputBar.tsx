import { useState } from 'react';
import { isWeb } from '../../app/hub';
import { Toast } from '../../kit';
import type { PostComment } from '../records';
import { MAX_COMMENT_LENGTH } from '../tables';
import { hasEmoji } from '../text';
import { Addressee, CommentField, HideKeyboard, InputBarFrame, Prompt, SendButton } from './InputParts';

export interface InputMode {
  /** The field is open. */
  inputting?: boolean;
  /** The comment or reply that the next send answers. It stays when the field is only closed. */
  addressee?: PostComment;
}

interface CommentInputBarProps {
  mode: InputMode;
  onMode(mode: InputMode): void;
  /** Resolves with whether the server has taken the text. */
  onSubmit(text: string): Promise<boolean>;
}

function faultOf(text: string) {
  if (hasEmoji(text)) return '回复暂不支持表情符号';
  if (!text.trim()) return '评论内容不可为空!';
  return text.trim().length > MAX_COMMENT_LENGTH ? `评论内容不能超过${MAX_COMMENT_LENGTH}字符!` : undefined;
}

/** One text for whomever it is addressed to. It stays until the server has taken it. */
export function CommentInputBar({ mode: { inputting, addressee }, onMode, onSubmit }: CommentInputBarProps) {
  const [replyText, setReplyText] = useState('');
  const hideInput = () => onMode({ addressee });

  async function send() {
    if (!inputting && !replyText) return;
    const fault = faultOf(replyText);
    if (fault) Toast.info(fault);
    else if (await onSubmit(replyText)) setReplyText('');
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
            // In a browser every press of a button takes the focus first.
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
