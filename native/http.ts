/*
 * Answers the app's native network calls with real fetches to one shop server. A call to
 * sendRequest returns at once, and what becomes of the request reaches the app as emitted events:
 * the response, its data, then the completion, which carries an error text after a failure. Bodies
 * asked for as blobs stay here in a map, while the app holds records that point into it and reads
 * them through the blob and file reader modules. Requests share the cookie jar, so a login by one
 * holds for the next.
 */
import { randomUUID } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import { createCookieJar } from './cookie-jar';

type Emit = (event: string, payload: unknown) => void;
type Body = { string?: string; formData?: { fieldName: string; string?: string }[]; base64?: string };
type Headers = [string, string][] | Record<string, string>;

interface BlobRecord {
  blobId: string;
  offset: number;
  size: number;
}

/** Simulates the phone's HTTP client and cookie jar. Requests to any host go to `shop`, and fail while offline. */
export function createHttp(
  shop: string,
  emit: Emit,
  { isOnline, change }: { isOnline(): boolean; change?: (json: string) => string },
) {
  const cookies = createCookieJar();
  const blobs = new Map<string, Buffer>();
  const running = new Map<number, AbortController>();
  // A record is a window into a kept blob. After a release the id is unknown and the record reads
  // as empty instead of failing.
  const bytes = ({ blobId, offset, size }: BlobRecord) =>
    (blobs.get(blobId) ?? Buffer.alloc(0)).subarray(offset, offset + size);

  const keepBlob = (content: Buffer): BlobRecord => {
    const blobId = randomUUID();
    blobs.set(blobId, content);
    return { blobId, offset: 0, size: content.length };
  };

  function written({ string, base64, formData }: Body) {
    if (formData) {
      const form = new FormData();
      // A form field without a string is sent as an empty one.
      for (const { fieldName, string: value = '' } of formData) form.append(fieldName, value);
      return form;
    }
    return base64 ? Buffer.from(base64, 'base64') : string;
  }

  async function request(
    id: number,
    method: string,
    url: string,
    headers: Headers,
    body: Body,
    kind: string,
  ) {
    // Only path and query are kept: whatever its host, a URL ending in /api/user?a=1 is fetched as
    // `shop` plus /api/user?a=1.
    const { pathname, search } = new URL(url);
    const stop = new AbortController();
    // Entered before the first wait, so that an abort finds the request and `isIdle` counts it
    // even while offline.
    running.set(id, stop);
    try {
      if (!isOnline()) {
        // Android's app knows the request only after this call.
        await sleep(0);
        throw new Error('The Internet connection appears to be offline.');
      }
      // fetch throws if GET or HEAD has a body, so none is passed on for them.
      const response = await fetch(shop + pathname + search, {
        method,
        headers: [
          ...(Array.isArray(headers) ? headers : Object.entries(headers)),
          ['cookie', cookies.read()],
        ],
        body: method === 'GET' || method === 'HEAD' ? undefined : written(body),
        signal: stop.signal,
      });
      // Stored before the app hears of the response, so a request that it sends in return already
      // has the new cookies.
      response.headers.getSetCookie().forEach(cookies.write);
      emit('didReceiveNetworkResponse', [id, response.status, Object.fromEntries(response.headers), url]);
      const isJson = response.headers.get('content-type')?.includes('json');
      const given = Buffer.from(await response.arrayBuffer());
      // Other content skips the way through text, which would damage the bytes of a picture.
      const content = change && isJson ? Buffer.from(change(given.toString())) : given;
      // Only the chosen function runs, so a blob is kept only if the app asked for one.
      const data = {
        blob: () => keepBlob(content),
        base64: () => content.toString('base64'),
        text: () => content.toString('utf8'),
      }[kind]!();
      emit('didReceiveNetworkData', [id, data]);
      emit('didCompleteNetworkResponse', [id, null, false]);
    } catch (error) {
      // An abort ends here too, because it makes fetch reject.
      emit('didCompleteNetworkResponse', [id, String(error), false]);
    } finally {
      running.delete(id);
    }
  }

  let lastId = 0;
  const modules = {
    Networking: {
      // iOS passes one record and gets the request id by callback; Android passes separate arguments, including the
      // id.
      sendRequest(
        first: string | { method: string; url: string; headers: Headers; data: Body; responseType: string },
        ...rest: unknown[]
      ) {
        if (typeof first === 'string') {
          const [url, id, headers, data, kind] = rest as [string, number, Headers, Body, string];
          void request(id, first, url, headers, data, kind);
          return;
        }
        const id = ++lastId;
        // The app gets the id before the request starts, and can match the events to it.
        (rest[0] as (id: number) => void)(id);
        void request(id, first.method, first.url, first.headers, first.data, first.responseType);
      },
      abortRequest: (id: number) => running.get(id)?.abort(),
      clearCookies(done: (any: boolean) => void) {
        // Tells whether there was anything to clear, so the jar is read before it is emptied.
        done(cookies.read() !== '');
        cookies.clear();
      },
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }),
      createFromParts(parts: { type: string; data: string | BlobRecord }[], id: string) {
        const contents = parts.map(({ data }) =>
          typeof data === 'string' ? Buffer.from(data) : bytes(data),
        );
        // The parts are copied into a new buffer; releasing a blob they came from doesn't harm it.
        blobs.set(id, Buffer.concat(contents));
      },
      release: (id: string) => void blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async (blob: BlobRecord) => bytes(blob).toString('utf8'),
      readAsDataURL: async (blob: BlobRecord) => `data:;base64,${bytes(blob).toString('base64')}`,
    },
  };
  return {
    modules,
    isIdle: () => running.size === 0,
    cookies,
  };
}
