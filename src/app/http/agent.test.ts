import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { agent, type ApiError } from './agent';

interface Sent extends RequestInit {
  headers: Record<string, string>;
}
const sent: [string, Sent][] = [];
let answer: () => Response | Promise<Response>;

const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify(body), {
    status,
    headers: { 'content-type': 'application/json; charset=utf-8' },
  });

const html = (status: number) =>
  new Response('\n<!doctype html><title>Login</title>', { status, headers: { 'content-type': 'text/html' } });

beforeEach(() => {
  sent.length = 0;
  answer = () => json({ success: true, data: 1 });
  vi.stubGlobal('fetch', async (url: string, options: Sent) => {
    sent.push([url, options]);
    return answer();
  });
  agent.init({ domain: 'm.shop.example', scheme: 'https', header: { DevID: 'd1' } });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each([
  ['an envelope gives its data', () => json({ success: true, data: { id: 1 } }), { id: 1 }],
  ['so does one of no success', () => json({ success: false, data: null }), null],
  ['a list stays a list', () => json([1, 2]), [1, 2]],
  ['a text is no record', () => new Response('https://img.example/1.jpg'), null],
  ['an empty answer is none', () => new Response(null, { status: 204 }), null],
])('%s', async (_name, given, body) => {
  answer = given;
  expect((await agent.get('/api/x')).body).toEqual(body);
});

test.each([
  ['a write', () => agent.post('/api/x').asks(), true],
  ['a code or login', () => agent.post('/api/x').asks({ repeatable: true }), true],
  ['a write that may be declined', () => agent.post('/api/x').asks({ mayDecline: true }), false],
  ['a read', () => agent.get('/api/x'), false],
])(
  '%s of no success is refused with a reason, and without one: %3$s',
  async (_name, request, needsNoWords) => {
    const refusal = { success: false, data: null, message: '地址不在配送范围' };
    answer = () => json(refusal);
    await expect(request()).rejects.toMatchObject({ isLostWrite: false, response: { body: refusal } });
    answer = () => json({ success: false, data: null });
    if (needsNoWords) await expect(request()).rejects.toMatchObject({ status: 200 });
    else expect((await request()).body).toBeNull();
  },
);

test('a request is written as it was built, and sent once', async () => {
  const request = agent
    .post('/api/x?a=1')
    .query({ b: [1, 2] })
    .query('c=3')
    .set('X-Own', 'o')
    .type('form')
    .send({ id: 7, name: '书' });
  expect(sent).toHaveLength(0);
  await Promise.all([request, request.then(({ text }) => text)]);
  expect(sent).toEqual([
    [
      '/api/x?a=1&b=1&b=2&c=3',
      {
        method: 'POST',
        headers: { 'x-own': 'o', 'content-type': 'application/x-www-form-urlencoded', devid: 'd1' },
        body: 'id=7&name=%E4%B9%A6',
        signal: expect.any(AbortSignal),
      },
    ],
  ]);
  await agent.put('/api/x').send({ id: 7 });
  expect(sent[1]![1]).toMatchObject({ body: '{"id":7}', headers: { 'content-type': 'application/json' } });
});

test.each([
  [401, () => json({ error: '请登录' }, 401), '{"error":"请登录"}', { error: '请登录' }],
  [
    500,
    () => new Response('当前系统正在升级中，请稍后重试', { status: 500 }),
    '当前系统正在升级中，请稍后重试',
    null,
  ],
  [
    502,
    () => new Response('Bad Gateway', { status: 502, headers: { 'content-type': 'application/json' } }),
    'Bad Gateway',
  ],
])('status %i is a failure with its answer', async (status, given, message, body?: unknown) => {
  answer = given;
  const error = await agent.get('/api/x').then(
    () => undefined,
    (failure: ApiError) => failure,
  );
  expect(error).toMatchObject({
    isAjax: true,
    status,
    message,
    response: { statusCode: status, text: message },
  });
  expect(error?.response?.body ?? null).toEqual(body ?? null);
});

test.each([
  ['no answer', () => Promise.reject(new TypeError('Failed to fetch'))],
  [
    'half an answer',
    () => new Response('{"success":tr', { headers: { 'content-type': 'application/json' } }),
  ],
  ["a Wi-Fi login's page", () => html(200)],
  ["a gateway's 404 page", () => html(404)],
])('%s is a failure without status', async (_name, given) => {
  answer = given;
  const error = await agent.get('/api/x').catch((failure: ApiError) => failure);
  expect(error).toMatchObject({ isAjax: true, status: undefined, response: undefined });
  expect((error as ApiError).message).not.toContain('<');
});

test.each([
  ['a read', () => agent.get('/api/x'), 20],
  ['a write', () => agent.post('/api/x'), 60],
  ['a picture', () => agent.post('/api/upload/base64').send('x'.repeat(200_000)), 50],
  ['a form with a picture', () => agent.post('/api/x').send(new FormData()), 530],
  ['a download', () => agent.get('/api/x').timeout(0), undefined],
])(
  '%s without an answer ends at its limit, if it has one, and is not repeated',
  async (_name, request, seconds) => {
    vi.useFakeTimers();
    answer = () => new Promise((_, fail) => sent[0]![1].signal!.addEventListener('abort', fail));
    const start = Date.now();
    let end: unknown;
    void request().catch(({ isAjax, status }) => (end = [isAjax, status, (Date.now() - start) / 1000]));
    await vi.advanceTimersByTimeAsync(600_000);
    expect(end).toEqual(seconds && [true, undefined, seconds]);
    expect(sent).toHaveLength(1);
  },
);

test('a change of the configuration replaces only the fields that it names, each whole', async () => {
  agent.updateConfig({ deconstructData: (response) => void (response.body = [response.body]) });
  agent.updateConfig({ header: { Other: 'o' } });
  expect((await agent.get('/api/x')).body).toEqual([{ success: true, data: 1 }]);
  expect(sent[0]![1].headers).toEqual({ other: 'o' });
});

test.each([
  ['no handler', () => agent.get('/api/x').then(() => 'success'), 'default'],
  ['its own', () => agent.get('/api/x').then(null, () => 'own'), 'own'],
  ['a catch', () => agent.get('/api/x').catch(() => 'own'), 'own'],
])('a failure of a request with %s goes to one handler', async (_name, request, handler) => {
  answer = () => json({}, 500);
  agent.updateConfig({ onError: () => 'default' });
  expect(await request()).toBe(handler);
});

test('the monitor sees every request start and end', async () => {
  const seen: unknown[] = [];
  const leave = agent.watch({
    requestStart: ({ method, url }) => seen.push([method, url]),
    requestEnd: (response, { url }) => seen.push([response?.status, url]),
  });
  await agent.get('/api/a').query({ q: 1 });
  answer = () => json({}, 500);
  await agent.delete('/api/b').catch(() => undefined);
  answer = () => Promise.reject(new Error('offline'));
  await agent.get('/api/c').catch(() => undefined);
  expect(seen).toEqual([
    ['GET', '/api/a?q=1'],
    [200, '/api/a?q=1'],
    ['DELETE', '/api/b'],
    [500, '/api/b'],
    ['GET', '/api/c'],
    [undefined, '/api/c'],
  ]);
  leave();
});
