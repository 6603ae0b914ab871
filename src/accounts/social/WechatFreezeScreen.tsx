/*
 * Tells the user that a frozen account cannot log in, and offers a button to the home page as the
 * way out.
 */
import { View } from 'react-native';
import { useNavigation, useRoute } from '../../app/hub';
import { settings } from '../../base/settings';
import { Button, createStyles, Svg, Text, theme } from '../../kit';

/** The page to which the server redirects a user whose account is frozen. */
export default function WechatFreezeScreen() {
  const { goHome } = useNavigation();
  // The route's text wins. If it is missing or empty, a built-in message with the hotline from the
  // settings takes its place, so the page does not lack an explanation.
  const { alertText } = useRoute('WechatFreeze', 'WechatFreezePage').params;
  return (
    <View style={styles.page}>
      <Svg type="yidongjie" size={96} color={theme.lightgray} />
      <Text style={styles.text}>
        {alertText || `该账号已被冻结无法登录，如有问题请咨询客服：${settings.hotline}`}
      </Text>
      <Button type="primary" size="large" width="fixed" onClick={() => goHome()}>
        返回首页
      </Button>
    </View>
  );
}

const styles = createStyles({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_xl,
    paddingHorizontal: 30,
    backgroundColor: theme.white,
  },
  text: { color: theme.color_text_secondary, textAlign: 'center' },
});
