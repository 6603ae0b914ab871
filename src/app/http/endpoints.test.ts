import { afterEach, expect, expectTypeOf, test, vi } from 'vitest';
import { bare } from '../../../server/core/answer';
import { defineRoutes } from '../../../server/core/router';
import { api } from './endpoints';

interface Shelf {
  kind: 'paper' | 'ebook';
  size: number;
}

declare module './endpoints' {
  interface Endpoints {
    'GET /api/_test/shelves': { query: { pageSize?: number } };
    'GET /api/_test/shelves/:id': { answer: Shelf };
    'POST /api/_test/shelves/:id': { query: { isPublic: boolean }; body: Shelf };
    'PUT /api/_test/shelves': { form: { name: string }; answer: Shelf | null };
  }
}

afterEach(() => void vi.unstubAllGlobals());

test.each([
  [
    () => api('GET /api/_test/shelves/:id', { params: { id: '..' } }),
    ['GET', '/api/_test/shelves/%252E.', undefined],
  ],
  [
    () => api('GET /api/_test/shelves/:id', { params: { id: '../a?b#:id' } }),
    ['GET', '/api/_test/shelves/..%2Fa%3Fb%23%3Aid', undefined],
  ],
  [
    () =>
      api('POST /api/_test/shelves/:id', {
        params: { id: 7 },
        query: { isPublic: true },
        body: { kind: 'paper', size: 2 },
      }),
    ['POST', '/api/_test/shelves/7?isPublic=true', '{"kind":"paper","size":2}'],
  ],
  [
    () => api('PUT /api/_test/shelves', { form: { name: 'a&b' } }),
    ['PUT', '/api/_test/shelves', 'name=a%26b'],
  ],
])('each kind of input goes to its place (%#)', async (call, expected) => {
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) =>
    Response.json({ success: true, data: [method, url, body ?? 'none'] }),
  );
  expect(await call()).toEqual(expected.map((piece) => piece ?? 'none'));
});

test.each([
  [undefined, { rows: [null, { lines: [0, null], note: null }] }, { rows: [{ lines: [0], note: null }] }],
  [undefined, { page: { data: [null, { lines: [null] }] } }, { page: { data: [null, { lines: [] }] } }],
  [undefined, [null, [null, 1]], [[1]]],
  ['posts', { posts: [null, { tags: [null] }], ads: [null] }, { posts: [null, { tags: [] }], ads: [] }],
  ['answer', [null, { skus: [null] }], [null, { skus: [] }]],
])(
  'null rows are dropped at any depth, except from `data` or the named list (%#)',
  async (keepNullRowsIn, data, left) => {
    vi.stubGlobal('fetch', async () => Response.json({ success: true, data }));
    expect(await api('GET /api/_test/shelves', { query: { pageSize: 2 }, keepNullRowsIn })).toEqual(left);
  },
);

// The rest is checked by the compiler only, and never runs.

export function services() {
  expectTypeOf(api('GET /api/_test/shelves/:id', { params: { id: 1 } })).resolves.toEqualTypeOf<Shelf>();
  // @ts-expect-error: not declared
  void api('GET /api/_test/shelfs');
  // @ts-expect-error: the path's parameter is missing
  void api('GET /api/_test/shelves/:id');
  // @ts-expect-error: it takes a form
  void api('PUT /api/_test/shelves', { body: { name: 'a' } });
  // @ts-expect-error: a misspelt field
  void api('PUT /api/_test/shelves', { form: { name: 'a', nmae: 'a' } });
}

export function handlers() {
  defineRoutes({
    'GET /api/_test/shelves/:id': () => ({ kind: 'paper', size: 1 }),
    'PUT /api/_test/shelves': async (call) =>
      call.body().name ? bare({ kind: 'ebook', size: 1 }) : undefined,
    'GET /picture/:name': (call) => call.params.name,
  });
  // @ts-expect-error: a wrong answer
  defineRoutes({ 'GET /api/_test/shelves/:id': () => ({ kind: 'paper', size: '1' }) });
  // @ts-expect-error: a wrong answer without the envelope
  defineRoutes({ 'GET /api/_test/shelves/:id': () => bare({ size: 1 }) });
  // @ts-expect-error: not declared
  defineRoutes({ 'GET /api/_test/shelfs': () => null });
  // @ts-expect-error: a misspelt name in the query
  defineRoutes({ 'POST /api/_test/shelves/:id': (call) => call.query.public });
  // @ts-expect-error: a misspelt field of the body
  defineRoutes({ 'POST /api/_test/shelves/:id': (call) => call.body().count });
}
