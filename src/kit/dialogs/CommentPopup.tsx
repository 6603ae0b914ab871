import { useState } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { Button } from '../controls/Button';
import { ControlledTextInput } from '../forms/ControlledTextInput';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Modal } from './Modal';

interface CommentPopupProps {
  visible: boolean;
  /** Called when the user dismisses the sheet. */
  onClose(): void;
  /** Called on send with the text as typed, even if it is empty. */
  returnInfo(text: string): void;
  /** The name of the person replied to; absent for a new comment. */
  commentatorName?: string;
  style?: StyleProp<ViewStyle>;
}
const MAX_LENGTH = 500;

/** A sheet for writing a comment or a reply. */
export function CommentPopup({ visible, onClose, returnInfo, commentatorName, style }: CommentPopupProps) {
  const [text, setText] = useState('');
  const [sentText, setSentText] = useState<string>();
  // The draft survives closing the sheet, and is cleared once it is sent.
  if (!visible && text && text === sentText) {
    setText('');
    setSentText(undefined);
  }
  const send = () => {
    setSentText(text);
    returnInfo(text);
  };
  const title = commentatorName ? `回复 ${commentatorName}` : '评论';
  return (
    <Modal popup visible={visible} name={title} maskClosable onClose={onClose} style={[styles.sheet, style]}>
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Button type="primary" size="small" style={styles.send} textStyle={styles.sendText} onClick={send}>
          发送
        </Button>
      </View>
      <ControlledTextInput
        name={title}
        value={text}
        onChange={setText}
        multiline
        focused={visible}
        maxLength={MAX_LENGTH}
        placeholder="请输入您的内容"
        style={styles.input}
      />
      <Text kind="note" style={styles.count}>
        {text.length}/{MAX_LENGTH}
      </Text>
    </Modal>
  );
}

const styles = createStyles({
  sheet: { minHeight: 118, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  header: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderStyle: 'solid',
    borderColor: theme.color_border,
  },
  title: { flexShrink: 1, fontSize: theme.font_size_base, color: theme.color_text_secondary },
  send: { width: 64, height: 28, borderRadius: 2, paddingHorizontal: 0 },
  sendText: { fontSize: theme.font_size_caption },
  input: { minHeight: 80, paddingHorizontal: 12, paddingVertical: 12, textAlignVertical: 'top' },
  count: { alignSelf: 'flex-end', marginRight: 12, marginBottom: 8 },
});
