import { useEffect, useState } from 'react';
import { View, useWindowDimensions } from 'react-native';
import { isIOS, isWeb, useDispatch, useNavigation, useRoute, useShop } from '../../app/hub';
import { BasePage, Button, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { getDeviceId } from '../../platform/app-info';
import type { SocialLoginOutcome } from '../records';
import { ThirdLogin } from '../social/ThirdLogin';
import { Consent } from './Consent';
import { asWideAsFields } from './form';
import { useAfterLogin } from './use-after-login';
import { useKeyboardOpen } from './use-keyboard-open';
import { loginWays } from './ways';

export default function LoginScreen() {
  const dispatch = useDispatch();
  const { navigate, replace } = useNavigation();
  const { key, routeName, params } = useRoute('Login', 'AccountLogin', 'FastLogin');
  const afterLogin = useAfterLogin();
  const [chosen, setChosen] = useState(routeName === 'FastLogin' ? 1 : 0);
  const [agreed, setAgreed] = useState(false);
  const { enableGuestLogin, disableThirdLogin } = useShop(({ user, common }) => ({
    enableGuestLogin: isIOS && user.loginInfo?.enableGuestLogin,
    disableThirdLogin: isWeb || common.disableThirdLogin,
  }));
  useEffect(() => {
    if (isIOS) void dispatch({ type: 'user/getLoginInfo' });
  }, [dispatch]);

  const enterAsGuest = async () => {
    const deviceId = await getDeviceId();
    if (await dispatch({ type: 'user/guestLogin', payload: { deviceId } })) afterLogin();
  };
  const onSocialAnswer = ({ signedIn, passwordSafe }: SocialLoginOutcome) => {
    if (!signedIn) navigate('AssociatedOwnAccount', { ...params, prev: key });
    else if (passwordSafe) afterLogin();
    else replace('ForgotPwd', { ...params, passwordUnsafe: true, verified: true, afterLogin: true });
  };

  // With the keyboard open there is room only for the fields; small phones also hide the shop's name.
  const hasRoom = !useKeyboardOpen();
  const isTall = useWindowDimensions().height >= 600;
  const { Form } = loginWays[chosen]!;
  // The mobile site's password login has no consent checkbox.
  const needsConsent = !isWeb || chosen === 1;
  return (
    <BasePage title="" heading="登录" headerStyle={styles.page} style={styles.page}>
      {isTall && (
        <View style={styles.brand}>
          <Svg type="norvelstorelogo" width={168} height={56} name="Norvel书店" />
        </View>
      )}
      <View role="tablist" style={styles.tabs}>
        {loginWays.map(({ title }, at) => (
          <Pressable
            key={title}
            role="tab"
            name={title}
            selected={at === chosen}
            onPress={() => setChosen(at)}
            style={styles.tab}
          >
            <Text style={[styles.title, at === chosen && styles.chosen]}>{title}</Text>
            <View style={[styles.underline, at === chosen && styles.shown]} />
          </Pressable>
        ))}
      </View>
      <Form
        agreed={!needsConsent || agreed}
        consent={needsConsent && <Consent agreed={agreed} onChange={setAgreed} />}
        onDone={afterLogin}
      >
        {hasRoom && (
          <>
            {enableGuestLogin && (
              <Button type="ghost" size="large" onClick={() => void enterAsGuest()} style={asWideAsFields}>
                游客登录
              </Button>
            )}
            <View style={styles.space} />
            {!disableThirdLogin && <ThirdLogin agreed={agreed} onAnswer={onSocialAnswer} />}
          </>
        )}
      </Form>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  brand: { alignItems: 'center', paddingVertical: theme.space_lg },
  tabs: { flexDirection: 'row', justifyContent: 'center', gap: theme.space_xl, marginBottom: theme.space_sm },
  tab: { height: 44, justifyContent: 'center', alignItems: 'center' },
  title: { fontSize: theme.font_size_title, color: theme.color_text_secondary },
  chosen: { color: theme.color_text_base, fontWeight: '600' },
  underline: { width: 30, height: 2, marginTop: 4 },
  shown: { backgroundColor: theme.brand_primary },
  space: { flexGrow: 1 },
});
