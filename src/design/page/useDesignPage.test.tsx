import { renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { keepCopy } from './copies';
import { useDesignPage } from './useDesignPage';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  { status: 404, isShown: false },
  { status: 500, isShown: true },
])('after a $status the stored copy is shown: $isShown', async ({ status, isShown }) => {
  const path = `/page-${status}`;
  await keepCopy(path, { page: {}, designData: { body: '[]' } });
  vi.stubGlobal('fetch', async () => Response.json({ error: '没有' }, { status }));
  const { result } = renderHook(() => useDesignPage({ path }));
  await waitFor(() => expect(result.current.failure?.status).toBe(status));
  expect(!!result.current.loaded).toBe(isShown);
});
