type QueryValue = string | QueryValue[] | { [name: string]: QueryValue };
export type Query = Record<string, QueryValue>;

const decode = (text: string) => {
  const spaced = text.replaceAll('+', ' ');
  try {
    return decodeURIComponent(spaced);
  } catch {
    return spaced;
  }
};

/** Brackets nested deeper than this stay part of the name. */
const MAX_DEPTH = 5;
const isList = (names: string[]) =>
  names.length > 0 && names.every((name) => name === '' || /^\d{1,2}$/.test(name));

interface Branch extends Map<string, string | string[] | Branch> {}

function keep(branch: Branch, [name = '', ...rest]: string[], value: string) {
  const slot = name === '' ? String(branch.size) : name;
  const present = branch.get(slot);
  if (rest.length > 0) {
    const inner: Branch = present instanceof Map ? present : new Map();
    branch.set(slot, inner);
    keep(inner, rest, value);
  } else if (present === undefined || present instanceof Map) branch.set(slot, value);
  else branch.set(slot, [present, value].flat());
}

const plain = (value: string | string[] | Branch): QueryValue => {
  if (!(value instanceof Map)) return value;
  return isList([...value.keys()]) ? [...value.values()].map(plain) : record(value);
};

const record = (branch: Branch): Query => {
  const result: Query = {};
  for (const [name, value] of branch) {
    // Prevents prototype pollution from an untrusted URL.
    if (name === '__proto__') continue;
    result[name] = plain(value);
  }
  return result;
};

/** Parses a query string: `a[b]=c` gives a nested record, `a[]=` and repeated names give an array. */
export function parse(query: string): Query {
  const root: Branch = new Map();
  for (const pair of query.replace(/^\?/, '').split('&')) {
    if (!pair) continue;
    const cut = pair.indexOf('=');
    const name = decode(cut < 0 ? pair : pair.slice(0, cut));
    const value = cut < 0 ? '' : decode(pair.slice(cut + 1));
    const brackets = /^([^[]+)((?:\[[^\]]*\])+)$/.exec(name);
    const path = brackets
      ? [brackets[1]!, ...[...brackets[2]!.matchAll(/\[([^\]]*)\]/g)].map((m) => m[1]!)]
      : [name];
    if (path[0] && path.length <= MAX_DEPTH + 1) keep(root, path, value);
  }
  return record(root);
}

/** Reads a parameter that holds a record or an array, either as JSON or already parsed from brackets by `parse`. */
export function parseJson(value: unknown): object | undefined {
  try {
    const parsed: unknown = typeof value === 'string' ? JSON.parse(value) : value;
    return typeof parsed === 'object' && parsed !== null ? parsed : undefined;
  } catch {
    return undefined;
  }
}

function* write(name: string, value: unknown): Generator<string> {
  if (value === undefined || typeof value === 'function') return;
  if (Array.isArray(value)) {
    const nested = value.some((entry) => typeof entry === 'object' && entry !== null);
    for (const [index, entry] of value.entries()) yield* write(nested ? `${name}[${index}]` : name, entry);
  } else if (value instanceof Date) yield* write(name, value.toISOString());
  else if (typeof value === 'object' && value !== null) {
    for (const [key, entry] of Object.entries(value)) yield* write(`${name}[${key}]`, entry);
  } else yield `${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`;
}

/** The reverse of `parse`. Fields without a value are left out. */
export const stringify = (fields: object): string =>
  Object.entries(fields)
    .flatMap(([name, value]) => [...write(name, value)])
    .join('&');
