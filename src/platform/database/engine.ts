import type { TextStorage } from '../text-storage';
import { createWatchers } from '../watchers';

/** A field without a default is required, unless it is `optional`. A date is kept as milliseconds. */
type Field<Value> = 'required' | 'optional' | { default: Value };

export interface Schema<Row, Key extends keyof Row> {
  name: string;
  primaryKey: Key;
  fields: { [Name in keyof Row]-?: Field<Row[Name]> };
}

/** Rows are immutable: a row, and the array from `all`, keep their identity until a write replaces them. */
export interface Table<Row, Key extends keyof Row> {
  get(key: string): Row | undefined;
  all(): readonly Row[];
  /** The rows whose fields equal the given ones, in the order in which they were created. */
  query(fields: Partial<Row>): Row[];
  /**
   * Merges the fields into the row with that key, or creates it with the defaults. Throws if a required field
   * is missing.
   */
  put(fields: Pick<Row, Key> & Partial<Row>): Row;
  /** Like `put`, but only for an existing row. */
  update(fields: Pick<Row, Key> & Partial<Row>): Row | undefined;
  remove(...keys: string[]): void;
  clear(): void;
  /**
   * Calls `listener` after each committed write to this table, and once it is loaded. Suits `useSyncExternalStore`.
   */
  subscribe(listener: () => void): () => void;
}

type AnyRow = Record<string, unknown>;

interface Store {
  storageKey: string;
  primaryKey: string;
  rows: Map<unknown, AnyRow>;
  /** The rows and the list as the device has them. After a failed save, the next one sees what is still missing. */
  savedRows: Map<unknown, AnyRow>;
  savedList?: string;
  list?: AnyRow[];
  watchers: ReturnType<typeof createWatchers>;
  isSaveQueued?: boolean;
}

/** What is saved under a table's own name: the keys of its rows, each of which is an entry of its own. */
interface List {
  version: number;
  keys: string[];
  /** Earlier versions of the app have saved the rows themselves here. */
  rows?: AnyRow[];
}

function parse<Content>(text: string | null | undefined): Content | undefined {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch (failure) {
    console.warn(failure);
    return undefined;
  }
}

/**
 * A database of in-memory tables. Each row is saved for itself, since Android can't read an entry above 2 MB. Declare all
 * tables before opening it.
 */
export function createDatabase(name: string, version: number, storage: TextStorage) {
  const stores: Store[] = [];
  let opening: Promise<void> | undefined;
  let isOpen = false;
  let saving = Promise.resolve();
  /** During a transaction: the previous rows of each changed table, for a rollback. */
  let undo: Map<Store, Store['rows']> | undefined;

  function setRows(store: Store, rows: Store['rows']) {
    store.rows = rows;
    store.list = undefined;
  }

  const entryKey = (store: Store, key: unknown) => `${store.storageKey}/${String(key)}`;

  async function load() {
    const texts = await storage.getItems(stores.map((store) => store.storageKey));
    const lists = stores.map((store) => parse<List>(texts[store.storageKey]));
    const keysOf = (store: Store, index: number) =>
      (lists[index]?.keys ?? []).map((key) => entryKey(store, key));
    const entries = await storage.getItems(stores.flatMap(keysOf));
    stores.forEach((store, index) => {
      const byKey = (row: AnyRow) => [row[store.primaryKey], row] as const;
      const saved = keysOf(store, index).map((key) => parse<AnyRow>(entries[key]));
      store.savedRows = new Map(saved.filter((row) => !!row).map(byKey));
      const formerRows = lists[index]?.rows?.filter(Boolean);
      setRows(store, formerRows ? new Map(formerRows.map(byKey)) : store.savedRows);
      if (formerRows) save(store);
    });
    isOpen = true;
    stores.forEach(({ watchers }) => watchers.notify());
  }

  /** The app may end after any of these steps: the list names only rows that are there. */
  async function saveChanges(store: Store) {
    const { rows, savedRows, storageKey } = store;
    const changed = [...rows].filter(([key, row]) => savedRows.get(key) !== row);
    await Promise.all(
      changed.map(([key, row]) => storage.setItem(entryKey(store, key), JSON.stringify(row))),
    );
    const list = JSON.stringify({ version, keys: [...rows.keys()].map(String) } satisfies List);
    if (list !== store.savedList) await storage.setItem(storageKey, list);
    store.savedList = list;
    const gone = [...savedRows.keys()].filter((key) => !rows.has(key));
    await Promise.all(gone.map((key) => storage.removeItem(entryKey(store, key))));
    store.savedRows = rows;
  }

  function save(store: Store) {
    if (store.isSaveQueued) return;
    store.isSaveQueued = true;
    saving = saving
      .then(() => {
        store.isSaveQueued = false;
        return saveChanges(store);
      })
      .catch(console.warn);
  }

  function write<Result>(change: () => Result): Result {
    if (!isOpen) throw new Error(`${name} is not open`);
    if (undo) return change();
    const touched = (undo = new Map());
    let result: Result;
    try {
      result = change();
    } catch (failure) {
      touched.forEach((rows, store) => setRows(store, rows));
      throw failure;
    } finally {
      undo = undefined;
    }
    for (const store of touched.keys()) save(store);
    for (const { watchers } of touched.keys()) watchers.notify();
    return result;
  }

  function change(store: Store, edit: (rows: Store['rows']) => void) {
    write(() => {
      const isFirstEdit = !undo?.has(store);
      if (isFirstEdit) undo?.set(store, store.rows);
      setRows(store, isFirstEdit ? new Map(store.rows) : store.rows);
      edit(store.rows);
    });
  }

  function table<Row, Key extends keyof Row & string>(schema: Schema<Row, Key>): Table<Row, Key> {
    const { primaryKey } = schema;
    const store: Store = {
      storageKey: `${name}/${schema.name}`,
      primaryKey,
      rows: new Map(),
      savedRows: new Map(),
      watchers: createWatchers(),
    };
    stores.push(store);
    const all = () => (store.list ??= [...store.rows.values()]);

    function put(given: AnyRow) {
      const row = { ...store.rows.get(given[primaryKey]) };
      for (const [field, kind] of Object.entries<Field<unknown>>(schema.fields)) {
        const value = given[field] ?? row[field] ?? (typeof kind === 'object' ? kind.default : undefined);
        if (value !== undefined) row[field] = value;
        else if (kind === 'required') throw new Error(`${schema.name}.${field} is missing`);
      }
      change(store, (rows) => rows.set(row[primaryKey], row));
      return row as Row;
    }

    return {
      get: (key) => store.rows.get(key) as Row | undefined,
      all: () => all() as Row[],
      query: (fields) =>
        all().filter((row) =>
          Object.entries(fields).every(([field, value]) => row[field] === value),
        ) as Row[],
      put,
      update: (fields) => (store.rows.has(fields[primaryKey]) ? put(fields) : undefined),
      remove: (...keys) => change(store, (rows) => keys.forEach((key) => rows.delete(key))),
      clear: () => change(store, (rows) => rows.clear()),
      subscribe: store.watchers.watch,
    };
  }

  return {
    table,
    /** Loads the tables, once. Until then they are empty and refuse writes. */
    open: () =>
      (opening ??= load().catch((failure: unknown) => {
        opening = undefined;
        throw failure;
      })),
    /** Runs a transaction: a throw rolls it back, and listeners are notified once. A nested one joins the outer. */
    write,
    /** Resolves when all writes so far have been saved to the device. */
    saved: () => saving,
  };
}
