import { execFile } from 'node:child_process';
import { devNull } from 'node:os';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { test } from 'vitest';

const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const builds: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};
const hermesc = pathOf(
  `../node_modules/hermes-compiler/hermesc/${builds[process.platform] ?? 'linux64-bin/hermesc'}`,
);

// No assertion needed: a compile error rejects with the compiler's output.
test.concurrent.for(['android', 'ios'])(
  "the phones' compiler takes the %s bundle",
  { timeout: 120_000 },
  async (platform) => {
    await promisify(execFile)(hermesc, [
      '-w',
      '-O0',
      '-emit-binary',
      '-out',
      devNull,
      pathOf(`../dist/native/${platform}.js`),
    ]);
  },
);
