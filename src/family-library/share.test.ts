/*
 * Checks the sharer's name, its encoding in the link, and the cover of a shared library.
 */
import { expect, test } from 'vitest';
import { libraryShareData } from './share';

// The "&" would split the query if it weren't encoded. A phone number used as username must come
// out masked.
test.each([
  [{ username: '林 & 夏', nickname: '夏天' }, '林 & 夏'],
  [{ username: '13800138000' }, '138****8000'],
  [{}, '138****8000'],
])('%j shares as %s, with the first passed cover', (names, shown) => {
  const { title, link, imgUrl } = libraryShareData({ id: 42, mobile: '13800138000', ...names }, [
    { id: 1, cover: '/waiting.png', status: 'WAIT_FOR_AUDIT' },
    { id: 2, cover: '/passed.png', status: 'AUDIT_PASS' },
  ]);
  expect([title, imgUrl]).toEqual([`${shown}的家庭图书馆`, '/passed.png']);
  expect(link).toContain(`/family-library-share?sharer=42&sharerNickName=${encodeURIComponent(shown)}`);
});
