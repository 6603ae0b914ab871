/*
 * Runs the file manager against a file system in memory, where `files` maps a path to a size and
 * no contents exist. A test sets `serve` to choose the status and size of a response; the fake
 * `download` turns these into native events and a stored size. The tests then compare answers,
 * progress reports and the paths left over. `files` is emptied before each test, but `serve` keeps
 * its last value, so a test that downloads has to set it first.
 */
import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../test/eventually';
import { sendNativeEvent } from '../platform/browser/modules';
import type { FileSystemModule, TransferOptions } from '../platform/contracts';
import { md5 } from '../platform/digests';
import { fileManager, iosRealPathReset } from './file-manager';

const fromUrl = 'https://books.example/1';
/**
 * Only the part of the name before the last dot is hashed; the extension stays readable.
 */
const target = `/docs/${md5('7T1')}.epub`;
const request = { fromUrl, fileName: '7T1.epub' };

const files = new Map<string, number>();
/** The fake server's response; tests replace it. */
let serve: (options: TransferOptions) => Promise<{ statusCode: number; size: number }>;

const shell: FileSystemModule = {
  DocumentDirectoryPath: '/docs',
  exists: async (path) => files.has(path),
  async stat(path) {
    if (!files.has(path)) throw new Error('no such file');
    return { path, size: files.get(path)!, modified: 0, isDirectory: false };
  },
  unlink: async (path) => void files.delete(path),
  async moveFile(from, to) {
    files.set(to, files.get(from)!);
    files.delete(from);
  },
  copyFile: async (from, to) => void files.set(to, files.get(from)!),
  async download(options) {
    const { jobId, toFile } = options;
    const { statusCode, size } = await serve(options);
    // This has to precede the progress events: on a status other than 206 the manager resets its
    // offset to 0 here, and later reports add that offset.
    sendNativeEvent('downloadBegin', { jobId, statusCode, contentLength: size, headers: {} });
    if (statusCode === 200 || statusCode === 206) {
      // Stops below `size`, so that the full size is reported just once, by the call after the
      // loop: 30000 gives 4096 to 28672 in steps, then 30000.
      for (let sent = 4096; sent < size; sent += 4096)
        sendNativeEvent('downloadProgress', { jobId, bytesWritten: sent, contentLength: size });
      sendNativeEvent('downloadProgress', { jobId, bytesWritten: size, contentLength: size });
      // A 206 response adds to the part already stored, as in 10000 + 2000 = 12000, while a 200
      // response replaces it.
      files.set(toFile, size + (statusCode === 206 ? (files.get(toFile) ?? 0) : 0));
    }
    return { jobId, statusCode, bytesWritten: size };
  },
  stopDownload: () => {},
};

beforeEach(() => {
  files.clear();
  NativeModules.FileSystem = shell;
  vi.spyOn(console, 'warn').mockReturnValue();
  // Vitest runs a function returned from `beforeEach` after the test, which also removes a module
  // that the test itself has put in place.
  return () => void delete NativeModules.FileSystem;
});

const reportsOf = async (blockSize: number) => {
  const reports: string[] = [];
  const answer = await fileManager.downLoadFile({
    ...request,
    blockSize,
    progress: ({ bytesWritten, contentLength }) => reports.push(`${bytesWritten}/${contentLength}`),
  });
  return { answer, reports };
};

test('a file is fetched once, with a report at the start, after each block and at the end', async () => {
  serve = async () => ({ statusCode: 200, size: 30000 });
  const { answer, reports } = await reportsOf(10240);
  expect(answer).toMatchObject({ statusCode: 200, filePath: target });
  // With n reports made, the next needs more than n × 10240 bytes: 12288 passes 10240, 20480
  // doesn't exceed 20480, but 24576 does. The last one passes because it equals the total.
  expect(reports).toEqual(['4096/30000', '12288/30000', '24576/30000', '30000/30000']);
  expect([...files]).toEqual([[target, 30000]]);

  // A request would now end in an answer with a message, so the plain 200 below shows that the
  // existing target was used.
  serve = () => Promise.reject(new Error('fetched twice'));
  expect(await fileManager.downLoadFile(request)).toEqual({ statusCode: 200, filePath: target });
});

