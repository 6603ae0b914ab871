/*
 * Mounts the hook against a stubbed `fetch` and checks which page stays on show, what body each
 * request carries and how many requests are made. A reply with a status counts as an answer, while
 * a rejected `fetch` has none and leaves the load open for another try.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { reconnect } from '../../../test/reconnect';
import { loadAhead } from './ahead';
import { keepCopy } from './copies';
import { useDesignPage } from './useDesignPage';

// A stub left in place would answer the requests of the next test.
afterEach(() => void vi.unstubAllGlobals());

// Of the three, `/gone` alone loses its copy: a 500 says nothing about whether the page exists,
// and `/index` is a home tab, for which a 404 is a passing failure.
test.each([
  { path: '/gone', status: 404, isShown: false },
  { path: '/failing', status: 500, isShown: true },
  { path: '/index', status: 404, isShown: true },
])('after a $status the stored copy of $path is shown: $isShown', async ({ path, status, isShown }) => {
  // Stored before the hook mounts, because the load reads the copy first. A body of `[]` gives a
  // page without sections, which still counts as loaded.
  await keepCopy(path, { page: {}, designData: { body: '[]' } });
  vi.stubGlobal('fetch', async () => Response.json({ error: '没有' }, { status }));
  const { result } = renderHook(() => useDesignPage({ path }));
  await waitFor(() => expect(result.current.failure?.status).toBe(status));
  expect(!!result.current.loaded).toBe(isShown);
});

test.each([
  ['a home tab asks without them', '/category', '{}'],
  ['another page asks again', '/activity/x', '{"from":"link"}'],
])('after a refusal of what a link has asked for, %s', async (_name, path, second) => {
  const asked: unknown[] = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: RequestInit) => {
    asked.push(body);
    return Response.json({ error: '格式有误' }, { status: 400 });
  });
  const { result } = renderHook(() => useDesignPage({ path, params: { from: 'link' } }));
  // The refusal is recorded when the first load ends, so refreshing earlier would send the link's
  // parameters again on a tab too.
  await waitFor(() => expect(result.current.failure?.status).toBe(400));
  await act(() => result.current.refresh());
  expect(asked).toEqual(['{"from":"link"}', second]);
});

// The rejection persists, so the retry fails as well. Two calls are the one on mount and a single
// one after the reconnection.
test('a page that failed without a network loads once when it is back', async () => {
  const respond = vi.fn().mockRejectedValue(new TypeError('no network'));
  vi.stubGlobal('fetch', respond);
  const { result } = renderHook(() => useDesignPage({ path: '/activity/x' }));
  await waitFor(() => expect(result.current.failure).toBeTruthy());
  await act(async () => reconnect());
  expect(respond).toHaveBeenCalledTimes(2);
});

test('a page that could not be loaded ahead is asked for again when it opens', async () => {
  const respond = vi.fn().mockRejectedValue(new TypeError('no network'));
  vi.stubGlobal('fetch', respond);
  // This makes the first of the two calls. Its failure must not be handed to the hook as the
  // page's result.
  await loadAhead('/activity/y');
  const { result } = renderHook(() => useDesignPage({ path: '/activity/y' }));
  await waitFor(() => expect(result.current.failure).toBeTruthy());
  expect(respond).toHaveBeenCalledTimes(2);
});
