import { readdirSync, readFileSync, statSync } from 'node:fs';
import http from 'node:http';
import { extname, join } from 'node:path';
import { root } from './sources.mjs';

const types = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.json': 'application/json',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

/** Held in memory, so that a new build doesn't remove chunks that open pages still need. */
function readFlavour(flavour) {
  const folder = join(root, 'dist', flavour);
  return readdirSync(folder, { recursive: true })
    .map((name) => [`/${flavour}/${name.replaceAll('\\', '/')}`, join(folder, name)])
    .filter(([, file]) => statSync(file).isFile())
    .map(([address, file]) => [address, readFileSync(file)]);
}

/** `answer` is the back end's handler. It returns whether it handled the request. */
export function serveSite({ port, answer }) {
  const files = new Map(['web', 'android', 'ios'].flatMap(readFlavour));

  const server = http.createServer(async (request, response) => {
    // Only the shop may frame its pages. The stand-in's partner host is exempt: it simulates a site that the
    // shop frames.
    if (!/^partner\.localhost(:\d+)?$/.test(request.headers.host ?? ''))
      response.setHeader('content-security-policy', "frame-ancestors 'self'");
    response.setHeader('x-content-type-options', 'nosniff');
    if (await answer(request, response)) return;
    const path = request.url.replace(/[?#].*/, '');
    const [, flavour = '/web', rest = '/'] = /^(\/android|\/ios)?(\/.*)?$/.exec(path) ?? [];
    // A path without a file extension is one of the app's screens.
    const file = extname(rest) ? flavour + rest : `${flavour}/index.html`;
    if (!files.has(file)) {
      response.writeHead(404).end();
      return;
    }
    const accepted = request.headers['accept-encoding'] ?? '';
    const [encoding, suffix] = [
      ['br', '.br'],
      ['gzip', '.gz'],
    ].find(([name, ending]) => accepted.includes(name) && files.has(file + ending)) ?? ['', ''];
    response.writeHead(200, {
      'content-type': types[extname(file)] ?? 'application/octet-stream',
      'cache-control': rest.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      vary: 'accept-encoding',
      ...(encoding && { 'content-encoding': encoding }),
    });
    response.end(files.get(file + suffix));
  });
  return listen(server, port);
}

/** Resolves with the port. Pass 0 to let the system choose one. */
export function listen(server, port) {
  return new Promise((done, fail) => {
    server.once('error', (error) =>
      fail(
        error.code === 'EADDRINUSE'
          ? new Error(`Port ${port} is in use. Choose another: PORT=${port + 1} npm start`)
          : error,
      ),
    );
    server.listen(port, () => done(server.address().port));
  });
}
