import { lastOf } from '../../base/arrays';
import { isCovered, watchLayers } from '../../kit';
import { pressBack } from '../../platform/browser/BackHandler';
import { isWeb } from '../../platform/flags';
import { addressOf, paramsForHistory, stepTo } from './address';
import { matchPath, parseAddress, routeEntry } from './routes';
import type { HistoryOptions, NavigationState, Route } from './types';

/**
 * The mobile site's address and the browser's Back. One history entry stands for one screen above the tabs,
 * and remembers the screens below it, so that Back and a reload bring back what was there. The store is the
 * truth: after each change of its navigation state the browser is brought to the entry that belongs to it.
 */
interface Entry {
  /** 1 on the home tabs; shown after "#" in the address. */
  number: number;
  tab: string;
  stack: Route[];
}

/** A finished flow leaves no entry of its own once the shopper has moved on. */
function entriesOf({ routes }: NavigationState): Entry[] {
  const [home, ...above] = routes;
  const stack = above.filter(({ params }) => !params?.['transient']);
  const tab = home.routes[home.index]!.routeName;
  const entries: Entry[] = [{ number: 1, tab, stack: [] }];
  stack.forEach((route, at) => {
    const below = stack[at - 1];
    const entry = { number: entries.length + 1, tab, stack: stack.slice(0, at + 1) };
    if (below && routeEntry(below.routeName)?.finished)
      entries[entries.length - 1] = { ...entry, number: entries.length };
    else entries.push(entry);
  });
  return entries;
}

/** The entry as the browser keeps it: without secrets and callbacks. */
function plain(entry: Entry): Entry {
  const stack = entry.stack.map((route) => ({
    ...route,
    params: paramsForHistory(route.routeName, route.params ?? {}),
  }));
  return JSON.parse(JSON.stringify({ ...entry, stack })) as Entry;
}
const urlOf = (entry: Entry, tabs: readonly Route[]) => {
  const route = lastOf(entry.stack) ?? tabs.find(({ routeName }) => routeName === entry.tab)!;
  return `${addressOf(route)}#${entry.number}`;
};
const entryHere = () => (history.state as Entry | null) ?? undefined;

/** How long the browser may take for a step back before we stop waiting for its event. */
const STEP_TIMEOUT_MS = 1000;
const CLOSING_MS = 60;

let leave = (_steps: number) => {};
export const leaveSite = (steps: number) => leave(steps);

export async function startHistory({ getState, subscribe, dispatch, land }: HistoryOptions): Promise<void> {
  if (!isWeb) return;
  history.scrollRestoration = 'manual';
  let stepping: ReturnType<typeof setTimeout> | undefined;

  /** An open sheet has an entry too, so that Back closes it and not its page. */
  function entriesNow() {
    const entries = entriesOf(getState());
    const top = lastOf(entries)!;
    return isCovered() ? [...entries, { ...top, number: top.number + 1 }] : entries;
  }

  let stepsOut = 0;
  leave = (steps) => {
    stepsOut = steps;
    follow();
  };

  function follow() {
    if (stepping) return;
    if (stepsOut) {
      history.go(1 - (entryHere()?.number ?? 1) - stepsOut);
      stepsOut = 0;
      // Still here: the browser had no such page.
      setTimeout(() => dispatch({ type: 'Navigation/POP_TO_TOP' }), STEP_TIMEOUT_MS);
      return;
    }
    const state = getState();
    const entries = entriesNow();
    const wanted = lastOf(entries)!;
    const tabs = state.routes[0].routes;
    const at = entryHere()?.number ?? 0;
    if (at > wanted.number) {
      stepping = setTimeout(arrive, STEP_TIMEOUT_MS);
      history.go(wanted.number - at);
      return;
    }
    if (at === wanted.number) {
      const url = urlOf(wanted, tabs);
      const same = location.pathname + location.search + location.hash === url;
      const entry = plain(wanted);
      if (!same || JSON.stringify(entryHere()) !== JSON.stringify(entry))
        history.replaceState(entry, '', url);
      return;
    }
    for (const entry of entries.slice(at)) history.pushState(plain(entry), '', urlOf(entry, tabs));
  }
  function arrive() {
    clearTimeout(stepping);
    stepping = undefined;
    follow();
  }

  const { path, query } = parseAddress(location.pathname + location.search);
  const match = matchPath(path || 'index');
  const before = entryHere();
  // The address stays as it came until the first screen is decided: a reload meanwhile asks for the same page.
  if (before) await land({ type: 'Navigation/RESTORE', tab: before.tab, stack: before.stack });
  else if (match) await land(stepTo(match, match.isTab ? query : { ...query, reloadBack: true }));
  if (!before) history.replaceState({ number: 1, tab: 'Index', stack: [] } satisfies Entry, '', '/index#1');

  addEventListener('popstate', () => {
    if (stepping) return arrive();
    const entry = entryHere();
    if (entry && entry.number < lastOf(entriesNow())!.number && pressBack()) {
      // The sheet that took Back may need a moment to close; if it stays open, its entry comes back.
      setTimeout(follow, CLOSING_MS);
      return undefined;
    }
    // A reset of the stack can't rewrite the entries below the current one: for these the store knows better.
    const target = entry && (entriesOf(getState())[entry.number - 1] ?? entry);
    if (target) dispatch({ type: 'Navigation/RESTORE', tab: target.tab, stack: target.stack });
    // An address typed over the hash has no entry of ours: show again where the shopper is.
    else history.replaceState(plain(lastOf(entriesOf(getState()))!), '');
    return undefined;
  });

  follow();
  let followed = getState();
  subscribe(() => {
    if (followed === getState()) return;
    followed = getState();
    follow();
  });
  watchLayers(follow);
}
