import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { root } from './sources.mjs';

const LIMIT_KB = 150;
export const web = join(root, 'dist/web');

export const kilobytes = (file) => {
  const packed = `${join(web, file)}.gz`;
  return (existsSync(packed) ? readFileSync(packed) : gzipSync(readFileSync(join(web, file)))).length / 1024;
};

/** The scripts that index.html references directly. */
export function firstScripts() {
  const page = readFileSync(join(web, 'index.html'), 'utf8');
  return [...page.matchAll(/(?:src|href)="\/(assets\/[^"]+\.js)"/g)].map(([, file]) => file);
}

/**
 * Returns a line with the first load's size, including index.html. Throws if it is over the limit, except for a
 * deployment, whose hosts and keys may be long.
 */
export function checkFirstLoad() {
  const size = firstScripts().reduce((sum, file) => sum + kilobytes(file), kilobytes('index.html'));
  const text = `First load of the mobile site: ${size.toFixed(1)} KB of script (gzip; limit ${LIMIT_KB})`;
  if (size > LIMIT_KB && !process.env.SHOP_ENVIRONMENT)
    throw new Error(`${text}. \`npm run size\` lists the chunks.`);
  return text;
}
