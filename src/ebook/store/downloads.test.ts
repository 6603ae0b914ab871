import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { Device, type Host } from '../../../preview/device';
import files from '../../../preview/modules/files';
import { itemNamed } from '../../../server/catalogue';
import { epubOf } from '../../../server/ebooks/epub';
import { ownedItems } from '../../../server/items/owned';
import { startBackEnd } from '../../../test/back-end';
import { eventually } from '../../../test/eventually';
import { api } from '../../app/hub';
import { sendNativeEvent } from '../../platform/browser/modules';
import { bookTable, userTable } from '../../platform/database';
import { getDownloadInfoByBookId } from '../services';
import { bookKey, DownloadStatus, openBooks, pathOfBook } from './books';
import { downloadBook, stopDownload } from './downloads';
import { addBookshelf, storeUser } from './shelf';

startBackEnd();
vi.spyOn(console, 'warn').mockReturnValue();

const book = itemNamed('小王子', 3);
const disk = new Map<string, File>();
let device: Device;
let userId: number;
const record = () => bookTable.get(bookKey(userId, book.id))!;

beforeEach(async () => {
  const host = {
    platform: 'android',
    files: disk,
    storage: { getItem: () => null },
    send: sendNativeEvent,
    fetch: (address: string, options: RequestInit) => fetch(new URL(address).pathname, options),
  };
  device = new Device(host as unknown as Host, [files]);
  NativeModules.FileSystem = device.modules['FileSystem'];
  disk.clear();
  await openBooks();
  bookTable.clear();
  userId = (
    await api('POST /api/user/login-by-phone', {
      repeatable: true,
      body: { imei: 'phone', app: true, source: 'mall' },
    })
  ).baseUser!.id!;
  ownedItems(`user:${userId}`).push(book.id);
});

async function download(isWhole: boolean, change = {}) {
  const info = { ...(await getDownloadInfoByBookId(book.id, isWhole)), ...change };
  return downloadBook({ userId, bookId: book.id, isWhole, info });
}

async function stallHalfway(isWhole: boolean, change = {}) {
  device.controls.stallDownloadsAt.run(0.5);
  const running = download(isWhole, change);
  await eventually(() => expect(record().downloadProgress).toBeGreaterThan(0));
  return { running };
}

async function pauseHalfway(isWhole: boolean, change = {}) {
  const { running } = await stallHalfway(isWhole, change);
  await stopDownload(record().combinedKey);
  expect([await running, record().downloadStatus]).toEqual([{ kind: 'stopped' }, DownloadStatus.paused]);
  device.controls.stallDownloadsAt.run(1);
}

const spoilPart = (size: number) =>
  disk.set(`${pathOfBook(record().combinedKey)}.tmp`, new File([new Uint8Array(size)], 'part'));

test.each<[string, () => Promise<unknown>]>([
  ['half of the trial', () => pauseHalfway(false).then(() => spoilPart(100))],
  ['the trial', () => download(false)],
  ['half of an older version', () => pauseHalfway(true, { uploadAt: 1 }).then(() => spoilPart(100))],
  ['a partial file that the server refuses', () => pauseHalfway(true).then(() => spoilPart(1_000_000))],
  [
    'a trial that its order has put on the shelf',
    () => download(false).then(() => addBookshelf({ userId: String(userId), bookId: String(book.id) })),
  ],
])('after %s, the download gives the whole book and nothing else', async (_, before) => {
  await before();
  bookTable.update({ combinedKey: record().combinedKey, currentChapterHref: 'two' });
  expect(await download(true)).toEqual({ kind: 'done' });
  expect([...disk.keys()]).toEqual([record().path]);
  const file = Buffer.from(await disk.get(record().path!)!.arrayBuffer());
  expect(file.equals(epubOf(book, { isWhole: true, edition: 1 }))).toBe(true);
  expect(record()).toMatchObject({ complete: true, addBookshelf: true, currentChapterHref: 'two' });
});

test('the whole book takes the place of a trial that is still coming', async () => {
  const trial = await stallHalfway(false);
  const whole = download(true);
  expect(await trial.running).toEqual({ kind: 'stopped' });
  device.controls.stallDownloadsAt.run(1);
  expect(await whole).toEqual({ kind: 'done' });
  expect(disk.get(record().path!)!.size).toBe(epubOf(book, { isWhole: true, edition: 1 }).length);
});

test('the server keeps the whole book from who has not bought it, and the download can go on later', async () => {
  const info = await getDownloadInfoByBookId(book.id, true);
  ownedItems(`user:${userId}`).pop();
  await expect(getDownloadInfoByBookId(book.id, true)).rejects.toMatchObject({ status: 500 });
  expect(await downloadBook({ userId, bookId: book.id, isWhole: true, info: info! })).toEqual({
    kind: 'refused',
  });
  expect([record().downloadStatus, disk.size]).toEqual([DownloadStatus.paused, 0]);
});

test('a transfer that breaks off says so in the usual words', async () => {
  const { running } = await stallHalfway(true);
  device.online = false;
  expect(await running).toEqual({ kind: 'failed', message: '当前网络异常，请稍等重试' });
});

test('the stored user survives the scant record of an offline start, and gives way to the next user', async () => {
  await storeUser({ id: 7, mobile: '138', nickName: '七', avatarUrl: 'face' });
  await storeUser({ id: 7, nickname: '七' });
  expect(userTable.all()).toEqual([{ id: '7', mobile: '138', nickName: '七', avatarUrl: 'face' }]);
  await storeUser({ id: 8 });
  expect(userTable.all()).toEqual([{ id: '8', mobile: '' }]);
});

test('a book bought in its presale stays closed until its date', async () => {
  const { id } = itemNamed('银河铁道之夜', 3);
  ownedItems(`user:${userId}`).push(id);
  await expect(getDownloadInfoByBookId(id, true)).rejects.toThrow('尚未开放');
});
