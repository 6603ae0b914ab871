/*
 * Simulates the phone's file system and downloads on the host's flat map from path to File.
 * Folders exist only as path prefixes, so folder checks and deletes scan the keys. A download
 * announces its headers, then sends the body through paced, which cuts it into timed pieces, and
 * appends each piece to the target with a progress event. Speed, stall point and connection are
 * read again for every piece, so panel changes reach downloads already running.
 */
import type { Simulate } from '../device';
import { downloadSpeed, speeds } from '../download-speed';

const CHUNK_MS = 20;

declare module '../device' {
  interface Controls {
    downloadSpeed: keyof typeof speeds;
    /** Downloads stall once this fraction has arrived; 1 resumes them. */
    stallDownloadsAt: number;
  }
}

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

const files: Simulate = (device) => {
  const { files: shelf, fetch } = device.host;
  const android = device.platform === 'android';
  const running = new Map<number, AbortController>();
  // The slash keeps `/documents/a` from matching `/documents/ab/x`.
  const inside = (folder: string) => [...shelf.keys()].filter((path) => path.startsWith(`${folder}/`));
  const find = (path: string) => {
    const file = shelf.get(path);
    if (!file) throw failure('ENOENT', `no such file: ${path}`);
    return file;
  };
  const write = (path: string, parts: BlobPart[]) => shelf.set(path, new File(parts, path));

  const speed = downloadSpeed(device);
  let stallAt = 1;

  /** Yields the response body at the simulated download speed. */
  async function* paced(body: ReadableStream<Uint8Array<ArrayBuffer>>, length: number, signal: AbortSignal) {
    const reader = body.getReader();
    // Counts bytes of this response: at 0.5 a length of 1001 stalls after 501.
    const stallSize = () => (stallAt < 1 ? Math.ceil(stallAt * length) : Infinity);
    let sent = 0;
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      for (let rest = part.value; rest.length > 0;) {
        await new Promise((done) => setTimeout(done, CHUNK_MS));
        // Bytes already read from the body are unaffected by the abort, so the signal is checked
        // before each piece.
        signal.throwIfAborted();
        if (!device.online) throw failure('ENETDOWN', '网络连接已中断');
        // At 500000 bytes per second, a piece is at most 500000 * 20 / 1000 = 10000 bytes.
        const size = Math.min(rest.length, (speeds[speed.get()] * CHUNK_MS) / 1000, stallSize() - sent);
        // At the stall point the loop keeps waiting on the timer, so it still notices a stop, a
        // lost connection or a raised limit.
        if (size <= 0) continue;
        yield rest.subarray(0, size);
        rest = rest.subarray(size);
        sent += size;
      }
    }
  }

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
          // A missing source throws here, before the target or the source has changed.
          shelf.set(to, find(from));
          shelf.delete(from);
        },
        copyFile: async (from, to) => void write(to, [find(from)]),
        async download({ jobId, fromUrl, toFile, headers }) {
          const stop = new AbortController();
          // Registered before the fetch, so stopDownload also works while the connection is being
          // made.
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
              // A 200 carries the whole file, so old content is dropped; a 206 is appended. With
              // 300 bytes on the shelf, a 206 of 700 gives a file of 1000 but reports bytesWritten
              // as 700.
              if (status === 200) write(toFile, []);
              for await (const chunk of paced(body, contentLength, stop.signal)) {
                write(toFile, [shelf.get(toFile) ?? '', chunk]);
                bytesWritten += chunk.length;
                device.send('downloadProgress', { jobId, bytesWritten, contentLength });
              }
            }
            return { jobId, statusCode: status, bytesWritten };
          } catch (error) {
            // Whatever error surfaces after a stop is reported as ABORTED, so the app can tell it
            // from a failure.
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
    controls: {
      downloadSpeed: {
        row: '下载',
        run: speed.set,
        choices: () => [
          ['fast', '快'],
          ['slow', '慢'],
        ],
        chosen: speed.get,
      },
      stallDownloadsAt: { run: (fraction) => (stallAt = fraction) },
    },
  };
};
export default files;
