import { useRef, useState } from 'react';
import { View } from 'react-native';
import { linkTo, plainNumber, trackAnalyticsEvent, useDispatch, useNavigation, useShop } from '../../app/hub';
import { PackForm, Pressable, Text, createStyles, theme } from '../../kit';
import type { FormObject } from '../../kit';
import { PasswordUnsafeTip } from '../password/PasswordUnsafeTip';
import { pictureField } from '../verification/ImageCaptcha';
import { useOnCaptchaChange } from '../verification/use-on-captcha-change';
import { checkConsent } from './Consent';
import { asWideAsFields } from './form';
import type { LoginFormProps } from './form';

type Values = Record<'loginBy' | 'captcha_answer' | 'password', string>;

export function LoginForm({
  agreed,
  consent,
  authAppId,
  submitText = '登录',
  children,
  onDone,
}: LoginFormProps) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const needCaptcha = useShop((state) => state.user.accountLoginNeedCaptcha);
  const [passwordSafe, setPasswordSafe] = useState(true);
  const form = useRef<FormObject<Values>>(null);
  useOnCaptchaChange(() => form.current?.resetFields(['captcha_answer']));

  const changePassword = () => {
    setPasswordSafe(true);
    navigate('ForgotPwd', { passwordUnsafe: true });
  };
  const register = linkTo('ArticleWebView', {
    title: '用户协议',
    article: 'registerNotes',
    useArticleTitle: true,
    target: 'Register',
  });

  const submit = async ({ loginBy, captcha_answer, password }: Values) => {
    if (!checkConsent(agreed)) return;
    if (!authAppId) trackAnalyticsEvent({ eventId: '点击登录', eventType: '点击事件', pageName: '登录页' });
    const user = { loginBy: plainNumber(loginBy), password, ...(needCaptcha && { captcha_answer }) };
    const outcome = await dispatch({ type: 'user/checkPwdUpdate', payload: { user } });
    if (outcome.passwordChallenge) {
      form.current?.resetFields();
      navigate('ForgotPwd', { isForceUpdatePwd: true });
    } else if (outcome.passwordSafe === false) setPasswordSafe(false);
    else onDone();
  };

  const changeLink = passwordSafe ? null : (
    <Pressable role="link" name="修改密码" onPress={changePassword} style={styles.change}>
      <Text style={styles.red}>修改密码</Text>
    </Pressable>
  );
  return (
    <PackForm<keyof Values>
      ref={form}
      submitText={submitText}
      submitContainer={asWideAsFields}
      onSubmit={submit}
      packInputArray={[
        {
          name: 'loginBy',
          text: '手机号',
          content: 'account',
          rules: [{ required: true, message: '账号不能为空' }],
          onInputBlur(typed) {
            const username = plainNumber(typed);
            if (username) void dispatch({ type: 'user/checkAccountLoginNeedCaptcha', payload: { username } });
          },
        },
        ...(needCaptcha ? [pictureField('captcha_answer')] : []),
        {
          name: 'password',
          text: '密码',
          secureTextEntry: true,
          rules: [{ required: true, message: '密码不能为空' }],
          operateEle: () => changeLink,
        },
        {
          type: 'component',
          key: 'links',
          component: passwordSafe ? (
            <View style={styles.links}>
              {authAppId ? (
                <View />
              ) : (
                <Pressable name="注册" link={register} style={styles.link}>
                  <Text>注册</Text>
                </Pressable>
              )}
              <Pressable
                name="忘记密码"
                link={linkTo('ForgotPwd')}
                onPress={() => form.current?.resetFields()}
                style={styles.link}
              >
                <Text>忘记密码</Text>
              </Pressable>
            </View>
          ) : (
            <PasswordUnsafeTip />
          ),
        },
        { type: 'component', key: 'consent', component: consent },
      ]}
    >
      {children}
    </PackForm>
  );
}

const styles = createStyles({
  change: { height: 44, justifyContent: 'center', paddingHorizontal: theme.space_md },
  red: { color: theme.brand_primary },
  links: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: theme.space_md },
  link: { height: 44, justifyContent: 'center' },
});
