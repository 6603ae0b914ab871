/*
 * Feeds socialLoginResult answers of different shapes and compares the whole result, so that the
 * user and the password verdict are checked together.
 */
import { expect, test } from 'vitest';
import { socialLoginResult } from './outcome';

const user = { id: 7, nickname: '默' };

// With code "404", the 7 in `userId` is neither a record nor a login, so no user comes out.
test.each([
  ['success at the top', { code: '200', baseUser: user }, { user, passwordSafe: true }],
  ['success and user inside', { baseUser: { code: '200', userId: user } }, { user, passwordSafe: true }],
  [
    'a weak password told beside the user',
    { baseUser: { code: '200', userId: user, passwordSafe: false } },
    { user, passwordSafe: false },
  ],
  [
    'a weak password told with the user',
    { baseUser: { code: '200', userId: { ...user, passwordSafe: false } } },
    { user: { ...user, passwordSafe: false }, passwordSafe: false },
  ],
  ['no account yet', { baseUser: { code: '404', userId: 7 } }, { passwordSafe: true }],
  ['an empty answer', {}, { passwordSafe: true }],
])('a social login: %s', (_, answer, result) => {
  expect(socialLoginResult(answer)).toEqual(result);
});
