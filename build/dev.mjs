// One process: the back end and the three flavours, each from its sources.
import http from 'node:http';
import { join } from 'node:path';
import { createServer, mergeConfig, runnerImport } from 'vite';
import { listen } from './site.mjs';
import { root } from './sources.mjs';

// All that a page may ask for. Every device in the network reaches this server, so the rest of the project stays
// closed: a deployment's settings hold secrets.
const allow = ['index.html', 'src', 'preview', 'node_modules'].map((name) => join(root, name));

const { platformConfig, platforms } = (await runnerImport('./build/platform.ts')).module;

export async function serveSources(port) {
  const server = http.createServer();
  const flavours = new Map();
  /** A flavour's server starts with its first request. */
  const flavour = (platform) => {
    if (!flavours.has(platform)) {
      // A build running at the same time must not reload the pages.
      const watch = { ignored: ['**/dist/**'] };
      const settings = {
        configFile: false,
        server: { middlewareMode: true, hmr: { server }, watch, fs: { allow } },
      };
      flavours.set(platform, createServer(mergeConfig(platformConfig(platform, true), settings)));
    }
    return flavours.get(platform);
  };

  server.on('request', async (request, response) => {
    try {
      const web = await flavour('web');
      // Loaded on every request, so that an edit of the back end needs no restart.
      const { api } = await web.ssrLoadModule('/server/api.ts');
      if (await api(request, response)) return;
      const platform = platforms.find((name) => `${request.url}/`.startsWith(`/${name}/`)) ?? 'web';
      const { middlewares } = await flavour(platform);
      middlewares(request, response, () => response.writeHead(404).end());
    } catch (error) {
      console.error(error);
      if (!response.headersSent) response.statusCode = 500;
      response.end(String(error));
    }
  });
  await flavour('web');
  return listen(server, port);
}
