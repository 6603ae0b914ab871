/*
 * Holds the registry of routes: one map from a route's name to its entry, and one from a path to
 * its pattern, split into segments. registerRoutes fills both, and the other functions only read
 * them, so before it has run no path matches and lookups by name fall back to defaults. Kinds from
 * the path, the common set and the entry are merged per route, with the entry's own declaration
 * winning.
 */
import { parse } from '../../base/query';
import { commonKinds, kindOf } from './params';
import type { Params, RouteEntry, RouteTable } from './types';

/**
 * Returns its argument unchanged. The const type parameter keeps paths and kinds as literal types,
 * from which the parameter types of each route are derived.
 */
export const defineRoutes = <const T extends RouteTable>(table: T): T => table;

/**
 * A new tab must be listed here too, since tabNames filters this list.
 */
const tabOrder = ['Index', 'Category', 'Discover', 'MessageIndex', 'IndexCart', 'Me'];
/** The tabs that the shop has, in the order of the bar. */
export const tabNames = () => tabOrder.filter((name) => entries.get(name)?.tab);

interface Pattern {
  routeName: string;
  isTab: boolean;
  segments: readonly string[];
}
const entries = new Map<string, RouteEntry>();
/** By path. */
const patterns = new Map<string, Pattern>();

export const pathOf = (routeName: string) => entries.get(routeName)?.path ?? routeName.toLowerCase();

/** Called once at start with the tables of all features. */
export function registerRoutes(tables: readonly RouteTable[]) {
  const addPath = (routeName: string, path: string, isTab: boolean) => {
    const taken = patterns.get(path);
    if (taken) throw new Error(`[routes] ${routeName} has the path of ${taken.routeName}: ${path}`);
    patterns.set(path, { routeName, isTab, segments: path.split('/') });
  };
  for (const table of tables)
    for (const [routeName, entry] of Object.entries(table)) {
      // The very same entry may come again, as when a table is passed twice; a different one under
      // a used name throws.
      if (entries.get(routeName) === entry) continue;
      if (entries.has(routeName)) throw new Error(`[routes] ${routeName} is defined twice`);
      // Must come before the paths are added, because pathOf and isOptional look the entry up in
      // the map.
      entries.set(routeName, entry);
      addPath(routeName, pathOf(routeName), !!entry.tab);
      // Splits off a last parameter: items/:itemId gives "items" and "itemId". If that parameter
      // is optional, "items" is registered as well. For any other path, last is undefined.
      const [shorter = '', last] = pathOf(routeName).split(/\/:(\w+)$/);
      if (last && isOptional(routeName, last)) addPath(routeName, shorter, false);
      if (entry.pushedPath) addPath(routeName, entry.pushedPath, false);
    }
}

export const routeEntry = (routeName: string) => entries.get(routeName);
export const routeNames = () => [...entries.keys()];
export const screenOf = (routeName: string) => entries.get(routeName)?.screen ?? routeName;
export const needsLogin = (routeName: string) => entries.get(routeName)?.login === true;
export const opensOffline = (routeName: string) => entries.get(routeName)?.opensOffline === true;

/** Name → kind of all of a route's parameters: the common ones, those in its path, and the declared ones. */
export const paramKinds = (routeName: string) =>
  new Map(
    Object.entries({
      ...Object.fromEntries(
        (pathOf(routeName).match(/:\w+/g) ?? []).map((name) => [name.slice(1), 'id!' as const]),
      ),
      ...commonKinds,
      ...entries.get(routeName)?.params,
    }).map(([name, kind]) => [name, kindOf(kind)]),
  );

/**
 * An undeclared name counts as optional; a path parameter is required unless the entry declares it
 * otherwise.
 */
export const isOptional = (routeName: string, name: string) => !paramKinds(routeName).get(name)?.isRequired;

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    // A malformed escape, such as a lone %, makes decodeURIComponent throw; the text is then used
    // as it came.
    return text;
  }
};

function matchSegments(
  pattern: readonly string[],
  path: readonly string[],
  anyCase: boolean,
): Params | undefined {
  if (pattern.length !== path.length) return undefined;
  const params: Record<string, string> = {};
  for (const [at, segment] of pattern.entries()) {
    const given = path[at]!;
    if (segment.startsWith(':')) {
      // An empty segment, as in the middle of a//b, can't fill a parameter.
      if (!given) return undefined;
      // Decoded only after the split at slashes, so 4%2F2 stays one segment and gives the value
      // 4/2.
      params[segment.slice(1)] = decode(given);
    } else if (anyCase ? segment.toLowerCase() !== given.toLowerCase() : segment !== given) return undefined;
  }
  return params;
}

export interface Match {
  routeName: string;
  isTab: boolean;
  params: Params;
}
/**
 * The route for a URL path. Falls back to a case-insensitive match; the exact match comes first, since
 * `MessageIndex` is a tab and `messageindex` is the same page above the tabs.
 */
export function matchPath(path: string): Match | undefined {
  // The outer slashes must go first, as the prefix is looked for only at the very start:
  // /HomeNavigator/indexCart becomes the single segment indexCart.
  const segments = path
    .replace(/^\/+|\/+$/g, '')
    .replace(/^HomeNavigator\//, '')
    .split('/');
  // Within a pass the pattern registered first wins.
  for (const anyCase of [false, true])
    for (const { routeName, isTab, segments: pattern } of patterns.values()) {
      const params = matchSegments(pattern, segments, anyCase);
      if (params) return { routeName, isTab, params };
    }
  return undefined;
}

/**
 * For /items/7?from=a#top the path is /items/7 and the parsed query is from=a.
 */
export const parseAddress = (address: string) => {
  const [path = '', query = ''] = address.split('#')[0]!.split('?');
  return { path, query: parse(query) };
};
