import { renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useAccess } from './use-access';

afterEach(() => void vi.unstubAllGlobals());

const answering = (data: boolean) => async () =>
  new Response(JSON.stringify({ success: true, data }), { headers: { 'content-type': 'application/json' } });

test.each([
  ['allowed', answering(true)],
  ['refused', answering(false)],
  ['failed', () => Promise.reject(new TypeError('no network'))],
])("an outer page waits for the server's check: %s", async (access, answer) => {
  vi.stubGlobal('fetch', answer);
  const { result } = renderHook(() => useAccess('https://outer.example/', false));
  expect(result.current.access).toBe('checking');
  await waitFor(() => expect(result.current.access).toBe(access));
});
