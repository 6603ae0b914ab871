// `npm run phone -- ios /category 393x852@3`: draws an address as that phone shows it. More words are steps before
// that: a text to tap, or `scroll:600`.
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { installPackages } from '../build/install.mjs';

installPackages();

const { runnerImport } = await import('vite');
const { provideChromium } = await import('../build/chromium.mjs');
const { root } = await import('../build/sources.mjs');
const { default: bundle } = await import('./setup.mjs');

const [platform, address, ...rest] = process.argv.slice(2);
if (!/^(android|ios)$/.test(platform ?? '') || !address?.startsWith('/')) {
  console.error('Usage: npm run phone -- android|ios /address [360x800@3] [text to tap | scroll:600]…');
  process.exit(1);
}
const size = /^\d+(\.\d+)?x\d+(@[\d.]+)?$/.test(rest[0] ?? '') ? rest.shift() : '';
provideChromium();
bundle();
const folder = join(root, 'dist/phone');
mkdirSync(folder, { recursive: true });
const name = [platform, size, address, ...rest].join(' ').replaceAll(/[^\p{L}\d@.]+/gu, '-');
const file = join(folder, `${name}.png`);
/** The simulated device's style sheets are for browsers. */
const withoutStyles = {
  name: 'without-styles',
  enforce: 'pre',
  resolveId: (source) => (source.endsWith('.css') ? '\0styles' : undefined),
  load: (id) => (id === '\0styles' ? '' : undefined),
};
const { drawAddress } = (
  await runnerImport(join(root, 'native/picture.ts'), { configFile: false, plugins: [withoutStyles] })
).module;
for (const error of await drawAddress(platform, address, size, rest, file)) console.error(error);
console.log(file);
// The phone and its shop would keep the process alive.
process.exit();
