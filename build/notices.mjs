// The licence notices of what a build ships.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './sources.mjs';

const RULE = `\n\n${'-'.repeat(80)}\n\n`;
const read = (...path) => readFileSync(join(root, ...path), 'utf8').trim();

function noticeOf(folder) {
  const { name, version, license, author, homepage } = JSON.parse(read(folder, 'package.json'));
  const files = readdirSync(join(root, folder)).filter((file) => /^(licen[cs]e|notice|copying)/i.test(file));
  // Some packages name their licence without shipping its text.
  const texts = files.length ? files.map((file) => read(folder, file)) : [author?.name ?? author, homepage];
  return [`${name} ${version} (${license})`, ...texts].filter(Boolean).join('\n\n');
}

/** One text for the icons and for every package that has a file among `sources`, the paths of a source map. */
export function noticesFor(sources) {
  const folders = sources.flatMap(
    (path) => /node_modules\/(.*node_modules\/)?(@[^/]+\/)?[^/]+/.exec(path)?.[0] ?? [],
  );
  const notices = [...new Set(folders)].toSorted().map(noticeOf);
  return `${[...notices, read('src/kit/icons/LICENSES.md')].join(RULE)}\n`;
}
