import { isWechat, isWorkWechat } from '../platform/flags';
import { useNavigation } from './navigation/hooks';
import { addressOf } from './navigation/address';
import { wechatAuthorize } from './wechat';

/** Opens the login for a guest, then returns to this screen and reloads it. */
export function useLogin() {
  const { navigate, route } = useNavigation();
  return () =>
    isWechat && !isWorkWechat
      ? wechatAuthorize(addressOf(route))
      : navigate('Login', { needBack: true, reloadBack: true });
}
