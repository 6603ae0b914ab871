import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { gzipSync } from 'node:zlib';
import { root } from './sources.mjs';

const target = 150;
const limit = 170;
const web = join(root, 'dist/web');

const kilobytes = (file) => {
  const packed = `${join(web, file)}.gz`;
  return (existsSync(packed) ? readFileSync(packed) : gzipSync(readFileSync(join(web, file)))).length / 1024;
};

/** The scripts that the page itself asks for, before any of them runs. */
function firstScripts() {
  const page = readFileSync(join(web, 'index.html'), 'utf8');
  return [...page.matchAll(/(?:src|href)="\/(assets\/[^"]+\.js)"/g)].map(([, file]) => file);
}

/** Says how large it is; throws when that is too much. */
export function checkFirstLoad() {
  const size = firstScripts().reduce((sum, file) => sum + kilobytes(file), 0);
  const text = `First load of the mobile site: ${size.toFixed(0)} KB of script (gzip; target ${target}, limit ${limit})`;
  if (size > limit) throw new Error(`${text}. \`npm run size\` lists the chunks.`);
  return text;
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const { build } = await import('./build.mjs');
  await build().catch((error) => console.error(error.message));
  const first = new Set(firstScripts());
  const chunks = readdirSync(join(web, 'assets'))
    .filter((name) => name.endsWith('.js'))
    .map((name) => ({ name, size: kilobytes(`assets/${name}`), first: first.has(`assets/${name}`) }))
    .toSorted((a, b) => Number(b.first) - Number(a.first) || b.size - a.size);
  for (const { name, size, first } of chunks) {
    console.log(`${size.toFixed(1).padStart(8)} KB  ${first ? 'first load' : '          '}  ${name}`);
  }
  const total = chunks.reduce((sum, { size }) => sum + size, 0);
  console.log(`${total.toFixed(1).padStart(8)} KB  in ${chunks.length} chunks`);
}
