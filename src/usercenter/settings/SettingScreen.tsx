import { useUserKnown } from '../../accounts';
import {
  backToIndex,
  isWeb,
  isWechat,
  isWorkWechat,
  trackAnalyticsEvent,
  trackEvent,
  useDispatch,
  useNavigation,
  useOneAtATime,
  useShop,
  type CountingEvent,
  linkTo,
} from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';
import { ActivityIndicator, BasePage, Button, List, Toast, createStyles, theme, useDialogs } from '../../kit';
import { getAppVersionName } from '../../platform/app-info';
import { Panel, Panels } from '../Panel';

/** Shows the agreement first; accepting it opens the account removal screen. */
const removal = { title: '用户注销协议', article: 'mallLogoffUser', target: 'RemoveAccount' };

interface RowProps {
  children: string;
  to: RouteName;
  params?: Record<string, unknown>;
  extra?: string;
  /** The analytics event for a tap. */
  event?: Pick<CountingEvent, 'eventId' | 'label'>;
}

function Row({ children, to, params, extra, event }: RowProps) {
  const track = event && (() => trackEvent({ ...event, category: '账户设置', action: '点击' }));
  return (
    <List.Item arrow="horizontal" extra={extra} link={linkTo(to, params)} onClick={track}>
      {children}
    </List.Item>
  );
}

export default function SettingScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { user, disableThirdLogin } = useShop((state) => ({
    user: state.user.baseUser,
    disableThirdLogin: state.common.disableThirdLogin,
  }));
  const { confirm } = useDialogs();
  const { oneAtATime, isBusy } = useOneAtATime();
  const userKnown = useUserKnown();
  const isGuest = !!user.imei;
  const isSignedIn = user.id !== undefined;

  // After a start without an answer only the user's name is known: a missing flag isn't a "no".
  const password =
    user.isPasswordExist === false
      ? { eventId: 'SetPassword', label: '设置密码' }
      : { eventId: 'ChangePassword', label: '修改密码' };
  const phone =
    user.isPhoneExist === false
      ? { eventId: 'BindPhone', label: '绑定手机号', title: '绑定手机' }
      : { eventId: 'ChangePhone', label: '修改手机号', title: '修改手机' };

  const leave = oneAtATime(async () => {
    trackAnalyticsEvent({ eventId: '点击退出登录', eventType: '点击事件', pageName: '账户设置页' });
    await dispatch({ type: 'user/logout' });
    Toast.info('您已退出登录');
    backToIndex(navigation.dispatch);
  });
  const askToLeave = async () => {
    if (await confirm('提示', '确定退出登录?')) leave();
  };

  return (
    <BasePage title="账户设置">
      {!userKnown ? (
        <ActivityIndicator style={styles.waiting} />
      ) : (
        <Panels>
          <Panel>
            <Row to="InfoSetting">个人资料修改</Row>
            <Row to="ExportUserInfo">个人资料导出</Row>
            {!isGuest && (
              <>
                <Row to="ChangePwd" params={{ reloadBack: true }} event={password}>
                  {password.label}
                </Row>
                <Row to="BindPhone" params={{ reloadBack: true }} event={phone}>
                  {phone.title}
                </Row>
                {!isWeb && !disableThirdLogin && <Row to="AssociatedThirdAccounts">账号绑定</Row>}
                <Row to="ArticleWebView" params={removal}>
                  注销账号
                </Row>
              </>
            )}
          </Panel>
          <Panel>
            <Row to="Address">地址管理</Row>
            <Row to="Invoices">发票管理</Row>
          </Panel>
          <Panel>
            {!isWeb && <Row to="AppSetting">通用</Row>}
            <Row to="About" extra={isWeb ? undefined : `v${getAppVersionName()}`}>
              关于我们
            </Row>
            <Row to="Feedback">意见反馈</Row>
          </Panel>
          {/* No logout inside WeChat, where the user is signed in through WeChat. */}
          {isSignedIn && (!isWechat || isWorkWechat) && (
            <Button type="ghost" size="large" loading={isBusy} onClick={askToLeave}>
              退出登录
            </Button>
          )}
        </Panels>
      )}
    </BasePage>
  );
}

const styles = createStyles({
  waiting: { paddingTop: theme.space_xl },
});
