// The agent of the site's landing script, which only sends a page's first reads. It has as much as `api` calls.
import { stringify } from '../../base/query';
import { READ_TIMEOUT_MS } from './answer';
import { fetchEarly } from './early';
import { commonHeaders } from './headers';

const request = (method: string) => (path: string) => {
  const headers: Record<string, string> = { ...commonHeaders(), 'content-type': 'application/json' };
  let url = path;
  const builder = {
    query(fields: object) {
      url += `?${stringify(fields)}`;
      return builder;
    },
    set(more: Record<string, string>) {
      Object.assign(headers, more);
      return builder;
    },
    timeout: () => builder,
    async send(data?: object) {
      const abort = new AbortController();
      // The app, which takes over the response, would wait forever.
      const timer = setTimeout(() => abort.abort(), READ_TIMEOUT_MS);
      const body = data && JSON.stringify(data);
      const response = await fetchEarly(url, { method, headers, body, signal: abort.signal });
      const answer = await response.json();
      // Chrome would also end the app's copy, though it has come whole.
      clearTimeout(timer);
      return { body: 'success' in answer ? answer.data : answer };
    },
  };
  return builder;
};

export const agent = { get: request('GET'), post: request('POST') };
