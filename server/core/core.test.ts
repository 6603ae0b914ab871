/*
 * Tests routing, errors, sessions, range requests and body parsing of the server core, mostly over
 * HTTP. The requests go through serve to one small family of routes, whose carts are kept per
 * owner. Each browser has its own cookies, so a test can play several visitors at once. State is
 * reset before each test, and the multipart test calls its parser directly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { callsOf, serveDuringTests } from '../../test/http';
import { Refusal, Reply } from './answer';
import { parseMultipart } from './body';
import type { Call } from './call';
import { createRouter, type Routes } from './router';
import { faults, serve } from './serve';
import { resetState, owned, type Owner } from './state';

/**
 * The cast lets the invented paths below pass the type check.
 */
const undeclared = (table: Record<string, (call: Call) => unknown>) => table as Routes;
/**
 * Gives the stored array itself, not a copy: the routes and onLogin change a cart by pushing to it
 * or splicing it.
 */
const carts = owned('test cart', (): string[] => []);
const family = {
  routes: undeclared({
    'GET /api/books/new': () => 'the new ones',
    'GET /api/books/:id': (call) => `book ${call.params.id}`,
    'POST /api/cart': (call) => carts(call.owner).push(String(call.body().book)),
    'GET /api/cart': (call) => carts(call.owner),
    'GET /api/orders': (call) => call.needUser().id,
    'POST /api/login': (call) => call.login({ id: 7 }),
    'POST /api/logout': (call) => call.logout(),
    'GET /api/refused': () => {
      throw new Refusal(403, '不可以');
    },
    'GET /file': () => new Reply('audio/wav', Buffer.from('0123456789')),
    'GET /api/broken': () => JSON.parse('{'),
  }),
  // splice(0) empties the guest's cart while handing over its content, so the books are moved and
  // not duplicated.
  onLogin: ({ guest, owner }: { guest: Owner; owner: Owner }) => {
    carts(owner).push(...carts(guest).splice(0));
  },
};

/**
 * serve returns a falsy value for a path it leaves alone, and the site answers instead.
 */
const newBrowser = serveDuringTests((req, res) => {
  if (!serve([family])(req, res)) res.end('the site');
});
beforeEach(resetState);

/** A client with its own cookie jar. */
const browser = () => callsOf(newBrowser());

test('a written-out path wins over a parameter; what no family answers is refused by name or left to the site', async () => {
  const ask = browser();
  // The path also fits `:id`, which would give 'book new'.
  expect(await ask('GET /api/books/new')).toMatchObject({ success: true, data: 'the new ones' });
  // %2F is decoded only after the path is split, so the slash stays inside the id. The slash at
  // the end is ignored.
  expect(await ask('GET /api/books/4%2F2/')).toMatchObject({ data: 'book 4/2' });
  expect(await ask('GET /api/nowhere')).toMatchObject({
    status: 404,
    error: '没有这个接口：GET /api/nowhere',
  });
  // The last escape is cut short and can't be decoded; that is the client's error, so it must not
  // become a 500.
  expect(await ask('GET /api/books/%E0%A4%A')).toMatchObject({ status: 400 });
  // Only the unknown API path is recorded, not the malformed one.
  expect(faults()).toEqual(['the stand-in lacks GET /api/nowhere']);
  expect((await ask('GET /index')).text).toBe('the site');
  // Differs from the family's route only in the parameter's name, so both match the same paths;
  // createRouter must throw when the table is built.
  const same = undeclared({ 'GET /api/books/:name': () => null });
  expect(() => createRouter([family.routes, same])).toThrow('/api/books/:name');
});

test('refusals carry their text; a fault in a handler is a 500 and the server goes on', async () => {
  const ask = browser();
  // Keeps the expected error out of the test output and lets the test count it.
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(await ask('GET /api/refused')).toMatchObject({ status: 403, error: '不可以' });
  expect(await ask('GET /api/broken')).toMatchObject({ status: 500, error: '服务器开小差了，请稍后重试' });
  expect(logged).toHaveBeenCalledOnce();
  logged.mockRestore();
  // A failure requested by this header isn't a fault of the server, so the list below holds only
  // the real crash.
  await ask('GET /api/cart', undefined, { 'x-stand-in': 'fail' });
  expect(faults()).toEqual([expect.stringContaining('crashed at /api/broken')]);
  // Two million characters exceed the limit of 1,048,576 bytes for paths other than uploads.
  const tooMuch = await ask('POST /api/cart', { book: 'x'.repeat(2_000_000) });
  expect([tooMuch.status, tooMuch.text]).toEqual([413, 'request entity too large']);
  expect(await ask('GET /api/refused')).toMatchObject({ status: 403 });
});

