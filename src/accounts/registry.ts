import type { ModuleRegistry } from '../app/registry';
import { userModel } from './model';

export const modules = {
  Login: () => import('./login/LoginScreen'),
  Register: () => import('./registration/RegisterScreen'),
  ForgotPwd: () => import('./password/ForgotPwdScreen'),
  ChangePwd: () => import('./password/ChangePwdScreen'),
  BindPhone: () => import('./phone/BindPhoneScreen'),
  AssociatedOwnAccount: () => import('./phone/AssociatedOwnAccountScreen'),
  AssociatedThirdAccounts: () => import('./social/AssociatedThirdAccountsScreen'),
  Sms: () => import('./verification/SmsButton').then(({ SmsButton }) => ({ default: SmsButton })),
  WechatFreeze: () => import('./social/WechatFreezeScreen'),
} satisfies ModuleRegistry;

export const models = [userModel];
