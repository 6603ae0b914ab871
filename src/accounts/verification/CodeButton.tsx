import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useOneAtATime } from '../../app/hub';
import { createStyles, Pressable, Text, theme, Toast } from '../../kit';
import type { SmsSendResult } from '../records';
import { useResendTimer } from './use-resend-timer';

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

/** Requests a code, then counts down a minute before allowing another request. */
export function CodeButton({ send, onSent, onReady, errorCallback, style, textStyle }: CodeButtonProps) {
  const { isBusy, oneAtATime } = useOneAtATime();
  const { secondsLeft, wasSent, start } = useResendTimer(onReady);
  const waits = secondsLeft > 0;

  const press = oneAtATime(async () => {
    const result = await send();
    if (result?.success) {
      Toast.info('验证码发送成功');
      start();
      onSent?.();
    } else if (result) (errorCallback ?? Toast.info)(result.error);
  });

  const again = wasSent ? '重新获取' : '发送验证码';
  const label = waits ? `${secondsLeft}s后重新发送` : again;
  return (
    <Pressable
      role="button"
      name={label}
      disabled={waits || isBusy}
      onPress={press}
      style={[styles.button, style]}
    >
      <Text style={[styles.text, waits && styles.waiting, textStyle]}>{label}</Text>
    </Pressable>
  );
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
