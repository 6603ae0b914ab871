import { isWechat, isWorkWechat } from '../platform/flags';
import { useNavigation } from './navigation/hooks';
import { addressOf } from './navigation/address';
import { wechatAuthorize } from './wechat';

/** Takes a guest through the login and back to this screen, which then loads again. */
export function useLogin() {
  const { navigate, route } = useNavigation();
  return () =>
    isWechat && !isWorkWechat
      ? wechatAuthorize(addressOf(route))
      : navigate('Login', { needBack: true, reloadBack: true });
}
