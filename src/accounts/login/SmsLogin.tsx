import { useRef } from 'react';
import { useDispatch, useNavigation } from '../../app/hub';
import { PackForm } from '../../kit';
import type { FormObject } from '../../kit';
import { usePhoneProof } from '../verification/use-phone-proof';
import { checkConsent } from './Consent';
import { asWideAsFields } from './form';
import type { LoginFormProps } from './form';

type Values = Record<'mobile' | 'captcha' | 'code', string>;

export function SmsLogin({
  agreed,
  consent,
  authAppId,
  submitText = '登录',
  children,
  onDone,
}: LoginFormProps) {
  const dispatch = useDispatch();
  const { navigate, replace, route } = useNavigation();
  const form = useRef<FormObject<Values>>(null);
  const { rows, loginOf } = usePhoneProof({ type: 1, form });

  const submit = async (values: Values) => {
    if (!checkConsent(agreed)) return;
    const user = { ...loginOf(values), auth_app_id: authAppId };
    const { passwordSafe } = await dispatch({ type: 'user/fastLogin', payload: { user } });
    if (passwordSafe) onDone();
    // The partner's authorisation screen must stay below, waiting for the user's consent.
    else if (authAppId) navigate('ForgotPwd', { passwordUnsafe: true, verified: true });
    else replace('ForgotPwd', { ...route.params, passwordUnsafe: true, verified: true, afterLogin: true });
  };
  return (
    <PackForm<keyof Values>
      ref={form}
      submitText={submitText}
      submitContainer={asWideAsFields}
      onSubmit={submit}
      packInputArray={[...rows, { type: 'component', key: 'consent', component: consent }]}
    >
      {children}
    </PackForm>
  );
}
