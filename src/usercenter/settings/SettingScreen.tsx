import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useUserKnown } from '../../accounts';
import { isWechat, isWeb, isWorkWechat, useDispatch, useNavigation, useShop } from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';
import { Button, createStyles, Header, Modal, theme, Toast } from '../../kit';
import { List } from '../../kit/List';
import { getAppVersionName } from '../../platform/app-info';

export default function SettingScreen() {
  const dispatch = useDispatch();
  const { navigate, goHome } = useNavigation();
  const { user, disableThirdLogin } = useShop((state) => ({
    user: state.user.baseUser,
    disableThirdLogin: state.common.disableThirdLogin,
  }));
  const [leaving, setLeaving] = useState(false);
  const userKnown = useUserKnown();
  const isGuest = !!user.imei;
  const isSignedIn = user.id !== undefined;

  const row = (title: string, routeName: RouteName, params?: Record<string, unknown>, extra?: string) => (
    <List.Item arrow="horizontal" extra={extra} onClick={() => navigate(routeName, params)}>
      {title}
    </List.Item>
  );

  const leave = async () => {
    setLeaving(true);
    try {
      await dispatch({ type: 'user/logout' });
      Toast.info('您已退出登录');
      goHome('Index');
    } catch {
      setLeaving(false);
    }
  };
  const askToLeave = () =>
    Modal.alert('提示', '确定退出登录?', [{ text: '取消' }, { text: '确定', onPress: () => void leave() }]);

  return (
    <View style={styles.page}>
      <Header title="账户设置" />
      {userKnown && (
        <ScrollView contentContainerStyle={styles.content}>
          <List style={styles.panel}>
            {row('个人资料修改', 'InfoSetting')}
            {row('个人资料导出', 'ExportUserInfo')}
            {!isGuest &&
              row(user.isPasswordExist ? '修改密码' : '设置密码', 'ChangePwd', { reloadBack: true })}
            {!isGuest && row(user.isPhoneExist ? '修改手机' : '绑定手机', 'BindPhone', { reloadBack: true })}
            {!isGuest && !isWeb && !disableThirdLogin && row('账号绑定', 'AssociatedThirdAccounts')}
            {!isGuest &&
              row('注销账号', 'ArticleWebView', {
                title: '用户注销协议',
                article: 'mallLogoffUser',
                target: 'RemoveAccount',
              })}
          </List>
          <List style={styles.panel}>
            {row('地址管理', 'Address')}
            {row('发票管理', 'Invoices')}
          </List>
          <List style={styles.panel}>
            {!isWeb && row('通用', 'AppSetting')}
            {row('关于我们', 'About', undefined, isWeb ? undefined : `v${getAppVersionName()}`)}
            {row('意见反馈', 'Feedback')}
          </List>
          {/* Inside WeChat the visitor is whoever WeChat says. */}
          {isSignedIn && (!isWechat || isWorkWechat) && (
            <Button type="ghost" size="large" loading={leaving} onClick={askToLeave}>
              退出登录
            </Button>
          )}
        </ScrollView>
      )}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  content: { padding: theme.space_md, paddingBottom: 50, gap: theme.space_md },
  panel: { borderRadius: theme.radius_md, overflow: 'hidden' },
});
