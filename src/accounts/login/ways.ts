/*
 * Lists the login forms in order, each with its title.
 */
import { LoginForm } from './LoginForm';
import { SmsLogin } from './SmsLogin';

export const loginWays = [
  { title: '账号登录', Form: LoginForm },
  { title: '快捷登录', Form: SmsLogin },
];
