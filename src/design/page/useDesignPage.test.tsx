import { renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { keepCopy } from './copies';
import { useDesignPage } from './useDesignPage';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  { path: '/gone', status: 404, isShown: false },
  { path: '/failing', status: 500, isShown: true },
  { path: '/index', status: 404, isShown: true },
])('after a $status the stored copy of $path is shown: $isShown', async ({ path, status, isShown }) => {
  await keepCopy(path, { page: {}, designData: { body: '[]' } });
  vi.stubGlobal('fetch', async () => Response.json({ error: '没有' }, { status }));
  const { result } = renderHook(() => useDesignPage({ path }));
  await waitFor(() => expect(result.current.failure?.status).toBe(status));
  expect(!!result.current.loaded).toBe(isShown);
});
