import { isWechat, isWorkWechat, useNavigation } from '../../app/hub';
import { addressOf } from '../../app/navigation/address';
import { wechatAuthorize } from '../../app/wechat';

/** Takes a guest through the login and back to this screen, which then loads again. */
export function useLogin() {
  const { navigate, route } = useNavigation();
  return () =>
    isWechat && !isWorkWechat
      ? wechatAuthorize(addressOf(route))
      : navigate('Login', { needBack: true, reloadBack: true });
}
