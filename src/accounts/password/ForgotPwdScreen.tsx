/*
 * Chooses between several forms from the route parameters, the signed-in user and what has been
 * proved so far. A forced update sends phone, code and password in one request. A verified,
 * signed-in user sets the password directly; others first prove a phone number, which is kept in
 * `proved` and opens the password form. Refusals can send the user back to the phone step. The
 * order of the returns matters, since an earlier case hides the later ones.
 */
import { useRef, useState } from 'react';
import { useDispatch, useNavigation, useRoute, useShop, type ApiError } from '../../app/hub';
import { ActivityIndicator, BasePage, Toast, createStyles, theme } from '../../kit';
import type { FormObject } from '../../kit';
import { sha1 } from '../../platform/digests';
import { FormPage } from '../forms/FormPage';
import { useAfterLogin } from '../login/use-after-login';
import { useUserKnown } from '../use-user-known';
import { usePhoneProof } from '../verification/use-phone-proof';
import { PasswordUnsafeTip } from './PasswordUnsafeTip';
import { newPassword, passwordHint, passwordsDiffer, repeatedPassword } from './rows';

type PhoneName = 'mobile' | 'captcha' | 'code';
type PasswordName = 'password' | 'new_password';
type Name = PhoneName | PasswordName;

/**
 * Built once at module level, as these rows depend on no props or state.
 */
const passwordRows = [newPassword('password', '新密码'), repeatedPassword('new_password', '密码长度为空')];
const riskNotice = (force: boolean) =>
  ({ type: 'component', key: 'risk', component: <PasswordUnsafeTip force={force} /> }) as const;

/** Sets a new password without the old one: when it is forgotten or weak, or the server demands it. */
export default function ForgotPwdScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { params } = useRoute('ForgotPwd');
  const user = useShop((state) => state.user.baseUser);
  const userKnown = useUserKnown();
  const afterLogin = useAfterLogin();
  const form = useRef<FormObject<Record<Name, string>>>(null);
  const { rows: phoneRows } = usePhoneProof({ type: 4, form, codeMissing: '短信验证码不能为空' });
  // The phone number that passed the code check; an empty string means that none has, or that the
  // proof was used up.
  const [proved, setProved] = useState('');
  /**
   * The server has refused a new password on the login alone. That happens once an earlier one has arrived whose
   * response was lost; without this step the shopper could never leave the page.
   */
  const [mustProve, setMustProve] = useState(false);

  // A verified route isn't enough by itself: the user must also have loaded with an id, and the
  // server must not have refused the password on the login alone.
  const isKnown = params.verified && user.id !== undefined && !mustProve;
  // Shared by both ways of saving. A caller that came from a login continues that login; otherwise
  // the user returns to the previous screen.
  const done = () => {
    Toast.info('修改成功');
    if (params.afterLogin) afterLogin();
    else goBack();
  };

  // Stores the number that was sent with the code, so the later request names the same phone. A
  // rejected check leaves `proved` empty and the phone form in place.
  const provePhone = async ({ mobile, code }: Record<PhoneName, string>) => {
    const smsInfo = { phone_number: mobile, sms_verification_code: code };
    await dispatch({ type: 'user/checkSMSCode', payload: { smsInfo } });
    setProved(smsInfo.phone_number);
  };
  const setPassword = async ({ password, new_password }: Record<PasswordName, string>) => {
    if (password !== new_password) return Toast.info(passwordsDiffer);
    // The number just proved takes precedence over the account's own, which serves the signed-in
    // case where no proof was made.
    const pwdInfo = { new_password: sha1(new_password), phone_number: proved || user.mobile || '' };
    // A missing status counts as 500, so a failure without one changes no step. For example, 400
    // sets `mustProve` but keeps a proved number, so its password form stays; 403 also clears the
    // number, which leads back to the phone form; 401 and 500 leave both as they were.
    await dispatch({ type: 'user/forgotPwd', payload: { pwdInfo } }).catch((failure: ApiError) => {
      const { status = 500 } = failure;
      if (status < 500 && status !== 401) setMustProve(true);
      // The proof counts once.
      if (status === 403) setProved('');
      // Thrown again so that `done` isn't reached and the form's submit still fails.
      throw failure;
    });
    return done();
  };
  // Both `password` and `confirm` carry the same digest, because the two entries were compared
  // just before. The phone and its code travel in the same request, so this path uses neither
  // `proved` nor `mustProve`.
  const reset = async ({ mobile, code, password, new_password }: Record<Name, string>) => {
    if (password !== new_password) return Toast.info(passwordsDiffer);
    const digest = sha1(new_password);
    const userInfo = { password: digest, confirm: digest, phone: mobile, captcha: code };
    await dispatch({ type: 'user/resetPwd', payload: { userInfo } });
    return done();
  };

  // Tested first, so a forced update wins even when the route is also marked as verified.
  if (params.isForceUpdatePwd)
    return (
      <FormPage<Name>
        title="账号安全"
        ref={form}
        onSubmit={reset}
        packInputArray={[riskNotice(true), ...phoneRows, ...passwordRows]}
      />
    );
  if (isKnown)
    return (
      <FormPage<PasswordName>
        title="设置新密码"
        mustFinish
        note={passwordHint}
        onSubmit={setPassword}
        packInputArray={params.passwordUnsafe ? [...passwordRows, riskNotice(false)] : passwordRows}
      />
    );
  // Waits while it is still unknown who is signed in; without this, the phone form would show
  // briefly to a user who doesn't need it. Once that is known and there is no id, the code falls
  // through to the phone step.
  if (params.verified && !userKnown)
    return (
      <BasePage title="">
        <ActivityIndicator style={styles.waiting} />
      </BasePage>
    );
  // The key differs from that of the phone form below, so React mounts a fresh form instead of
  // reusing that one with its values.
  if (proved)
    return (
      <FormPage<PasswordName>
        key="password"
        title={params.passwordUnsafe ? '修改密码' : '忘记密码'}
        note={passwordHint}
        onSubmit={setPassword}
        packInputArray={passwordRows}
      />
    );
  return (
    <FormPage<Name>
      key="phone"
      title={params.passwordUnsafe ? '验证手机' : '忘记密码'}
      ref={form}
      submitText="下一步"
      onSubmit={provePhone}
      packInputArray={phoneRows}
    />
  );
}

const styles = createStyles({ waiting: { paddingTop: theme.space_xl } });
