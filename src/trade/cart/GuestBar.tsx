import { View } from 'react-native';
import { isWechat, isWorkWechat, useNavigation } from '../../app/hub';
import { addressOf } from '../../app/navigation/address';
import { wechatAuthorize } from '../../app/wechat';
import { Button, Text, createStyles, theme } from '../../kit';

export function GuestBar() {
  const { navigate, route } = useNavigation();
  const login = () =>
    isWechat && !isWorkWechat
      ? wechatAuthorize(addressOf(route))
      : navigate('Login', { needBack: true, reloadBack: true });
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>登录后商品将合并到您的账号中</Text>
      <Button size="small" type="warning" onClick={login} style={styles.button}>
        登录
      </Button>
    </View>
  );
}

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingHorizontal: 16,
    backgroundColor: theme.primary_background,
  },
  text: { flex: 1, fontSize: 13 },
  button: { height: 26, paddingHorizontal: 14, borderRadius: 13 },
});
