// Builds the three browser flavours and the back end into dist/, skipping those that haven't changed.
import { spawn } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { compress } from './compress.mjs';
import { checkFirstLoad } from './first-load.mjs';
import { noticesFor } from './notices.mjs';
import { digest, isFresh, markFresh, root } from './sources.mjs';

const tools = [
  'package-lock.json',
  'package.json',
  'vite.config.ts',
  'build/platform.ts',
  'build/landing.ts',
  'build/old-browsers.mjs',
  'build/build.mjs',
  'build/notices.mjs',
];
const outputs = {
  web: { sources: ['index.html', 'public', 'src'], args: ['--mode', 'web', '--sourcemap', 'hidden'] },
  android: { sources: ['index.html', 'src', 'preview'], args: ['--mode', 'android'] },
  ios: { sources: ['index.html', 'src', 'preview'], args: ['--mode', 'ios'] },
  server: { sources: ['server', 'src'], args: ['--ssr', 'server/api.ts'] },
};

/** Strips the bundler's stack trace and the repeated error after it. */
const readable = (output) => output.replace(/\n\s+at [^]*/, '').trim();

function vite(args) {
  return new Promise((done, fail) => {
    const child = spawn(process.execPath, ['node_modules/vite/bin/vite.js', 'build', ...args], {
      cwd: root,
      env: { ...process.env, NODE_ENV: 'production' },
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text));
    child.on('close', (code) => (code === 0 ? done() : fail(new Error(readable(output)))));
  });
}

/** Moves the source maps out of the folder that is served, and adds the licence notices and compressed copies. */
async function finishSite(folder) {
  const maps = join(root, 'dist/source-maps/web');
  rmSync(maps, { recursive: true, force: true });
  mkdirSync(maps, { recursive: true });
  const sources = [];
  for (const name of readdirSync(join(folder, 'assets')).filter((file) => file.endsWith('.map'))) {
    renameSync(join(folder, 'assets', name), join(maps, name));
    sources.push(...JSON.parse(readFileSync(join(maps, name), 'utf8')).sources);
  }
  writeFileSync(join(folder, 'licenses.txt'), noticesFor(sources));
  await compress(folder);
}

async function make(name, { sources, args }) {
  const now = digest([...sources, ...tools]);
  const output = `dist/${name}`;
  if (isFresh(output, now)) return false;
  // Built in a temporary folder and then moved, so that a running server or test never sees half a build.
  const aside = `dist/.${name}-${process.pid}`;
  try {
    await vite([...args, '--outDir', aside, '--logLevel', 'warn']);
    if (name === 'web') await finishSite(join(root, aside));
    rmSync(join(root, output), { recursive: true, force: true });
    renameSync(join(root, aside), join(root, output));
  } finally {
    rmSync(join(root, aside), { recursive: true, force: true });
  }
  markFresh(output, now);
  return true;
}

export async function build() {
  mkdirSync(join(root, 'dist'), { recursive: true });
  const results = await Promise.allSettled(Object.entries(outputs).map(([name, how]) => make(name, how)));
  const failures = results.flatMap(({ reason }) => reason?.message ?? []);
  // The flavours share their code, and so their errors: report each one once.
  const distinct = new Map(
    failures.map((message) => [/\[[A-Z_]+\].*/.exec(message)?.[0] ?? message, message]),
  );
  if (distinct.size > 0) throw new Error([...distinct.values()].join('\n\n'));
  const text = checkFirstLoad();
  if (results.some(({ value }) => value)) console.log(text);
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  try {
    await build();
  } catch (error) {
    console.error(error.message);
    process.exitCode = 1;
  }
}
