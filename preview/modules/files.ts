import type { Simulate } from '../device';

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

const files: Simulate = (device) => {
  const { files: shelf, fetch } = device.host;
  const android = device.platform === 'android';
  const running = new Map<number, AbortController>();
  const inside = (folder: string) => [...shelf.keys()].filter((path) => path.startsWith(`${folder}/`));
  const find = (path: string) => {
    const file = shelf.get(path);
    if (!file) throw failure('ENOENT', `no such file: ${path}`);
    return file;
  };
  const write = (path: string, parts: BlobPart[]) => shelf.set(path, new File(parts, path));

  return {
    modules: {
      FileSystem: {
        MainBundlePath: '/app',
        DocumentDirectoryPath: '/documents',
        ...(android
          ? { ExternalDirectoryPath: '/external/app', ExternalStorageDirectoryPath: '/external' }
          : { LibraryDirectoryPath: '/library' }),
        exists: async (path) => shelf.has(path) || inside(path).length > 0,
        async stat(path) {
          const isDirectory = !shelf.has(path) && inside(path).length > 0;
          if (isDirectory) return { path, size: 0, modified: 0, isDirectory };
          const { size, lastModified } = find(path);
          return { path, size, modified: lastModified, isDirectory };
        },
        async unlink(path) {
          for (const one of [path, ...inside(path)]) shelf.delete(one);
        },
        async moveFile(from, to) {
          shelf.set(to, find(from));
          shelf.delete(from);
        },
        async download({ jobId, fromUrl, toFile, headers }) {
          const stop = new AbortController();
          running.set(jobId, stop);
          try {
            const response = await fetch(fromUrl, { headers, signal: stop.signal });
            const { status, body } = response;
            const contentLength = Number(response.headers.get('content-length') ?? -1);
            device.send('downloadBegin', {
              jobId,
              statusCode: status,
              contentLength,
              headers: Object.fromEntries(response.headers),
            });
            if (status === 416) throw failure('E416', 'the server cannot serve this range');
            let bytesWritten = 0;
            if (body && (status === 200 || status === 206)) {
              if (status === 200) write(toFile, []);
              const reader = body.getReader();
              for (let part = await reader.read(); !part.done; part = await reader.read()) {
                stop.signal.throwIfAborted();
                write(toFile, [shelf.get(toFile) ?? '', part.value]);
                bytesWritten += part.value.length;
                device.send('downloadProgress', { jobId, bytesWritten, contentLength });
              }
            }
            return { jobId, statusCode: status, bytesWritten };
          } catch (error) {
            if (!stop.signal.aborted) throw error;
            throw failure('ABORTED', 'the download was stopped');
          } finally {
            running.delete(jobId);
          }
        },
        stopDownload: (jobId) => running.get(jobId)?.abort(),
      },
      CacheManager: {
        getCacheSize: async () => [...shelf.values()].reduce((sum, { size }) => sum + size, 0),
        clearCache: async () => {},
      },
    },
  };
};
export default files;
