// Runs before anything is installed, so it may import only Node's built-in modules.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const root = new URL('../', import.meta.url);
const read = (file) => JSON.parse(readFileSync(new URL(file, root), 'utf8')).packages;

/**
 * Compares the lock file with npm's record of node_modules. Optional packages for other systems are ignored.
 */
function missing() {
  const installed = read('node_modules/.package-lock.json');
  return Object.entries(read('package-lock.json')).filter(
    ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version,
  );
}

export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (!((major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22)) {
    console.error(`Node 20.19, or 22.12 and newer, is needed; this is ${process.versions.node}.`);
    process.exit(1);
  }
  const fresh = !existsSync(new URL('node_modules/.package-lock.json', root));
  if (!fresh && missing().length === 0) return;
  console.log(fresh ? 'Installing packages (once, about half a minute)…' : 'Updating packages…');
  // `npm ci` empties node_modules, which would break a running server or test, so it is only for a first
  // install.
  const command = fresh ? ['ci'] : ['install', '--no-save'];
  const { status } = spawnSync('npm', [...command, '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error('npm could not install the packages.');
    process.exit(1);
  }
}
