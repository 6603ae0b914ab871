import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** The deployment's settings affect the build output, so they are part of the digest. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('SHOP_'));

/** One digest over the given files and folders, excluding tests. */
export function digest(paths) {
  const hash = createHash('sha1').update(JSON.stringify(settings.toSorted()));
  const add = (path) => {
    const file = join(root, path);
    if (!existsSync(file)) return;
    if (statSync(file).isDirectory()) {
      for (const name of readdirSync(file).toSorted()) add(join(path, name));
    } else if (!/\.test\.\w+$/.test(path)) {
      hash.update(path).update(readFileSync(file));
    }
  };
  for (const path of paths) add(path);
  return hash.digest('hex');
}

/** Whether `output` was made from sources of this digest. */
export const isFresh = (output, sources) => {
  const stamp = join(root, `${output}.from`);
  return existsSync(join(root, output)) && existsSync(stamp) && readFileSync(stamp, 'utf8') === sources;
};
export const markFresh = (output, sources) => writeFileSync(join(root, `${output}.from`), sources);
