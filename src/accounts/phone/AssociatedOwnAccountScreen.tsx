/*
 * Collects a phone number, its SMS code and the user's consent, then links the social sign-in
 * through one request. The answer decides the next screen: a failed sign-in stays here, a weak
 * password goes on to the password page, and otherwise the user follows the redirect path or the
 * usual way after a login.
 */
import { useRef, useState } from 'react';
import { isWechat, openLink, useDispatch, useIsFocusedRef, useNavigation, useRoute } from '../../app/hub';
import { Toast } from '../../kit';
import type { FormObject } from '../../kit';
import { FormPage } from '../forms/FormPage';
import { checkConsent, Consent } from '../login/Consent';
import { useAfterLogin } from '../login/use-after-login';
import { usePhoneProof } from '../verification/use-phone-proof';

type Values = Record<'mobile' | 'captcha' | 'code', string>;

/** After a first social sign-in: links it by phone number to an existing or new shop account. */
export default function AssociatedOwnAccountScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { params } = useRoute('AssociatedOwnAccount');
  const afterLogin = useAfterLogin();
  // A ref, so that `submit` reads the focus as it is after its request, not as it was when the
  // handler was created.
  const stillFocused = useIsFocusedRef();
  const [agreed, setAgreed] = useState(false);
  const form = useRef<FormObject<Values>>(null);
  const { rows, loginOf } = usePhoneProof({ type: 5, form });

  const submit = async (values: Values) => {
    // Checked before the request, so nothing is sent without consent.
    if (!checkConsent(agreed)) return;
    const { signedIn, passwordSafe } = await dispatch({
      type: 'user/associatedPhone',
      payload: { user: loginOf(values), isWechat },
    });
    // A request that resolves can still mean failure, so `signedIn` has to be read before going
    // on.
    Toast.info(signedIn ? '登录成功' : '登录失败');
    if (!signedIn) return;
    // A weak password comes before any redirect. The route's parameters are passed on, and
    // `afterLogin: true` makes the password page continue the login instead of going back.
    // `replace` takes this screen out of the history.
    if (!passwordSafe)
      navigation.replace('ForgotPwd', { ...params, passwordUnsafe: true, verified: true, afterLogin: true });
    else if (params.redirectPath && stillFocused.current)
      void openLink(params.redirectPath, navigation.dispatch);
    else afterLogin();
  };
  return (
    <FormPage<keyof Values>
      title="绑定手机"
      note="为了更好的提供服务，您需要绑定一个手机号"
      ref={form}
      submitText="确认"
      onSubmit={submit}
      packInputArray={[
        ...rows,
        {
          type: 'component',
          key: 'consent',
          component: (
            <Consent agreed={agreed} onChange={setAgreed}>
              已同意
            </Consent>
          ),
        },
      ]}
    />
  );
}
