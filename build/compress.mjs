/*
 * Packs a built folder's text files with brotli and gzip, all at once.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const ways = [
  ['.br', promisify(brotliCompress)],
  ['.gz', promisify(gzip)],
];

/** Writes x.br and x.gz beside every text file, so that the server needn't compress. */
export async function compress(folder) {
  // The pattern looks at the end of the name, so `app.js` matches but `app.js.map` doesn't.
  const texts = readdirSync(folder, { recursive: true }).filter((name) =>
    /\.(js|css|html|svg|json)$/.test(name),
  );
  await Promise.all(
    texts.flatMap((name) => {
      // A buffer, so the length counts bytes: 999 get no copies, 1000 get both.
      const text = readFileSync(join(folder, name));
      if (text.length < 1000) return [];
      return ways.map(async ([suffix, way]) => writeFileSync(join(folder, name + suffix), await way(text)));
    }),
  );
}
