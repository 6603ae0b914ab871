import { expect, test } from 'vitest';
import { missingParam, shownName } from './request';

const request = { appid: 'travel', redirect_uri: '/back', response_type: 'code', scope: 'base' };

test.each([
  [{}, undefined],
  [{ appid: ' ' }, 'appid'],
  [{ redirect_uri: undefined, scope: undefined }, 'redirect_uri'],
])('a request with %o lacks %s', (change, name) =>
  expect(missingParam({ ...request, ...change })).toBe(name),
);

test.each([
  [{ nickname: '13800138000' }, '138****8000'],
  [{ nickname: '12345678901', mobile: '13800138000' }, '12345678901'],
  [{ mobile: '19900138000' }, '199****8000'],
  [{}, ''],
])('%o is shown as %s', (user, name) => expect(shownName(user)).toBe(name));
