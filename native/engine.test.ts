import { execFile } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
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
    const folder = mkdtempSync(join(tmpdir(), 'norvel-hermes-'));
    // Not to /dev/null: the compiler replaces the file that it writes, and may do so there if it runs as root.
    const output = ['-out', join(folder, 'app.hbc')];
    const bundle = pathOf(`../dist/native/${platform}.js`);
    await promisify(execFile)(hermesc, ['-w', '-O0', '-emit-binary', ...output, bundle]).finally(() =>
      rmSync(folder, { recursive: true }),
    );
  },
);
