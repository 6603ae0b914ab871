import { execFileSync } from 'node:child_process';
import { root } from '../build/sources.mjs';

/** In a process of its own: a bundle is built as for production, tests are not. */
export default function setup() {
  execFileSync(process.execPath, ['native/bundle.mjs'], { cwd: root, stdio: ['ignore', 'inherit', 'pipe'] });
}
