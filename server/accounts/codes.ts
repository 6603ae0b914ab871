import { randomInt } from 'node:crypto';
import type { SmsScenario } from '../../src/accounts/endpoints';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { owned } from '../core/state';
import { MINUTE_MS } from '../core/time';

/** The purposes for which an SMS code is sent. */
export type Purpose = SmsScenario | 'destroy' | 'coupon' | 'gift-card';

interface SentCode {
  mobile: string;
  purpose: Purpose;
  code: string;
  sentAt: number;
  tries: number;
}
export interface TextMessage {
  to: string;
  text: string;
  sentAt: number;
}

/** A code is valid only in the browser or on the phone that requested it. */
const sent = owned('sent codes', (): SentCode[] => []);
const inbox = owned('text messages', (): TextMessage[] => []);

const RESEND_DELAY_MS = MINUTE_MS;
const CODE_TTL_MS = 5 * MINUTE_MS;
const MAX_TRIES = 5;
export const WRONG_CODE = '短信验证码错误';

/** No real SMS is sent: codes appear in the server's console and in the device panel. */
export function sendCode(call: Call<never>, mobile: string, purpose: Purpose) {
  const codes = sent(call.guest);
  const before = codes.findIndex((code) => code.mobile === mobile && code.purpose === purpose);
  if (before >= 0) {
    if (Date.now() - codes[before]!.sentAt < RESEND_DELAY_MS)
      throw new Refusal(400, '验证码发送太频繁，请稍后再试');
    codes.splice(before, 1);
  }
  const code = String(randomInt(100_000, 1_000_000));
  codes.push({ mobile, purpose, code, sentAt: Date.now(), tries: 0 });
  const text = `【Norvel书店】您的验证码是${code}，5分钟内有效。请勿告诉他人。`;
  inbox(call.guest).unshift({ to: mobile, text, sentAt: Date.now() });
  console.log(`[短信 ${mobile}] ${text}`);
}

export const textMessages = (call: Call<never>) => inbox(call.guest);

/** A code becomes invalid after one correct entry or `MAX_TRIES` wrong ones. */
export function checkCode(call: Call<never>, mobile: string, purposes: readonly Purpose[], given: unknown) {
  const codes = sent(call.guest);
  const index = codes.findLastIndex((code) => code.mobile === mobile && purposes.includes(code.purpose));
  const code = codes[index];
  if (!code) throw new Refusal(400, '请先获取短信验证码');
  if (Date.now() - code.sentAt > CODE_TTL_MS) throw new Refusal(400, '短信验证码已过期，请重新获取');
  if (code.tries >= MAX_TRIES) throw new Refusal(403, '错误次数过多，请重新获取验证码');
  if (String(given ?? '').trim() !== code.code) {
    code.tries += 1;
    throw new Refusal(400, WRONG_CODE);
  }
  codes.splice(index, 1);
}
