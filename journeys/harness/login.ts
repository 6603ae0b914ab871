import type { TextMessage } from '../../server/accounts/codes';
import { PASSWORD, SHOPPER } from '../../server/stand-in/shoppers';
import type { Shopper } from './shopper';

/** The code in the latest text message. */
export async function lastCode({ ask }: Shopper) {
  const [message] = await ask<TextMessage[]>('GET /api/_stand-in/messages');
  return /\d{6}/.exec(message!.text)![0];
}

/** Fills in the captcha shown on the screen. */
export async function readPicture({ page, type, ask }: Shopper) {
  await page
    .getByRole('button', { name: /^图片验证码/ })
    .locator('img')
    .last()
    .waitFor();
  await type('图片验证码', await ask<string>('GET /api/_stand-in/captcha'));
}
/** Requests an SMS code and types it in. */
export async function proveNumber(shopper: Shopper, picture = true) {
  if (picture) await readPicture(shopper);
  await shopper.tap('发送验证码');
  // Without this wait `lastCode` could still read the code of an earlier message.
  await shopper.see('验证码发送成功');
  await shopper.type('短信验证码', await lastCode(shopper));
}
export async function fillLogin({ type }: Shopper, mobile: string = SHOPPER.mobile, password = PASSWORD) {
  await type('手机号', mobile);
  await type('密码', password);
}
/**
 * Returns right after the tap; callers wait for what they expect. An omitted mobile or password is
 * passed on as undefined and gets the default of `fillLogin`.
 */
export async function logIn(shopper: Shopper, mobile?: string, password?: string) {
  await fillLogin(shopper, mobile, password);
  await shopper.tap('登录');
}
export const agree = ({ tap }: Shopper) => tap('同意《用户协议》和《隐私政策》');
export async function logInByCode(shopper: Shopper, mobile: string) {
  await shopper.tap('快捷登录');
  await shopper.type('请输入手机号', mobile);
  await proveNumber(shopper);
  await agree(shopper);
  await shopper.tap('登录');
}
