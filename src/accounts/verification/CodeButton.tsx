import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { alreadyReported } from '../../app/hub';
import { createStyles, Pressable, Text, theme, Toast } from '../../kit';
import type { SmsSendResult } from '../records';

export interface CodeButtonProps {
  /** Requests the code. Resolves with undefined if its own validation fails. */
  send: () => Promise<SmsSendResult | undefined>;
  onSent?: () => void;
  /** Called when another code may be requested. */
  onReady?: () => void;
  /** Replaces the default toast with the server's reason. */
  errorCallback?: (error: string) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const RESEND_DELAY_S = 60;

/** Requests a code, then counts down a minute before allowing another request. */
export function CodeButton({ send, onSent, onReady, errorCallback, style, textStyle }: CodeButtonProps) {
  const [sending, setSending] = useState(false);
  const [sent, setSent] = useState(false);
  const { secondsLeft, start } = useCountdown(() => onReady?.());
  const waits = secondsLeft > 0;

  const press = async () => {
    if (sending || waits) return;
    setSending(true);
    try {
      const result = await send();
      if (result?.success) {
        Toast.info('验证码发送成功');
        start(RESEND_DELAY_S);
        setSent(true);
        onSent?.();
      } else if (result) (errorCallback ?? Toast.info)(result.error);
    } catch (failure) {
      alreadyReported(failure);
    }
    setSending(false);
  };

  const again = sent ? '重新获取' : '发送验证码';
  const label = waits ? `${secondsLeft}s后重新发送` : again;
  return (
    <Pressable
      role="button"
      name={label}
      disabled={waits || sending}
      onPress={press}
      style={[styles.button, style]}
    >
      <Text style={[styles.text, waits && styles.waiting, textStyle]}>{label}</Text>
    </Pressable>
  );
}

/** Counts against the clock, so that the number is right after the phone has slept. */
function useCountdown(onEnd: () => void) {
  const deadline = useRef(0);
  const [secondsLeft, setSecondsLeft] = useState(0);
  const runs = secondsLeft > 0;
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!runs) return undefined;
    const timer = setInterval(() => {
      const left = Math.max(0, Math.ceil((deadline.current - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left === 0) end();
    }, 1000);
    return () => clearInterval(timer);
  }, [runs]);
  const start = (seconds: number) => {
    deadline.current = Date.now() + seconds * 1000;
    setSecondsLeft(seconds);
  };
  return { secondsLeft, start };
}

const styles = createStyles({
  button: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: theme.space_md,
    marginLeft: theme.space_sm,
    borderLeftWidth: 1,
    borderLeftColor: theme.border_color_base,
  },
  text: { fontSize: theme.font_size_base, color: theme.brand_primary },
  waiting: { color: theme.color_text_caption },
});
