import { beforeEach, expect, test, vi } from 'vitest';
import { userModel } from '../../accounts/model';
import { commonModel } from '../../app/common/model';
import { createShopStore } from '../../app/store/store';
import { getOrderDetail, getOrderList } from '../../orders';
import { NativeModules } from '../../platform/browser/modules';
import { bookTable } from '../../platform/database';
import { DownloadStatus, getBookshelf, openBooks, pathOfBook } from './books';
import { bookrackModel } from './model';
import { getBooksFromOrders, syncToBookRackWithOrderIds } from './orders';

vi.mock('../../orders');

const files = new Set<string>();
NativeModules.FileSystem = {
  DocumentDirectoryPath: '/documents',
  exists: async (path: string) => files.has(path),
  unlink: async (path: string) => void files.delete(path),
};

beforeEach(async () => {
  await openBooks();
  bookTable.clear();
  files.clear();
});

function start() {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([
    commonModel,
    { ...userModel, state: { ...userModel.state, baseUser: { id: 5 } }, start: undefined },
    bookrackModel,
  ]);
  return store;
}

function storeDownloaded(bookId: string, fields = {}) {
  const combinedKey = `5T${bookId}`;
  const path = pathOfBook(combinedKey);
  files.add(path);
  const downloaded = { path, downloadStatus: DownloadStatus.done, addBookshelf: true };
  return bookTable.put({ combinedKey, userId: '5', bookId, ...downloaded, ...fields }).combinedKey;
}
const shelf = (userId = 5) => getBookshelf(userId).map(({ bookId }) => bookId);

test('a created book stands on its user’s shelf, behind those that were read', async () => {
  const { dispatch } = start();
  storeDownloaded('1', { lastReadTime: 1 });
  for (const bookInfo of [
    { bookId: '2', addTime: 8 },
    { bookId: '3', addTime: 9 },
    { bookId: '4', userId: '55' },
  ])
    await dispatch({ type: 'bookrack/createBook', payload: { bookInfo } });
  expect([shelf(), shelf(55)]).toEqual([['1', '3', '2'], ['4']]);
});

test.each([
  ['before the run', -1, []],
  ['right after its dispatch', 0, ['1', '2', '3']],
  ['during its second book', 2, ['3']],
])('a deletion with a cancel %s', async (_, cancelAt, left) => {
  const { dispatch, getState, redux } = start();
  const combinedKeys = ['1', '2', '3'].map((bookId) => storeDownloaded(bookId));
  const cancel = () => dispatch({ type: 'bookrack/cancelDelBooks', payload: undefined });
  const finishCb = vi.fn();
  dispatch({ type: 'bookrack/toogleDelBooksModal', payload: { show: true } });
  if (cancelAt < 0) cancel();
  const run = dispatch({ type: 'bookrack/delBooks', payload: { combinedKeys, finishCb } });
  const cancelWhenDue = () => {
    const { delProgressNum, isCancelDelBooks } = getState().bookrack;
    if (delProgressNum === cancelAt && !isCancelDelBooks) cancel();
  };
  cancelWhenDue();
  redux.subscribe(cancelWhenDue);
  await run;
  expect([shelf(), files.size, finishCb.mock.calls.length]).toEqual([left, left.length, 1]);
  expect(getState().bookrack).toMatchObject({ delProgressNum: null, isCancelDelBooks: false });
});

const orderOf = (itemId: unknown) => ({ orderLines: [{}, { skuInfo: { itemId } }] }) as never;

test.each([
  [false, 0.5],
  [true, 0],
])(
  'orders put their books on the shelf, none marked as downloaded (reset: %s)',
  async (reset, readProgress) => {
    storeDownloaded('1', { readProgress: 0.5 });
    storeDownloaded('2', { readProgress: 0.5, complete: false });
    vi.mocked(getOrderDetail).mockImplementation(async (orderId) => orderOf(orderId));
    expect(await syncToBookRackWithOrderIds([1, 2, 3], 5, reset)).toBe(true);
    const toFetch = { complete: true, downloadStatus: DownloadStatus.none };
    const stored = { ...toFetch, path: '', readProgress };
    expect([getBookshelf(5), files.size]).toMatchObject([[stored, stored, toFetch], 0]);
  },
);

test('no orders, or one that fails to load, change nothing', async () => {
  storeDownloaded('1');
  vi.mocked(getOrderDetail).mockResolvedValueOnce(orderOf(1)).mockRejectedValueOnce(new Error('no way'));
  await expect(syncToBookRackWithOrderIds([1, 2], 5)).rejects.toThrow('no way');
  expect([await syncToBookRackWithOrderIds([], 5), files.size]).toEqual([false, 1]);
});

test.each([
  ['keeps what is downloaded', true, ['1', '2']],
  ['is dropped after a change of user', false, ['1']],
])('the list of bought books %s', async (_, isCurrent, books) => {
  storeDownloaded('1', { complete: true });
  vi.mocked(getOrderList).mockResolvedValue({ data: [orderOf(1), orderOf(2)] } as never);
  await getBooksFromOrders(5, () => isCurrent);
  expect([shelf().toSorted(), files.size]).toEqual([books, 1]);
});
