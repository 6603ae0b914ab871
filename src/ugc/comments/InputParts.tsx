/*
 * Supplies the pieces of a comment input bar: the frame, the closed prompt, the addressee line,
 * the text field and the buttons to hide the keyboard and to send. They hold no text of their own,
 * since text and callbacks come in as props. Only the keyboard's height and the loading state of
 * the send action are read from hooks. The field and the send button use the same length limit, so
 * they agree on what is too long.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useEffectState } from '../../app/hub';
import {
  Avatar,
  Pressable,
  Svg,
  Text,
  createStyles,
  getBorderStyle,
  safeBottom,
  theme,
  useKeyboardHeight,
} from '../../kit';
import { nameOf } from '../common/AuthorLink';
import { GrowingInput } from '../common/GrowingInput';
import type { PostComment } from '../records';
import { MAX_COMMENT_LENGTH } from '../tables';

// Parts shared by the input bars of the post and the comment lists.

/** The bottom bar. It stays above the keyboard. */
export function InputBarFrame({ above, children }: { above?: ReactNode; children: ReactNode }) {
  // A height of 0 falls through `||` below to the safe area: at 300 the padding is 300, at 0 it is
  // `safeBottom`.
  const keyboard = useKeyboardHeight();
  return (
    <View style={[styles.bar, { paddingBottom: keyboard || safeBottom }]}>
      {above}
      <View style={styles.line}>{children}</View>
    </View>
  );
}

/** The closed field. Shows any unsent text, and opens the field on a tap. */
export const Prompt = ({ text, onPress }: { text?: string; onPress(): void }) => (
  <Pressable role="button" name={text || '写评论...'} onPress={onPress} style={[styles.box, styles.prompt]}>
    {!text && <Svg type="xiepinglun" size={16} color={theme.color_text_placeholder} />}
    <Text numberOfLines={1} style={[styles.shrinking, !text && styles.grey]}>
      {text || '写评论...'}
    </Text>
  </Pressable>
);

/**
 * Names the person being answered. The name may shrink and is cut to one line, so that a long
 * nickname doesn't widen the row.
 */
export const Addressee = ({ remark, onPress }: { remark: PostComment; onPress(): void }) => (
  <Pressable role="button" name={`回复${nameOf(remark)}：`} tight onPress={onPress} style={styles.addressee}>
    <Text style={styles.grey}>回复</Text>
    <Avatar uri={remark.avatar} size={24} />
    <Text numberOfLines={1} style={styles.shrinking}>
      {nameOf(remark)}：
    </Text>
  </Pressable>
);

interface CommentFieldProps {
  /**
   * Undefined when nobody in particular is addressed. The field then shows the general prompt.
   */
  addressee: PostComment | undefined;
  text: string;
  focused: boolean;
  onChange(text: string): void;
  onFocus?(): void;
  onBlur?(): void;
}

/**
 * The focus state and the callbacks pass straight through to the input. One string serves as both
 * its name and its placeholder, so the two can't disagree about who is being answered.
 */
export function CommentField({ addressee, text, ...field }: CommentFieldProps) {
  const name = addressee ? `回复${nameOf(addressee)}` : '写评论';
  return (
    <View style={styles.box}>
      <GrowingInput
        // Keyed by addressee, so that a new addressee remounts and refocuses the field.
        key={addressee?.id}
        {...field}
        name={name}
        placeholder={name}
        value={text}
        maxLength={MAX_COMMENT_LENGTH}
        style={styles.input}
      />
    </View>
  );
}

/**
 * Only passes the tap on: the owner must do the closing.
 */
export const HideKeyboard = ({ onPress }: { onPress(): void }) => (
  <Pressable role="button" name="收起键盘" onPress={onPress} style={styles.button}>
    <Svg type="jianpanshouqi" size={20} color={theme.color_text_secondary} />
  </Pressable>
);

/** Grey without text, but never disabled: a press shows what is wrong. */
export function SendButton({ text, onPress }: { text: string; onPress(): void }) {
  // Follows the action type that `CommentsPage` dispatches to send, so the button turns grey while
  // a comment is on its way.
  const { loading } = useEffectState('ugc/addComment');
  // Decides the colour only. A press calls `onPress` in any case, so the owner must itself handle
  // empty text, text over the limit and a second press during sending. Text of exactly the maximum
  // length still counts as ready.
  const isReady = !!text && text.length <= MAX_COMMENT_LENGTH && !loading;
  return (
    <Pressable role="button" name="发表" onPress={onPress} style={styles.button}>
      <Text kind="heading" style={isReady ? styles.ready : styles.grey}>
        发表
      </Text>
    </Pressable>
  );
}

const styles = createStyles({
  bar: { paddingHorizontal: theme.space_md, backgroundColor: theme.white, ...getBorderStyle('top') },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, paddingVertical: 6 },
  box: {
    flex: 1,
    minHeight: 40,
    justifyContent: 'center',
    paddingVertical: theme.space_sm,
    paddingHorizontal: 14,
    borderRadius: 20,
    backgroundColor: theme.fill_grey,
  },
  prompt: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: 6 },
  input: { lineHeight: 22, maxHeight: 110 },
  addressee: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: theme.space_sm },
  button: { minWidth: 32, height: 40, alignItems: 'center', justifyContent: 'center' },
  shrinking: { flexShrink: 1 },
  grey: { color: theme.color_text_placeholder },
  ready: { color: theme.brand_primary },
});
