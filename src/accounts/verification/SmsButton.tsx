import { useDispatch, useShop, type Dispatch } from '../../app/hub';
import { Toast } from '../../kit';
import type { SmsInfo, SmsSendResult, SmsType } from '../records';
import { CodeButton, type CodeButtonProps } from './CodeButton';

export interface SmsButtonProps extends Omit<CodeButtonProps, 'send' | 'onReady'> {
  type?: SmsType;
  smsInfo: SmsInfo;
  /** The captcha must be answered first. */
  needCaptcha?: boolean;
  isNeedCheckMobileFormat?: boolean;
  /** The required length of the number; checked along with its format. */
  length?: number;
  /** False if the number is already registered and this code requires an unregistered one. */
  isAvailable?: boolean;
}

function request(dispatch: Dispatch, type: SmsType, smsInfo: SmsInfo): Promise<SmsSendResult> {
  if (type === 5) return dispatch({ type: 'user/getThirdMobileCode', payload: { smsInfo } });
  if (type === 10) return dispatch({ type: 'user/getTradePhoneCode', payload: { smsInfo } });
  if (type === 11) return dispatch({ type: 'user/getTradeOrderCode', payload: { smsInfo } });
  return dispatch({ type: 'user/getMobileCode', payload: { smsInfo, type } });
}

/** Sends an SMS code to the typed phone number. */
export function SmsButton({
  type = 1,
  smsInfo,
  needCaptcha,
  isNeedCheckMobileFormat = true,
  length,
  isAvailable = true,
  ...button
}: SmsButtonProps) {
  const dispatch = useDispatch();
  const captcha_token = useShop((state) => state.user.tokenCaptcha.captcha_token);

  const send = async () => {
    const { mobile } = smsInfo;
    const refuse = (reason: string) => void Toast.info(reason);
    const isWellFormed = /^1\d{10}$/.test(mobile) && (!length || mobile.length === length);
    if (isNeedCheckMobileFormat && !isWellFormed) return refuse('请输入正确格式的手机号');
    if (needCaptcha && !smsInfo.captcha_answer) return refuse('请输入正确位数的验证码');
    if (!isAvailable) return refuse('该手机号已注册，可直接登陆');
    // Gift-card codes need no captcha.
    const isForCard = type === 10 || type === 11;
    return request(dispatch, type, isForCard ? smsInfo : { ...smsInfo, mobile, captcha_token });
  };
  // A captcha is valid once: the next code needs a new picture.
  const renewCaptcha = () => void (needCaptcha && dispatch({ type: 'user/getTokenCaptcha' }));
  return <CodeButton {...button} send={send} onReady={renewCaptcha} />;
}
