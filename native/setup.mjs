import { execFileSync } from 'node:child_process';
import { root } from '../build/sources.mjs';

/** Bundles in a separate process, because bundling needs the production environment and the tests don't. */
export default function setup() {
  execFileSync(process.execPath, ['native/bundle.mjs'], { cwd: root, stdio: ['ignore', 'inherit', 'pipe'] });
}
