import { isIOS } from '../../app/hub';
import { documentDirectory, libraryDirectory } from '../../platform/files';

/** On iOS the path of the app's folders changes with every update, so only the part below them is stored. */
export function storedPath(path: string) {
  const folder = `${documentDirectory()}/`;
  return path.startsWith(folder) ? path.slice(folder.length) : path;
}

/** Earlier versions of the app stored the whole path: it is moved to the same place below today's folder. */
function rebased(path: string) {
  for (const folder of [documentDirectory(), libraryDirectory() ?? '']) {
    const name = `${folder.slice(folder.lastIndexOf('/') + 1)}/`.toLowerCase();
    const start = path.toLowerCase().indexOf(`/${name}`);
    if (folder && start >= 0) return folder + path.slice(start + name.length);
  }
  return path;
}

/** Where a stored path leads today. */
export function devicePath(stored: string) {
  if (!stored.startsWith('/')) return `${documentDirectory()}/${stored}`;
  return isIOS ? rebased(stored) : stored;
}
