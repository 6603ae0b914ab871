import { lastOf } from '../../base/arrays';
import { parseJson, stringify } from '../../base/query';
import { isOptional, matchPath, paramKinds, parseAddress, pathOf, routeEntry, type Match } from './routes';
import type { JsonShape, ParamKind } from './params';
import type { Params, Route } from './types';

type Convert = (value: unknown, kind: ParamKind | undefined) => unknown;
type Named = Pick<Route, 'routeName' | 'params'>;

const isRecord = (value: unknown): value is Params => typeof value === 'object' && value !== null;

/** A `target` is a route name or a URL. */
function routeOfTarget(target: unknown) {
  if (typeof target !== 'string') return undefined;
  return routeEntry(target) ? target : matchPath(parseAddress(target).path)?.routeName;
}

/**
 * Converts each parameter by its declared kind, and drops those left without a value. Nested parameters are
 * converted by the route that the converted `target` opens, or dropped if there is no such route.
 */
function converted(routeName: string, params: Params, convert: Convert): Params {
  const kinds = paramKinds(routeName);
  const valueOf = (name: string): unknown => {
    const value = params[name] ?? undefined;
    const kind = kinds.get(name);
    if (value === undefined) return undefined;
    if (kind?.word !== 'targetParams') return convert(value, kind);
    const target = routeOfTarget(valueOf('target'));
    return target && isRecord(value) ? converted(target, value, convert) : undefined;
  };
  return Object.fromEntries(
    Object.keys(params)
      .map((name) => [name, valueOf(name)])
      .filter(([, value]) => value !== undefined),
  ) as Params;
}

export const isPrivate = (kind: ParamKind | undefined) => kind?.word === 'inApp' || kind?.word === 'secret';

/** A value that doesn't fit its kind counts as missing. */
function plainValue(value: unknown, word: string) {
  // If a name is given twice, the last value wins.
  const last: unknown = Array.isArray(value) ? lastOf(value) : value;
  if (isRecord(last)) return undefined;
  const text = String(last);
  if (word === 'flag') return !/^(false|0|null|undefined|)$/i.test(text);
  // Records are kept under their ids, where `constructor` would find what every object has.
  if (word === 'id' && text in {}) return undefined;
  if (word === 'number') return text.trim() && Number.isFinite(Number(text)) ? Number(text) : undefined;
  return text;
}

/** Reads a record or a list from an address, which may hold anything: only its declared fields are kept. */
export function declaredFields(value: unknown, shape: JsonShape): unknown {
  const given = parseJson(value);
  if (!given || Array.isArray(given) !== Array.isArray(shape)) return undefined;
  if (Array.isArray(given))
    return given.filter(isRecord).map((row) => declaredFields(row, shape[0] as JsonShape));
  const fields = Object.entries(given).map(([name, field]) => {
    const word = shape === 'any texts' ? 'text' : (shape as Record<string, string>)[name];
    return [name, word && field !== null ? plainValue(field, word) : undefined];
  });
  return Object.fromEntries(fields.filter(([, field]) => field !== undefined));
}

/** Converts a URL's or a link's query to the route's declared kinds. */
export const paramsFromAddress = (routeName: string, query: Params): Params =>
  converted(routeName, query, (value, kind) => {
    if (!kind) return value;
    if (isPrivate(kind)) return undefined;
    return kind.shape ? declaredFields(value, kind.shape) : plainValue(value, kind.word);
  });

export const paramsForAddress = (routeName: string, params: Params): Params =>
  converted(routeName, params, (value, kind) => {
    if (isPrivate(kind)) return undefined;
    return kind?.shape ? JSON.stringify(value) : value;
  });

export const paramsForHistory = (routeName: string, params: Params): Params =>
  converted(routeName, params, (value, kind) => (kind?.word === 'secret' ? undefined : value));

/** Converts a caller's parameters to the form that the screen reads. */
export const paramsForScreen = (routeName: string, params: Params): Params =>
  converted(routeName, params, (value, kind) => (kind?.word === 'id' ? String(value) : value));

export const lacksRequiredParam = ({ routeName, params = {} }: Named) =>
  [...paramKinds(routeName)].some(([name, kind]) => kind.isRequired && (params[name] ?? '') === '');

/**
 * The navigation action for a matched URL. Path parameters override the query's. A tab's path switches to the
 * tab; its `pushedPath` opens it above the tabs.
 */
export function stepTo({ routeName, isTab, params }: Match, query: Params = {}) {
  const isPushedTab = !isTab && !!routeEntry(routeName)?.tab;
  return {
    type: isPushedTab ? ('Navigation/PUSH' as const) : ('Navigation/NAVIGATE' as const),
    routeName,
    params: paramsFromAddress(routeName, { ...query, ...params }),
  };
}

/** A screen's URL: its path, with the remaining parameters as the query. */
export function addressOf({ routeName, params = {} }: Named): string {
  // Omit `reloadBack`: every screen opened by URL gets it anyway.
  const rest: Record<string, unknown> = { ...paramsForAddress(routeName, params), reloadBack: undefined };
  const path = pathOf(routeName).replace(/\/:(\w+)/g, (_, name: string) => {
    delete rest[name];
    if (!params[name] && isOptional(routeName, name)) return '';
    return `/${encodeURIComponent(String(params[name] ?? '-'))}`;
  });
  const query = stringify(rest);
  return `/${path}${query && `?${query}`}`;
}
