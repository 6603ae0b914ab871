/// <reference types="vite/types/importMeta.d.ts" />
import { expect, test } from 'vitest';
import type { Family } from './core/serve';

test('every call that the app declares is answered', () => {
  const families = import.meta.glob<Family>('./*/routes.ts', { eager: true });
  const answered = new Set(Object.values(families).flatMap(({ routes }) => Object.keys(routes)));
  const files = import.meta.glob<string>('../src/**/endpoints.ts', {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  // The pattern takes only keys indented by exactly four spaces and in single quotes, so a call
  // laid out differently goes unchecked.
  const declared = Object.values(files).flatMap((text) =>
    [...text.matchAll(/^ {4}'([A-Z]+ \/.+?)':/gm)].map(([, call]) => call!),
  );
  // Without this, a glob or pattern that matched nothing would leave the next check passing on an
  // empty list.
  expect(declared).toContain('GET /api/item/otherData');
  expect(declared.filter((call) => !answered.has(call))).toEqual([]);
});
