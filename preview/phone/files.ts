/** The phone's files. They live in memory, and a copy in the browser's database outlives the page. */
export async function openFiles(name: string): Promise<Map<string, File>> {
  const opening = indexedDB.open(name, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('files');
  const database = await answered(opening);
  const files = () => database.transaction('files', 'readwrite').objectStore('files');

  const shelf = files();
  const [paths, contents] = await Promise.all([answered(shelf.getAllKeys()), answered(shelf.getAll())]);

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
  for (const [index, path] of paths.entries()) Map.prototype.set.call(kept, path, contents[index]);
  return kept;
}

const answered = <T>(request: IDBRequest<T>) =>
  new Promise<T>((done, fail) => {
    request.addEventListener('success', () => done(request.result));
    request.addEventListener('error', () => fail(request.error ?? new Error('the browser keeps no files')));
  });
