// `npm run size`: lists the gzipped sizes of the mobile site's scripts.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { build } from './build.mjs';
import { firstScripts, kilobytes, web } from './first-load.mjs';

// A failed build only prints its message. The list then shows whatever scripts the assets folder
// holds.
await build().catch((error) => console.error(error.message));
const first = new Set(firstScripts());
/**
 * Scripts of the first load come first, and within both parts the largest leads: a 5 KB first-load
 * script stands above a 50 KB later one.
 */
const chunks = readdirSync(join(web, 'assets'))
  .filter((name) => name.endsWith('.js'))
  .map((name) => ({ name, size: kilobytes(`assets/${name}`), first: first.has(`assets/${name}`) }))
  .toSorted((a, b) => Number(b.first) - Number(a.first) || b.size - a.size);
for (const { name, size, first } of chunks) {
  console.log(`${size.toFixed(1).padStart(8)} KB  ${first ? 'first load' : '          '}  ${name}`);
}
const total = chunks.reduce((sum, { size }) => sum + size, 0);
console.log(`${total.toFixed(1).padStart(8)} KB  in ${chunks.length} chunks`);
