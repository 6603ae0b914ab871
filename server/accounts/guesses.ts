import { Refusal } from '../core/answer';
import { state } from '../core/state';
import { MINUTE_MS } from '../core/time';

interface Guesses {
  wrong: number;
  lockedUntil: number;
}
/** Counted by login name, whether or not such an account exists. */
const guesses = () => state('password guesses', () => new Map<string, Guesses>());
const guessesOf = (name: string) => guesses().get(name) ?? { wrong: 0, lockedUntil: 0 };

/** Wrong passwords before a captcha is required, and before the login is locked for a while. */
const FAILURES_UNTIL_CAPTCHA = 3;
const FAILURES_UNTIL_LOCK = 10;
const LOCK_DURATION_MS = 15 * MINUTE_MS;

export const needsCaptcha = (name: string) => guessesOf(name).wrong >= FAILURES_UNTIL_CAPTCHA;

export function refuseWhileLocked(name: string) {
  if (guessesOf(name).lockedUntil > Date.now()) throw new Refusal(403, '密码错误次数过多，请15分钟后再试');
}

export function recordGuess(name: string, isRight: boolean) {
  const wrong = guessesOf(name).wrong + 1;
  if (isRight) guesses().delete(name);
  else
    guesses().set(name, {
      wrong,
      lockedUntil: wrong % FAILURES_UNTIL_LOCK ? 0 : Date.now() + LOCK_DURATION_MS,
    });
  return isRight;
}
