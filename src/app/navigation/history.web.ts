import { lastOf } from '../../base/arrays';
import { isCovered, watchLayers } from '../../kit';
import { pressBack } from '../../platform/browser/BackHandler';
import { isWeb } from '../../platform/flags';
import { addressOf, paramsForHistory, stepTo } from './address';
import { matchPath, parseAddress, routeEntry } from './routes';
import type { HistoryOptions, NavigationState, Route } from './types';

/**
 * Keeps the mobile site's URL and browser history in sync with the navigation state. Each history entry
 * represents one screen above the tabs and stores the screens below it, so that Back and a reload restore
 * them. The store is the source of truth: after each navigation, the browser is moved to the matching entry.
 */
interface Entry {
  /** 1 on the home tabs; shown after "#" in the URL. */
  number: number;
  tab: string;
  stack: Route[];
}

/** The history entries for a state. The entry of a `finished` route is replaced by that of the next screen. */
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

/** The entry as stored in the browser's history: without secrets and callbacks. */
function serializable(entry: Entry): Entry {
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

/** How long to wait for the `popstate` event after going back. */
const STEP_TIMEOUT_MS = 1000;
const CLOSING_MS = 60;

let leave = (_steps: number) => {};
export const leaveSite = (steps: number) => leave(steps);

export async function startHistory({ getState, subscribe, dispatch, land }: HistoryOptions): Promise<void> {
  if (!isWeb) return;
  history.scrollRestoration = 'manual';
  let stepping: ReturnType<typeof setTimeout> | undefined;

  /** An open sheet has its own entry, so that Back closes the sheet and not its page. */
  function entriesNow() {
    const entries = entriesOf(getState());
    const top = lastOf(entries)!;
    return isCovered() ? [...entries, { ...top, number: top.number + 1 }] : entries;
  }

  let stepsOut = 0;
  leave = (steps) => {
    stepsOut = steps;
    syncHistory();
  };

  function syncHistory() {
    if (stepping) return;
    if (stepsOut) {
      history.go(1 - (entryHere()?.number ?? 1) - stepsOut);
      stepsOut = 0;
      // If the site is still open by then, the browser had no earlier page.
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
      const entry = serializable(wanted);
      if (!same || JSON.stringify(entryHere()) !== JSON.stringify(entry))
        history.replaceState(entry, '', url);
      return;
    }
    for (const entry of entries.slice(at)) history.pushState(serializable(entry), '', urlOf(entry, tabs));
  }
  function arrive() {
    clearTimeout(stepping);
    stepping = undefined;
    syncHistory();
  }

  const { path, query } = parseAddress(location.pathname + location.search);
  const match = matchPath(path || 'index');
  const before = entryHere();
  if (before) land({ type: 'Navigation/RESTORE', tab: before.tab, stack: before.stack });
  else if (match) land(stepTo(match, match.isTab ? query : { ...query, reloadBack: true }));
  if (!before) history.replaceState({ number: 1, tab: 'Index', stack: [] } satisfies Entry, '', '/index#1');

  addEventListener('popstate', () => {
    if (stepping) return arrive();
    const entry = entryHere();
    if (entry && entry.number < lastOf(entriesNow())!.number && pressBack()) {
      // The sheet that handled Back may need a moment to close. If it stays open, its entry is restored.
      setTimeout(syncHistory, CLOSING_MS);
      return undefined;
    }
    // A stack reset can't rewrite earlier history entries, so prefer the store's version of the entry.
    const target = entry && (entriesOf(getState())[entry.number - 1] ?? entry);
    if (target) dispatch({ type: 'Navigation/RESTORE', tab: target.tab, stack: target.stack });
    // A hand-edited hash has no entry of ours: store the current screen in it.
    else history.replaceState(serializable(lastOf(entriesOf(getState()))!), '');
    return undefined;
  });

  syncHistory();
  let synced = getState();
  subscribe(() => {
    if (synced === getState()) return;
    synced = getState();
    syncHistory();
  });
  watchLayers(syncHistory);
}
