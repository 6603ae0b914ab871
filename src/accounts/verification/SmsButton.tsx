import { useEffect, useRef, useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useDispatch, useShop, type Dispatch } from '../../app/hub';
import { createStyles, Pressable, Text, theme, Toast } from '../../kit';
import type { SmsInfo, SmsSendResult, SmsType } from '../records';

export interface SmsButtonProps {
  type?: SmsType;
  smsInfo: SmsInfo;
  /** The picture code has to be typed before. */
  needCaptcha?: boolean;
  isNeedCheckMobileFormat?: boolean;
  /** False: the number has an account already, which this code isn't for. */
  isAvailable?: boolean;
  /** In place of the toast with the server's reason. */
  errorCallback?: (error: string) => void;
  onSent?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const pause = 60;

function request(dispatch: Dispatch, type: SmsType, smsInfo: SmsInfo): Promise<SmsSendResult> {
  if (type === 5) return dispatch({ type: 'user/getThirdMobileCode', payload: { smsInfo } });
  if (type === 10) return dispatch({ type: 'user/getTradePhoneCode', payload: { smsInfo } });
  if (type === 11) return dispatch({ type: 'user/getTradeOrderCode', payload: { smsInfo } });
  return dispatch({ type: 'user/getMobileCode', payload: { smsInfo, type } });
}

/** Sends a code by text message, then waits a minute before it can send another. */
export function SmsButton({
  type = 1,
  smsInfo,
  needCaptcha,
  isNeedCheckMobileFormat = true,
  isAvailable = true,
  errorCallback,
  onSent,
  style,
  textStyle,
}: SmsButtonProps) {
  const dispatch = useDispatch();
  const captcha_token = useShop((state) => state.user.tokenCaptcha.captcha_token);
  const [sending, setSending] = useState(false);
  const [sent, setSent] = useState(false);
  const { secondsLeft, start } = useCountdown();
  const waits = secondsLeft > 0;

  // The picture has been answered: another code needs another one.
  const isOver = needCaptcha && sent && !waits;
  useEffect(() => {
    if (isOver) void dispatch({ type: 'user/getTokenCaptcha' });
  }, [isOver, dispatch]);

  const send = async () => {
    if (sending || waits) return undefined;
    const mobile = smsInfo.mobile.replace(/\s/g, '');
    if (isNeedCheckMobileFormat && !/^1\d{10}$/.test(mobile)) return Toast.info('请输入正确格式的手机号');
    if (needCaptcha && !smsInfo.captcha_answer) return Toast.info('请输入正确位数的验证码');
    if (!isAvailable) return Toast.info('该手机号已注册，可直接登陆');
    setSending(true);
    try {
      const result = await request(dispatch, type, { ...smsInfo, mobile, captcha_token });
      if (result.success) {
        Toast.info('验证码发送成功');
        start(pause);
        setSent(true);
        onSent?.();
      } else if (errorCallback) errorCallback(result.error);
      else Toast.info(result.error);
    } catch {
      // The shopper has been told.
    }
    return setSending(false);
  };

  const again = sent ? '重新获取' : '发送验证码';
  const label = waits ? `${secondsLeft}s后重新发送` : again;
  return (
    <Pressable
      role="button"
      name={label}
      disabled={waits || sending}
      onPress={send}
      style={[styles.button, style]}
    >
      <Text style={[styles.text, waits && styles.waiting, textStyle]}>{label}</Text>
    </Pressable>
  );
}

/** Counts by the clock, so that a phone that slept meanwhile shows the right number. */
function useCountdown() {
  const deadline = useRef(0);
  const [secondsLeft, setSecondsLeft] = useState(0);
  const runs = secondsLeft > 0;
  useEffect(() => {
    if (!runs) return undefined;
    const timer = setInterval(
      () => setSecondsLeft(Math.max(0, Math.ceil((deadline.current - Date.now()) / 1000))),
      1000,
    );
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
