import { Refusal } from '../core/answer';
import { state } from '../core/state';

interface Guesses {
  wrong: number;
  lockedUntil: number;
}
/** By the name that a password was tried for, whether anybody has that name or not. */
const guesses = () => state('password guesses', () => new Map<string, Guesses>());
const guessesOf = (name: string) => guesses().get(name) ?? { wrong: 0, lockedUntil: 0 };

/** Wrong passwords until a picture has to be read, and until nothing is taken for a while. */
const untilCaptcha = 3;
const untilLocked = 10;
const lockTime = 15 * 60_000;

export const needsCaptcha = (name: string) => guessesOf(name).wrong >= untilCaptcha;

export function refuseWhileLocked(name: string) {
  if (guessesOf(name).lockedUntil > Date.now()) throw new Refusal(403, '密码错误次数过多，请15分钟后再试');
}

export function noteGuess(name: string, isRight: boolean) {
  const wrong = guessesOf(name).wrong + 1;
  if (isRight) guesses().delete(name);
  else guesses().set(name, { wrong, lockedUntil: wrong % untilLocked ? 0 : Date.now() + lockTime });
  return isRight;
}
