/*
 * Draws four random digits as an SVG picture and checks the answer that comes back. newCaptcha
 * stores the answer under a token and also as the visitor's latest, and checkCaptcha takes it out
 * again by that token. A captcha without a token uses the visitor's key for both steps, so a new
 * one replaces the last.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { TokenCaptcha } from '../../src/accounts/records';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { owned, state } from '../core/state';
import { MINUTE_MS } from '../core/time';

interface Captcha {
  answer: string;
  expires: number;
}
const captchas = () => state('captchas', () => new Map<string, Captcha>());
const latest = owned('latest captcha', () => ({ answer: '' }));

const MAX_CAPTCHAS = 5000;
const CAPTCHA_TTL_MS = 10 * MINUTE_MS;

/** Strokes of the digits in a box 10 wide and 16 high. 0 and 1 are left out: they look like letters. */
const strokes: Record<string, string> = {
  2: 'M1 4q0-4 4-4t4 4q0 3-4 6l-4 6h9',
  3: 'M1 1q4-2 6 0t-2 6q5 1 4 5t-8 3',
  4: 'M7 16V0L0 11h10',
  5: 'M9 0H2L1 7q8-2 8 4t-8 4',
  6: 'M8 0Q1 3 1 11q0 5 4 5t4-5-8-1',
  7: 'M0 0h10L4 16M2 8h7',
  8: 'M5 0q4 0 4 4t-4 4-4-4 4-4zm0 8q4 0 4 4t-4 4-4-4 4-4z',
  9: 'M2 16q7-3 7-11 0-5-4-5T1 5t8 1',
};
/**
 * The answer is drawn from these keys, so each digit in it has strokes.
 */
const digits = Object.keys(strokes);

/**
 * Gives a number in steps of 0.1 that stays below the upper bound: 9 and 15 give 9 to 14.9. The
 * bounds have to be whole numbers, as randomInt takes integers.
 */
const between = (from: number, to: number) => from + randomInt((to - from) * 10) / 10;

function draw(answer: string): string {
  const marks = [...answer].map((digit, at) => {
    // The digits start at x = 12, 36, 60 and 84. Scaled, each is 13.5 wide, so the last ends near
    // 98 of 120 before it is turned.
    const place = `translate(${12 + at * 24} ${between(9, 15)}) rotate(${between(-18, 18)}) scale(1.35)`;
    return `<path transform="${place}" d="${strokes[digit]}"/>`;
  });
  const line = `M0 ${between(8, 34)}Q60 ${between(-6, 48)} 120 ${between(8, 34)}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="44" viewBox="0 0 120 44"><path fill="#f3ede2" d="M0 0h120v44H0z"/><g fill="none" stroke="#6b3b2e" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${marks.join('')}<path stroke="#c9a98f" stroke-width="1" d="${line}"/></g></svg>`;
}

export function newCaptcha(call: Call<never>, token: string = randomUUID()): TokenCaptcha {
  const answer = Array.from({ length: 4 }, () => digits[randomInt(digits.length)]).join('');
  captchas().set(token, { answer, expires: Date.now() + CAPTCHA_TTL_MS });
  // A Map keeps the order of insertion, so this drops the oldest: one of 5001 entries, and none up
  // to 5000.
  for (const old of [...captchas().keys()].slice(0, -MAX_CAPTCHAS)) captchas().delete(old);
  latest(call.guest).answer = answer;
  return {
    captcha_image: `data:image/svg+xml;base64,${Buffer.from(draw(answer)).toString('base64')}`,
    captcha_token: token,
  };
}

/** A plain captcha has no token, so it is stored under the visitor's key. */
export const newPlainCaptcha = (call: Call<never>) => newCaptcha(call, call.guest).captcha_image;

/** Each captcha can be answered only once. */
export function checkCaptcha(
  call: Call<never>,
  { captcha_token, captcha_answer }: { captcha_token?: unknown; captcha_answer?: unknown },
) {
  if (!captcha_answer) throw new Refusal(400, '请输入图片验证码');
  const token = String(captcha_token || call.guest);
  const captcha = captchas().get(token);
  // Removed before it is compared, so a wrong or late answer uses it up as well. Otherwise the
  // 4096 possible answers could be tried one after another. An empty answer is refused earlier and
  // leaves it in place.
  captchas().delete(token);
  if (!captcha || captcha.expires < Date.now()) throw new Refusal(400, '图片验证码已失效，请重新输入');
  if (String(captcha_answer ?? '').trim() !== captcha.answer) throw new Refusal(400, '图片验证码错误');
}

/** For the device panel and the journeys, which can't read pictures. */
export const latestCaptcha = (call: Call<never>) => latest(call.guest).answer;
