/// <reference types="vite/types/importMeta.d.ts" />
import { IncomingMessage, ServerResponse } from 'node:http';
import { Socket } from 'node:net';
import { expect, test, vi } from 'vitest';
import { startBackEnd } from '../test/back-end';
import { ask, signIn } from '../test/stand-in';
import { Refusal, Reply } from './core/answer';
import { Call } from './core/call';
import type { Family } from './core/serve';
import { SHOPPER } from './stand-in/shoppers';

startBackEnd();

/**
 * Eager globbing loads each routes.ts one folder down, so a new family is tested without being
 * listed here.
 */
const families = Object.values(import.meta.glob<Family>('./*/routes.ts', { eager: true }));
const MARKUP = `"'></script><img src=x>`;

/** Returns `value` for every property, so that the test needs no list of each endpoint's fields. */
const everywhere = (value: unknown) => new Proxy({}, { get: () => value });

/**
 * Path parameters and the query get the value as text, since a URL can carry nothing else, while
 * the body keeps its real type: null arrives as 'null' in the query but as null in the body.
 */
function hostileCall(value: unknown, isSignedIn: boolean) {
  const req = new IncomingMessage(new Socket());
  const texts = everywhere(String(value));
  const call = new Call<never>(req, new ServerResponse(req), new URL('http://shop'), texts, []);
  Object.assign(call, { query: texts });
  call.take({ value: everywhere(value), files: [] });
  if (isSignedIn) call.login({ id: SHOPPER.id });
  return call;
}

// Each value sits in its own row because test.each spreads a row into arguments, so the row
// [[null]] passes the array [null].
test.each([[null], [''], [-1], [0.5], [1e30], [[null]], [{}], ['__proto__'], ['constructor'], [MARKUP]])(
  'with %j in every field, no endpoint crashes or reflects markup',
  async (value) => {
    const log = vi.spyOn(console, 'log').mockImplementation(() => {});
    const faults = new Set<string>();
    for (const [endpoint, handler] of families.flatMap(({ routes }) => Object.entries(routes)))
      for (const isSignedIn of [false, true])
        try {
          const answer = await handler(hostileCall(value, isSignedIn));
          // Only types that a browser renders count, so a JSON answer may repeat the value.
          // Escaped markup no longer contains the text searched for.
          const isDocument = answer instanceof Reply && /html|svg|script/.test(answer.type);
          if (isDocument && answer.body.includes('<img src=x')) faults.add(`${endpoint} reflects markup`);
        } catch (failure) {
          // A Refusal is a proper answer to bad input. Other failures are gathered, so one run
          // reports them together, and the set merges equal ones from signed-in and signed-out
          // calls.
          if (!(failure instanceof Refusal)) faults.add(`${endpoint}: ${String(failure)}`);
        }
    // Restored before the assertion, which may throw and would otherwise leave console.log silent.
    log.mockRestore();
    expect([...faults]).toEqual([]);
  },
  30_000,
);

test.each([
  ['POST /api/user/login', { loginBy: { toString: 1 } }, '请求内容格式有误'],
  ['PUT /api/user/shipping-address', { id: 1, detail: { a: 1 } }, '请求内容格式有误'],
  ['PUT /api/user/shipping-address', { id: 1, mobile: '' }, '请填写完整的收货信息'],
  ['POST /api/user/invoice', { invoiceKind: 2, title: ['a'] }, '请求内容格式有误'],
  ['PUT /api/user/self/profile', { gender: -1 }, '请求内容格式有误'],
  ['PUT /api/user/self/profile', { nickname: '名'.repeat(26) }, '昵称不能超过25个字'],
])('%s refuses %j', async (call, body, refusal) => {
  await signIn();
  await expect(ask(call, body)).rejects.toThrow(refusal);
});