test.each([
  { server: 'goes on', statusCode: 206, rest: 2000, size: 12000, first: '12000/12000' },
  { server: 'sends everything again', statusCode: 200, rest: 12000, size: 12000, first: '4096/12000' },
])('a part left behind is completed when the server $server', async ({ statusCode, rest, size, first }) => {
  files.set(`${target}.tmp`, 10000);
  const asked: object[] = [];
  serve = async ({ headers }) => {
    asked.push(headers);
    return { statusCode, size: rest };
  };
  // The block is larger than the file, so only the first and the last report pass. After a 206 the
  // single event is both: 2000 + 10000 of 12000.
  const { reports } = await reportsOf(1e6);
  expect(asked).toEqual([{ Range: 'bytes=10000-' }]);
  expect(reports[0]).toBe(first);
  expect([...files]).toEqual([[target, size]]);
});

test('refusals and broken transfers are answers, and leave no target', async () => {
  serve = async () => ({ statusCode: 404, size: 9 });
  expect(await fileManager.downLoadFile(request)).toMatchObject({ statusCode: 404 });
  serve = () => Promise.reject(Object.assign(new Error('range'), { code: 'E416' }));
  expect(await fileManager.downLoadFile(request)).toEqual({ code: 'E416', message: 'range' });
  expect(files.size).toBe(0);
});

test('one transfer an address; a stopped one makes room at once, whenever it ends', async () => {
  const ends: ((result: { statusCode: number; size: number }) => void)[] = [];
  serve = () => new Promise((resolve) => ends.push(resolve));
  const first = fileManager.downLoadFile(request);
  const refused = { error: '已经开始下载', statusCode: -1 };
  // The first call registers its URL before it first waits, so this one is refused even though
  // nothing has reached `serve` yet.
  expect(await fileManager.downLoadFile(request)).toEqual(refused);

  await fileManager.stopDownload({ jobId: 1, fromUrl });
  const second = fileManager.downLoadFile(request);
  // Both calls reach `serve` only after some awaits; the resolvers can be used by index once both
  // are there.
  await eventually(() => expect(ends).toHaveLength(2));
  // The stopped transfer ends while the second is running. Its cleanup must leave the second's
  // entry alone, which the refusal below proves.
  ends[0]!({ statusCode: 500, size: 0 });
  await first;
  expect(await fileManager.downLoadFile(request)).toEqual(refused);
  ends[1]!({ statusCode: 200, size: 5 });
  expect(await second).toMatchObject({ filePath: target });
});

test('several files are counted as they arrive, and answered in their order', async () => {
  serve = async ({ fromUrl: url }) => ({ statusCode: url === 'gone' ? 404 : 200, size: 9000 });
  const progress = vi.fn();
  const wanted = ['a', 'gone', 'b'].map((name) => ({ fromUrl: name, toFile: `/docs/${name}` }));
  const answers = await fileManager.downLoadFiles({ files: wanted, progress });
  expect(answers.map(({ filePath }) => filePath)).toEqual(['/docs/a', undefined, '/docs/b']);
  // The 404 sends no progress events, so the count ends at 2 of 3.
  expect(progress.mock.calls).toEqual([[{ total: 3, count: 1 }], [{ total: 3, count: 2 }]]);
  await expect(fileManager.downLoadFiles({ files: [] })).rejects.toThrow('files is empty');
});

// A missing source changes nothing, yet the target path is still returned; `fileInfo` then
// resolves with the error.
test.each([
  ['moveFile', '/a', ['/b']],
  ['copyFile', '/a', ['/a', '/b']],
  ['moveFile', '/missing', ['/a']],
  ['copyFile', '/missing', ['/a']],
] as const)('%s from %s leaves %j', async (operation, from, left) => {
  files.set('/a', 7);
  expect(await fileManager[operation](from, '/b')).toBe('/b');
  expect([...files.keys()]).toEqual(left);
  expect(await fileManager.fileInfo('/b')).toMatchObject(
    from === '/a' ? { size: 7 } : { message: 'no such file' },
  );
});

test('a stored path follows the document folder', () => {
  expect(iosRealPathReset('/old/7B2/a.epub')).toBe('/docs/a.epub');
  expect(iosRealPathReset('a.epub')).toBe('a.epub');
});

test.each([
  ['MainBundlePath', undefined],
  ['LibraryDirectoryPath', undefined],
  ['ExternalStorageDirectoryPath', undefined],
  ['ExternalDirectoryPath', '/docs'],
] as const)("the folder %s is the shell's, and %s where it has none", (name, fallback) => {
  expect(fileManager[name]).toBe(fallback);
  // The folders are getters, so a replaced module takes effect at the next access.
  NativeModules.FileSystem = { ...shell, [name]: '/own' };
  expect(fileManager[name]).toBe('/own');
});