test('a visitor is known with the first page, so that calls that go out together are all theirs', async () => {
  const ask = browser();
  // Asking for HTML makes the server set the visitor cookie. Without this step, the parallel calls
  // below would each get a different id and the books would land in separate carts.
  await ask('GET /index', undefined, { accept: 'text/html,*/*' });
  await Promise.all([
    ask('GET /api/cart'),
    ask('POST /api/cart', { book: '诗经' }),
    ask('POST /api/cart', { book: '论语' }),
  ]);
  // Checks only the number, because the two parallel requests may arrive in either order.
  expect((await ask('GET /api/cart')).data).toHaveLength(2);
});

test("a guest's cart goes into the user's at login, and stays with the user", async () => {
  const ask = browser();
  await ask('GET /api/cart');
  await ask('POST /api/cart', { book: '诗经' });
  expect(await ask('GET /api/orders')).toMatchObject({ status: 401 });
  expect((await browser()('GET /api/cart')).data).toEqual([]);
  await ask('POST /api/login');
  expect(await ask('GET /api/orders')).toMatchObject({ data: 7 });
  expect(await ask('GET /api/cart')).toMatchObject({ data: ['诗经'] });
  await ask('POST /api/logout');
  expect(await ask('GET /api/orders')).toMatchObject({ status: 401 });
  // The same visitor is a guest again, whose cart was emptied at login; the book stays under the
  // user's key.
  expect(await ask('GET /api/cart')).toMatchObject({ data: [] });
});

test("a copy of a login's cookie is worth nothing after the logout", async () => {
  const signedIn = newBrowser();
  const { headers } = await signedIn('/api/login', { method: 'POST' });
  // The response sets the visitor cookie as well, so the login cookie is picked by name. The split
  // drops attributes such as Path and leaves the name and value.
  const cookie = headers
    .getSetCookie()
    .find((line) => line.startsWith('u_c='))!
    .split(';')[0]!;
  // A new browser each time, so that the copied cookie alone decides the status.
  const statusWithCopy = async () => (await browser()('GET /api/orders', undefined, { cookie })).status;
  expect(await statusWithCopy()).toBe(200);
  await signedIn('/api/logout', { method: 'POST' });
  expect(await statusWithCopy()).toBe(401);
});

test('the trouble asked for by header is met once, the upgrade text as the whole answer', async () => {
  const ask = browser();
  const upgrade = await ask('GET /api/cart', undefined, { 'x-stand-in': 'upgrade' });
  expect([upgrade.status, upgrade.text]).toEqual([500, '当前系统正在升级中，请稍后重试']);
  expect(await ask('GET /api/cart', undefined, { 'x-stand-in': 'fail=503' })).toMatchObject({ status: 503 });
  // No response arrives at all here, so fetch itself rejects.
  await expect(ask('GET /api/cart', undefined, { 'x-stand-in': 'offline' })).rejects.toThrow('fetch failed');
  // Without the header the next request succeeds, which shows that the trouble doesn't linger.
  expect(await ask('GET /api/cart')).toMatchObject({ status: 200 });
});

// The file has ten bytes, at positions 0 to 9, and both ends of a range are included. An end of 99
// is cut to 9, and -3 starts at 10 - 3 = 7. A start of 10 lies past the end and gives 416, while
// two ranges at once give the whole file without a content-range.
test.each([
  ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
  ['bytes=7-', 206, '789', 'bytes 7-9/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=-3', 206, '789', 'bytes 7-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
  ['bytes=0-1,4-5', 200, '0123456789', null],
])('a file asked for as %s is a %i', async (range, ...expected) => {
  const answer = await newBrowser()('/file', { headers: { range } });
  expect([answer.status, await answer.text(), answer.headers.get('content-range')]).toEqual(expected);
});

test('a multipart body gives its fields and the exact bytes of its files', () => {
  // Holds a line break and two hyphens, which is how a delimiter begins, but not the boundary
  // after them. The byte 255 would be lost if the file were decoded as UTF-8 text.
  const bytes = Buffer.from([0, 13, 10, 45, 45, 255]);
  const body = Buffer.concat([
    Buffer.from('--XX\r\ncontent-disposition: form-data; name="title"\r\n\r\n诗经\r\n'),
    Buffer.from('--XX\r\ncontent-disposition: form-data; name="file"; filename="a.png"\r\n\r\n'),
    bytes,
    Buffer.from('\r\n--XX--\r\n'),
  ]);
  // The boundary is passed without its leading hyphens, which parseMultipart adds.
  const { value, files } = parseMultipart(body, 'XX');
  expect(value).toEqual({ title: '诗经' });
  expect(files).toEqual([{ field: 'file', name: 'a.png', bytes }]);
});
