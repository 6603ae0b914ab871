import { useState, type RefObject } from 'react';
import { getChannel } from '../../app/hub';
import type { FormObject } from '../../kit';
import type { Field } from '../forms/field';
import type { SmsForm, SmsType } from '../records';
import { pictureField } from './ImageCaptcha';
import { SmsButton } from './SmsButton';
import { useOnCaptchaChange } from './use-on-captcha-change';

type ProofName = 'mobile' | 'captcha' | 'code';

interface PhoneProofOptions {
  type: SmsType;
  /** The form that contains the rows. */
  form: RefObject<Pick<FormObject<Record<ProofName, string>>, 'resetFields'> | null>;
  /** A number that is already known is shown read-only. */
  known?: string;
  phoneText?: string;
  /** The error shown for an empty phone number field. */
  phoneMissing?: string;
  /** The error shown for an empty code field. */
  codeMissing?: string;
  isAvailable?: (mobile: string) => boolean;
  onPhoneBlur?: (mobile: string) => void;
}

const badNumber = '请输入正确格式的手机号';

/** The three rows that verify a phone number: the number, the captcha and the SMS code. */
export function usePhoneProof({
  type,
  form,
  known,
  phoneText = '请输入手机号',
  phoneMissing = badNumber,
  codeMissing = '验证码不能为空',
  isAvailable = () => true,
  onPhoneBlur,
}: PhoneProofOptions) {
  const [typed, setTyped] = useState('');
  const [answer, setAnswer] = useState('');
  /** The phone number and captcha answer of the last code request. */
  const [sent, setSent] = useState({ mobile: '', answer: '' });
  const mobile = known ?? typed;

  useOnCaptchaChange(() => {
    form.current?.resetFields(['captcha']);
    setAnswer('');
  });

  const isSent = sent.mobile !== '' && sent.mobile === mobile;
  const rows: Field<ProofName>[] = [
    {
      name: 'mobile',
      text: phoneText,
      content: 'phone',
      value: known,
      editable: known === undefined,
      onchange: setTyped,
      onInputBlur: onPhoneBlur,
      rules:
        known === undefined
          ? [
              { required: true, message: phoneMissing },
              { pattern: /^1[3-9]\d{9}$/, message: badNumber },
            ]
          : [],
    },
    {
      ...pictureField('captcha'),
      onchange: setAnswer,
      // The captcha is needed only to send the code; its picture may have changed by the time of submitting.
      ...(isSent && { rules: [] }),
    },
    {
      name: 'code',
      text: '短信验证码',
      content: 'messageCode',
      maxLength: 8,
      rules: [{ required: true, message: codeMissing }],
      operateEle: () => (
        <SmsButton
          type={type}
          smsInfo={{ mobile, captcha_answer: answer }}
          needCaptcha={known === undefined}
          isNeedCheckMobileFormat={known === undefined}
          isAvailable={isAvailable(mobile)}
          onSent={() => setSent({ mobile, answer })}
        />
      ),
    },
  ];
  /** Converts the form's values to a login request. */
  const loginOf = (values: Record<ProofName, string>): SmsForm => ({
    phone_number: values.mobile,
    captcha: values.captcha || sent.answer,
    verification_code: values.code,
    register_channel: getChannel(),
  });
  return { rows, loginOf };
}
