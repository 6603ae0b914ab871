// Builds the phones' bundles, with their images and licence notices, into dist/native/. Unminified, so that
// stack traces have function names.
import { copyFileSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { noticesFor } from '../build/notices.mjs';
import { digest, isFresh, markFresh, root } from '../build/sources.mjs';

const platforms = ['android', 'ios'];
const options = {
  dev: false,
  minify: false,
  runModule: true,
  customResolverOptions: {},
  customTransformOptions: {},
  unstable_transformProfile: 'default',
};
const folder = 'dist/native';
const mapsFolder = 'dist/source-maps/native';

/** The path, relative to the bundle, where React Native looks for an image. All our images have a single density. */
function assetPath(platform, { httpServerLocation, name, type }) {
  const path = `${httpServerLocation.slice(1)}/${name}`;
  if (platform === 'ios') return `${path}.${type}`;
  const resource = path
    .toLowerCase()
    .replaceAll('/', '_')
    .replaceAll(/\W/g, '')
    .replace(/^assets_/, '');
  return `drawable-mdpi/${resource}.${type}`;
}

async function copyAssets(server, platform) {
  for (const asset of await server.getAssets({ ...options, platform, entryFile: 'index.js' })) {
    const target = join(root, folder, assetPath(platform, asset));
    mkdirSync(dirname(target), { recursive: true });
    copyFileSync(asset.files[0], target);
  }
}

export async function bundle() {
  const now = digest(['index.js', 'src', 'metro.config.cjs', 'package-lock.json', 'native/bundle.mjs']);
  if (isFresh(folder, now)) return;
  process.env.NODE_ENV = 'production';
  const { default: metro } = await import('metro');
  const config = await metro.loadConfig({ cwd: root, config: join(root, 'metro.config.cjs') });
  // One Metro server for both platforms, so that they share its file map and cache.
  const server = await metro.runMetro({ ...config, reporter: { update() {} } }, { watch: false });
  try {
    const bundles = await Promise.all(
      platforms.map((platform) => server.build({ ...options, platform, entryFile: 'index.js' })),
    );
    for (const one of [folder, mapsFolder]) mkdirSync(join(root, one), { recursive: true });
    for (const [index, { code, map }] of bundles.entries()) {
      writeFileSync(join(root, folder, `${platforms[index]}.js`), code);
      writeFileSync(join(root, mapsFolder, `${platforms[index]}.js.map`), map);
    }
    const sources = bundles.flatMap(({ map }) => JSON.parse(map).sources);
    writeFileSync(join(root, folder, 'licenses.txt'), noticesFor(sources));
    await Promise.all(platforms.map((platform) => copyAssets(server, platform)));
  } finally {
    await server.end();
  }
  markFresh(folder, now);
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await bundle().catch((error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
}
