import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  getOauthUrl,
  ignoreFailure,
  isWeb,
  linkTo,
  popScreens,
  replaceBy,
  useIsFocusedRef,
  useNavigation,
  useRoute,
  useShop,
} from '../../app/hub';
import { leaveSite } from '../../app/navigation/history';
import {
  ActivityIndicator,
  Avatar,
  BasePage,
  Button,
  Pressable,
  Svg,
  TabBar,
  Text,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import { replacePage } from '../../platform/browser-page';
import { loginWays } from '../login/ways';
import { getAppInfo } from '../services';
import { useUserKnown } from '../use-user-known';
import { missingParam, shownName } from './request';

/** A partner's page asks for the user's identity. It is shared only after a press or a login on this screen. */
export default function AuthorizeScreen() {
  const { params } = useRoute('Authorize');
  const missing = missingParam(params);
  if (!missing) return <Authorisation appId={params.appid!} />;
  return (
    <BasePage heading="授权登录">
      <Text kind="display" style={styles.error}>
        参数错误：{missing} 必传
      </Text>
    </BasePage>
  );
}

function useAuthorizeActions() {
  const { dispatch, goBack, popToTop } = useNavigation();
  const { originRouteName, originParams, backTop, reloadBack, ...request } = useRoute('Authorize').params;
  const uri = getOauthUrl(request);
  const stillFocusedRef = useIsFocusedRef();
  return {
    handleOauth() {
      // A slow login may finish after the user has cancelled or opened the terms.
      if (!stillFocusedRef.current) return undefined;
      if (isWeb) {
        Toast.loading('跳转中...');
        return replacePage(uri);
      }
      // Reopens the partner's page at the URL that issues its authorisation code.
      return dispatch(
        replaceBy(
          [originRouteName ?? 'WebPage', { ...originParams, uri, isChecked: true }],
          originRouteName && popScreens(),
        ),
      );
    },
    handleBack() {
      // The screen stays visible while the browser navigates away, so treat it as already left.
      stillFocusedRef.current = false;
      // When opened by URL, the previous browser history entry is the partner's page.
      if (isWeb && reloadBack) return leaveSite(1);
      return backTop ? popToTop() : goBack();
    },
  };
}

function Authorisation({ appId }: { appId: string }) {
  const { handleOauth, handleBack } = useAuthorizeActions();
  const user = useShop((state) => state.user.baseUser);
  const userKnown = useUserKnown();
  const [way, setWay] = useState(0);
  const [appName, setAppName] = useState('');
  useEffect(() => {
    getAppInfo(appId).then(
      (answer) => setAppName(answer?.result ?? ''),
      // The page works without the partner's name.
      ignoreFailure,
    );
  }, [appId]);

  const { Form } = loginWays[way]!;
  const terms = <Terms appName={appName} />;
  return (
    <BasePage title="" heading="授权登录" onGoBack={handleBack}>
      {!userKnown && <ActivityIndicator toast />}
      {userKnown && user.id === undefined && (
        <>
          <TabBar tabs={loginWays} activeTab={way} goToPage={setWay} isAutoSize={false} />
          <View style={styles.gap} />
          <Form agreed authAppId={appId} submitText="授权并登录" onDone={handleOauth}>
            {terms}
          </Form>
        </>
      )}
      {user.id !== undefined && (
        <View style={styles.content}>
          <View style={styles.card}>
            <View style={styles.person}>
              <Avatar uri={user.avatarUrl} size={40} />
              <View style={styles.fill}>
                <Text kind="note">当前已登录</Text>
                <Text kind="heading" numberOfLines={1}>
                  {shownName(user)}
                </Text>
              </View>
            </View>
            {terms}
          </View>
          <Button type="primary" size="large" onClick={handleOauth}>
            授权并继续
          </Button>
          <Button size="large" onClick={handleBack}>
            取消
          </Button>
        </View>
      )}
    </BasePage>
  );
}

const Terms = ({ appName }: { appName: string }) => (
  <View style={styles.terms}>
    <Svg type="shouquan" size={22} color={theme.brand_primary} />
    <View style={styles.fill}>
      <Text style={styles.grant}>授权后 {appName} 将获得您的昵称、头像</Text>
      <View style={styles.line}>
        <Text kind="note">授权表明您已同意</Text>
        <Pressable
          name="免责声明"
          link={linkTo('ArticleWebView', { title: '免责声明', article: 'goldCardDisclaimer' })}
        >
          <Text kind="note" style={styles.link}>
            《免责声明》
          </Text>
        </Pressable>
      </View>
    </View>
  </View>
);

const styles = createStyles({
  error: { marginTop: 40, textAlign: 'center', color: theme.dark },
  gap: { height: theme.space_md },
  content: { padding: theme.space_md, gap: theme.space_md },
  card: { marginBottom: theme.space_md, borderRadius: theme.radius_md, backgroundColor: theme.white },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    padding: theme.space_lg,
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  fill: { flex: 1, gap: 2 },
  terms: { flexDirection: 'row', gap: theme.space_sm, padding: theme.space_lg },
  grant: { fontSize: theme.font_size_subhead },
  line: { flexDirection: 'row', alignItems: 'center' },
  link: { color: theme.color_link },
});
