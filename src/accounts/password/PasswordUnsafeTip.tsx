/*
 * Renders a banner with one of two texts: a salutation and a longer paragraph when `force` is
 * true, otherwise one short centred line. It keeps no state, so the parent decides when it
 * appears.
 */
import { View } from 'react-native';
import { createStyles, Text, theme } from '../../kit';

/** Warns that the account's password is weak. With `force`, says that it must be changed to continue. */
export function PasswordUnsafeTip({ force }: { force?: boolean }) {
  // The `alert` role lets assistive technology announce the banner. An omitted `force` gives the
  // short text.
  return (
    <View role="alert" style={styles.banner}>
      {force ? (
        <>
          <Text style={styles.text}>亲爱的用户：</Text>
          <Text style={styles.text}>
            您的密码安全等级较低，为了更好地保障您的账户安全和交易安全，请重新设置密码。使用新密码登录后，才能正常使用Norvel书店网上商城的服务。感谢您的支持与信任。
          </Text>
        </>
      ) : (
        <Text style={[styles.text, styles.short]}>检测到您的账号有风险请立即修改密码</Text>
      )}
    </View>
  );
}

const styles = createStyles({
  banner: {
    paddingVertical: theme.space_md,
    paddingHorizontal: theme.space_lg,
    backgroundColor: theme.primary_background,
  },
  text: { color: theme.darkred, fontSize: theme.font_size_subhead },
  short: { textAlign: 'center' },
});
