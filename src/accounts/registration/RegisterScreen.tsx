/*
 * Registers an account from a phone number, its SMS code and a password. Leaving the phone field
 * asks the server whether the number exists; numbers found to be registered are remembered in
 * `taken`, which feeds back into the phone rows as their availability test. Submitting sends the
 * password as a SHA-1 digest and returns to the previous screen.
 */
import { useRef, useState } from 'react';
import { alreadyReported, getChannel, useDispatch, useNavigation } from '../../app/hub';
import { Toast } from '../../kit';
import type { FormObject } from '../../kit';
import { sha1 } from '../../platform/digests';
import { FormPage } from '../forms/FormPage';
import { PasswordHint } from '../password/PasswordHint';
import { newPassword } from '../password/rows';
import { usePhoneProof } from '../verification/use-phone-proof';

type Values = Record<'mobile' | 'captcha' | 'code' | 'password', string>;

export default function RegisterScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const form = useRef<FormObject<Values>>(null);
  /** Phone numbers that the server has reported as already registered. */
  const [taken, setTaken] = useState<readonly string[]>([]);

  // An empty field is skipped, so passing through it sends no request.
  const check = async (mobile: string) => {
    if (!mobile) return;
    const { existing } = await dispatch({ type: 'user/mobileAvailable', payload: { mobile } });
    if (!existing) return;
    // The updater form keeps numbers added by overlapping checks. A number checked twice is listed
    // twice, which doesn't affect `includes`.
    setTaken((numbers) => [...numbers, mobile]);
    Toast.info('该手机号已注册，可直接登陆');
  };
  const { rows } = usePhoneProof({
    type: 2,
    form,
    phoneMissing: '输入正确格式的手机号',
    codeMissing: '短信验证码不能为空',
    // A number counts as available until a check has reported it, so a slow or failed check
    // doesn't mark it as taken.
    isAvailable: (mobile) => !taken.includes(mobile),
    // The check isn't awaited by the field, so its rejection has to be caught here.
    onPhoneBlur: (mobile) => void check(mobile).catch(alreadyReported),
  });

  const submit = async ({ mobile, code, password }: Values) => {
    const registerInfo = {
      register_channel: getChannel(),
      captcha: code,
      password: sha1(password),
      phone: mobile,
    };
    // A rejection leaves the form open, without the success message.
    await dispatch({ type: 'user/register', payload: { registerInfo } });
    Toast.info('注册成功');
    goBack();
  };
  return (
    <FormPage<keyof Values>
      title="注册"
      ref={form}
      submitText="注册"
      onSubmit={submit}
      packInputArray={[
        ...rows,
        newPassword('password', '请设置密码'),
        { type: 'component', key: 'hint', component: <PasswordHint /> },
      ]}
    />
  );
}
