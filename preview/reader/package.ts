import { fileOf, resolve, type Archive } from './archive';

export interface ContentsEntry {
  href: string;
  title: string;
  level: number;
}

/** Ignores namespace prefix and letter case, because a malformed file is parsed as HTML. */
const isNamed = (name: string) => (element: Element) =>
  element.localName.split(':').pop()!.toLowerCase() === name.toLowerCase();
const descendants = (root: Document | Element | undefined, name: string) =>
  [...(root?.querySelectorAll('*') ?? [])].filter(isNamed(name));
const children = (parent: Element | undefined, name: string) =>
  [...(parent?.children ?? [])].filter(isNamed(name));
export const textOf = (element?: Element | null) => (element?.textContent ?? '').replace(/\s+/g, ' ').trim();

/** Reads the table of contents of an EPUB 3. A heading without a link leads to its first child. */
function readNav(archive: Archive, path: string): ContentsEntry[] {
  const walk = (list: Element | undefined, level: number): ContentsEntry[] =>
    children(list, 'li').flatMap((row) => {
      const sublist = row.querySelector('ol, ul') ?? undefined;
      const below = walk(sublist, level + 1);
      const link = descendants(row, 'a').find((one) => !sublist?.contains(one));
      const href = resolve(link?.getAttribute('href'), path) || below[0]?.href;
      return href ? [{ href, title: textOf(link ?? row.firstElementChild), level }, ...below] : below;
    });
  const navs = descendants(archive.page(path), 'nav');
  const nav = navs.find((one) => one.getAttribute('epub:type')?.includes('toc')) ?? navs[0];
  return walk(nav?.querySelector('ol, ul') ?? undefined, 1);
}

/** Reads the table of contents of an EPUB 2. */
function readNcx(archive: Archive, path: string): ContentsEntry[] {
  const walk = (parent: Element | undefined, level: number): ContentsEntry[] =>
    children(parent, 'navPoint').flatMap((point) => {
      const href = resolve(descendants(point, 'content')[0]?.getAttribute('src'), path);
      const title = textOf(children(point, 'navLabel')[0]);
      return [...(href ? [{ href, title, level }] : []), ...walk(point, level + 1)];
    });
  return walk(descendants(archive.xml(path), 'navMap')[0], 1);
}

/** Reads a book's package file: its title, its files in reading order and its table of contents. */
export function readPackage(archive: Archive) {
  const root =
    descendants(archive.xml('META-INF/container.xml'), 'rootfile')[0]?.getAttribute('full-path') ?? '';
  const description = archive.xml(root);
  const items = descendants(description, 'item');
  const byId = new Map(items.map((item) => [item.getAttribute('id'), item]));
  const pathOf = (item?: Element) => fileOf(resolve(item?.getAttribute('href'), root));

  const nav = pathOf(items.find((item) => item.getAttribute('properties')?.split(' ').includes('nav')));
  const ncx = pathOf(items.find((item) => item.getAttribute('media-type') === 'application/x-dtbncx+xml'));
  let contents = archive.has(nav) ? readNav(archive, nav) : [];
  if (contents.length === 0 && archive.has(ncx)) contents = readNcx(archive, ncx);

  const spine = descendants(description, 'itemref').map((ref) => pathOf(byId.get(ref.getAttribute('idref'))));
  // Some books repeat a file in the spine, some list one only in their contents.
  const listed = contents.map(({ href }) => fileOf(href)).filter(archive.has);
  const named = [...new Set([...spine, ...listed])].filter(Boolean);
  // Skips a missing cover or other minor page. Only a chapter missing from a trial should end the reading.
  const chapters = new Set(contents.map(({ href }) => fileOf(href)));
  const lastPresent = named.findLastIndex(archive.has);
  const files = named.filter((path, index) => archive.has(path) || chapters.has(path) || index > lastPresent);
  return { bookName: textOf(descendants(description, 'title')[0]), files, contents };
}
