/*
 * Runs the library's routes against a started back end, signed in as the first or the second
 * shopper. The first test covers what other users may see and change, the second the life of a
 * shop book from adding to a passed edit. Expected values rest on the seed in `books.ts`.
 */
import { expect, test } from 'vitest';
import type { FavoriteBook } from '../../src/family-library/records';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn, signInAs } from '../../test/stand-in';
import { itemNamed } from '../catalogue';
import { SECOND_SHOPPER } from '../stand-in/shoppers';
import { booksOf } from './books';

startBackEnd();

const library = <Answer = FavoriteBook>(path: string, body?: object) =>
  ask<Answer>(`/api/quiran/web/ugc/favoritebook/${path}`, body);
const detail = (id: number) => library(`detail?favoriteBookId=${id}`);

test('others get passed books only, never their place at home, and change nothing', async () => {
  const passed = booksOf(1001)[0]!;
  await signInAs(SECOND_SHOPPER.mobile);
  const { pagingVO } = await library<{ pagingVO: { data: FavoriteBook[] } }>(
    'list-share?userId=1001&pageSize=50',
  );
  // The seed has 50 books, of which the two entered by hand have not passed, and a page size of 50
  // fits the rest.
  expect(pagingVO.data).toHaveLength(48);
  expect([...pagingVO.data, await detail(passed.id)].filter((book) => 'bookLocation' in book)).toEqual([]);
  // Books without an `itemId` are those entered by hand: one waits for review, the other was
  // rejected.
  for (const { id } of booksOf(1001).filter(({ itemId }) => !itemId))
    await expect(detail(id)).rejects.toThrow('不存在');
  for (const change of ['edit', 'delete'])
    await expect(library(change, { id: passed.id })).rejects.toThrow('自己的');
});

test('a shop book is there once and passed; an edit changes only the notes, and waits for its review', async () => {
  await signIn();
  await expect(library('create-by-item', { itemId: 1 })).rejects.toThrow('item.not.found');
  const { id: itemId, name } = itemNamed('德古拉', 2);
  const { id } = await library('create-by-item', { itemId });
  // The repeated call must add nothing, so the next line expects a single id.
  await library('create-by-item', { itemId });
  expect(await library(`determine?itemIds=${itemId},1`)).toEqual([{ itemId, bookId: id }]);

  // The name, status and user are sent only to show that they are ignored.
  await library('edit', { id, bookName: '别的书', bookDesc: '好看', status: 'AUDIT_PASS', userId: 1000 });
  expect(await detail(id)).toMatchObject({
    bookName: name,
    bookDesc: '好看',
    status: 'WAIT_FOR_AUDIT',
    userId: 1001,
  });
  await expect(library('edit', { id, bookDesc: '很好看' })).rejects.toThrow('审核中');
  // The body names no book; the one just edited has the latest `submittedAt`.
  await ask('/api/_stand-in/shop/pass-book', {});
  expect((await detail(id)).status).toBe('AUDIT_PASS');
});
