/*
 * Shows a slim bar which tells guests that their goods will be merged into their account after
 * login, beside a button that starts the login.
 */
import { View } from 'react-native';
import { useLogin } from '../../app/hub';
import { Button, Text, createStyles, theme } from '../../kit';

export function GuestBar() {
  const login = useLogin();
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>登录后商品将合并到您的账号中</Text>
      <Button size="small" type="warning" onClick={login} style={styles.button}>
        登录
      </Button>
    </View>
  );
}

/**
 * The button's radius is half its height, which makes its ends round.
 */
const styles = createStyles({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingHorizontal: 16,
    backgroundColor: theme.primary_background,
  },
  text: { flex: 1, fontSize: theme.font_size_subhead },
  button: { height: 26, paddingHorizontal: 14, borderRadius: 13 },
});
