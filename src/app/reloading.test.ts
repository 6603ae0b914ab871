/*
 * Replays navigation steps through `routerReducer` and `navigationStateChange`, and counts how
 * often the load of the `Shelf` route runs. Each step hands its resulting state to the next one,
 * as `before`. The set of loaded keys lives in the module under test, so it outlasts a single
 * step.
 */
import { expect, test, vi } from 'vitest';
import type { Dispatch } from './store/model';
import type { ShopState } from './store/hooks';
import { initialState, routerReducer } from './navigation/state';
import { forgetLoads, isReloadDue, navigationStateChange } from './reloading';
import type { NavigationAction, RouteContext } from './navigation/types';

const load = vi.fn<() => void>();
const loadRoute = ({ currentScreen }: RouteContext) => currentScreen.routeName === 'Shelf' && load();

/**
 * Each call makes a new key, so opening `Shelf` twice gives two screens that load separately.
 */
const open = (routeName: string, params = {}): NavigationAction => ({
  type: 'Navigation/PUSH',
  routeName,
  params,
  key: `${routeName}${count++}`,
});
let count = 0;
const back: NavigationAction = { type: 'Navigation/BACK' };
/**
 * The fixed key lets `forward` restore the screen that `back` closed. Its key was forgotten on
 * closing, hence the second load.
 */
const shelf: NavigationAction = { type: 'Navigation/PUSH', routeName: 'Shelf', key: 'shelf' };
const forward: NavigationAction = {
  type: 'Navigation/RESTORE',
  tab: 'Index',
  stack: [{ key: 'shelf', routeName: 'Shelf' }],
};
const guest = {};
const reader = { id: 7 };

test.each([
  ['entering', [open('Shelf')], guest, 1],
  ['entering twice', [open('Shelf'), open('Shelf')], guest, 2],
  ['back from a plain screen', [open('Shelf'), open('About'), back], guest, 1],
  [
    'back from one that changes something',
    [open('Shelf'), open('Edit', { reloadBack: true }), back],
    guest,
    2,
  ],
  ['back from the login, signed in', [open('Shelf'), open('Login', { reloadBack: true }), back], reader, 2],
  [
    'back from the login, still a guest',
    [open('Shelf'), open('Login', { reloadBack: true }), back],
    guest,
    1,
  ],
  ['back after a login above it', [open('Shelf'), open('About'), 'login' as const, back], reader, 2],
  ['forward to a closed screen', [shelf, back, forward], guest, 2],
])('%s', (_name, steps, baseUser, loads) => {
  load.mockClear();
  const state = { user: { baseUser } } as unknown as ShopState;
  let now = initialState(['Index']);
  for (const step of steps) {
    // A login isn't a navigation: it only clears the loaded keys, so `now` stays as it is and the
    // next `back` finds `Shelf` unloaded.
    if (step === 'login') {
      forgetLoads();
      continue;
    }
    const next = routerReducer(now, step);
    navigationStateChange(loadRoute, (() => {}) as unknown as Dispatch, state, now, next, step);
    now = next;
  }
  expect(load).toHaveBeenCalledTimes(loads);
  // A screen that loads its own data is notified of `reloadBack`. Its lists detect a login by themselves.
  const asksForReload = JSON.stringify(steps).includes('reloadBack');
  // `reloadKey` is set only when a loaded screen reloads on the way back. After 'login' the load
  // also runs twice, but as if on a first visit, so no reload is due.
  expect(isReloadDue(now.routes.at(-1)!.key)).toBe(asksForReload && loads === 2);
});

test('a screen that a reload of the page has brought back is filled on the way back to it', () => {
  load.mockClear();
  const shelf = { key: 'from before', routeName: 'Shelf' };
  const restore = (...stack: { key: string; routeName: string }[]): NavigationAction => ({
    type: 'Navigation/RESTORE',
    tab: 'Index',
    stack,
  });
  const start = initialState(['Index']);
  // This state comes straight from the reducer, without `navigationStateChange`, so the key 'from
  // before' was never recorded as loaded. The step back to it therefore loads, and never reaches
  // the check that reads `state.user`, which the empty state lacks.
  const above = routerReducer(start, restore(shelf, { key: 'about', routeName: 'About' }));
  const step = restore(shelf);
  navigationStateChange(
    loadRoute,
    (() => {}) as unknown as Dispatch,
    {} as ShopState,
    above,
    routerReducer(above, step),
    step,
  );
  expect(load).toHaveBeenCalledOnce();
});
