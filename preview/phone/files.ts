/** The phone's files. They are kept in memory, with a copy in IndexedDB that survives a reload. */
export async function openFiles(name: string): Promise<Map<string, File>> {
  const opening = indexedDB.open(name, 1);
  // Runs only when the browser has no database of this name yet, as the version stays 1.
  opening.onupgradeneeded = () => opening.result.createObjectStore('files');
  const database = await resultOf(opening);
  // A new transaction for each use, because IndexedDB closes one as soon as it has no requests
  // left.
  const files = () => database.transaction('files', 'readwrite').objectStore('files');

  const store = files();
  // Both lists come in key order from one transaction, so the same index belongs to the same file.
  const [paths, contents] = await Promise.all([resultOf(store.getAllKeys()), resultOf(store.getAll())]);

  class KeptFiles extends Map<string, File> {
    override set(path: string, file: File) {
      files().put(file, path);
      return super.set(path, file);
    }
    override delete(path: string) {
      files().delete(path);
      return super.delete(path);
    }
    override clear() {
      files().clear();
      super.clear();
    }
  }
  const kept = new KeptFiles();
  // Calls the plain `Map` method, since the override would write each loaded file back to the
  // database.
  for (const [index, path] of paths.entries()) Map.prototype.set.call(kept, path, contents[index]);
  return kept;
}

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((done, fail) => {
    request.addEventListener('success', () => done(request.result));
    request.addEventListener('error', () => fail(request.error ?? new Error('the browser keeps no files')));
  });
