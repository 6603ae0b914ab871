/*
 * Plays the router around `createLoginPrompt`, with the real reducer and session but a recorded
 * `reload` and `end`. The module's `state` and `user` are shared: the prompt reads them through
 * callbacks, so a test changes the user simply by assigning it. Navigation by a test goes through
 * `step`, which reduces the action and then reports it to `stepped`; the prompt's own goes through
 * `go`, which only reduces.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Modal, Toast, runAsTap } from '../kit';
import { createLoginPrompt } from './login-prompt';
import { getCurrentScreen, initialState, routerReducer } from './navigation/state';
import type { NavigationAction, NavigationState } from './navigation/types';
import { session } from './session';

let state: NavigationState;
let user: { id?: number };
const calls: string[] = [];

function start() {
  const prompt = createLoginPrompt({
    navigation: () => state,
    go: (action) => {
      state = routerReducer(state, action);
    },
    currentPath: () => '/',
    getUser: () => user,
    reloadShown: () => void calls.push('reload'),
    endExpiredLogin: () => void calls.push('end'),
  });
  const step = (action: NavigationAction) => {
    const before = state;
    state = routerReducer(state, action);
    return prompt.stepped(action, before, state);
  };
  return { open: prompt.open, step };
}
const open = (routeName: string): NavigationAction => ({ type: 'Navigation/NAVIGATE', routeName });
const back = { type: 'Navigation/BACK' } as const;
const shown = () => state.routes.map(({ routeName }) => routeName).join(' > ');

beforeEach(() => {
  vi.spyOn(Toast, 'info').mockImplementation(() => {});
  // Runs the step at once, so the login is already open when `open` returns. The last test
  // replaces this to delay it.
  vi.spyOn(Modal, 'dispatch').mockImplementation((step) => step?.());
  calls.length = 0;
  user = {};
  session.reset();
  state = routerReducer(initialState(['Index', 'Me']), open('AddAddress'));
  return () => void vi.restoreAllMocks();
});

// A guest has no id, so `reloadBack` is true; user 7 has one, and the interrupted screen isn't
// loaded again. The second `open` finds the login on top and navigates nowhere.
test.each([
  ['a guest', undefined, true],
  ['a user whose login has expired', 7, false],
])('the login opens over the screen, once: %s', (_name, id, reloadBack) => {
  user = { id };
  const prompt = start();
  prompt.open();
  prompt.open();
  expect(shown()).toBe('HomeNavigator > AddAddress > Login');
  expect(getCurrentScreen(state).params).toEqual({ needBack: true, reloadBack });
});

// The login was opened for user 7, which the prompt remembers. Signing in as 7 matches and
// reloads, 8 doesn't match and does neither, and a session that is still expired on leaving the
// login ends it.
test.each([
  ['the same user goes on, with fresh data', { id: 7 }, true, ['reload']],
  ['another user finds the screens opened anew', { id: 8 }, true, []],
  ['who signs in nowhere has left for good', { id: 7 }, false, ['end']],
])('after an expired login, %s', (_name, next, signsIn, expected) => {
  user = { id: 7 };
  const prompt = start();
  prompt.open();
  prompt.step(open('Register'));
  prompt.step(back);
  // Going back from Register still leaves Login among the routes, so nothing is decided yet.
  expect(calls).toEqual([]);
  if (signsIn) session.reset();
  user = next;
  expect(prompt.step(back)).toBe(!signsIn);
  expect(calls).toEqual(expected);
});

test('a guest who has backed out of the login is led there again by a tap, not by a reload', () => {
  const prompt = start();
  prompt.open();
  expect(prompt.step(back)).toBe(false);
  // The step back stored the current tap count. With the count unchanged, this call shows only the
  // toast; within `runAsTap` the count differs and the login opens again.
  prompt.open();
  expect(shown()).toBe('HomeNavigator > AddAddress');
  runAsTap(() => prompt.open());
  expect(shown()).toBe('HomeNavigator > AddAddress > Login');
});

test('a late response opens no login over another screen, nor after a newer login', () => {
  user = { id: 7 };
  const prompt = start();
  // The key of AddAddress, taken before Search covers it. A response sent from there no longer
  // matches the current screen, so `open` returns before it expires the session.
  const { key } = getCurrentScreen(state);
  prompt.step(open('Search'));
  prompt.open(key);
  expect(shown()).toBe('HomeNavigator > AddAddress > Search');
  expect(session.hasExpired()).toBe(false);

  // Holds the dialog's step back until `closeDialog`. By then the session has been reset, and the
  // step checks that again before it navigates.
  let closeDialog = () => {};
  vi.spyOn(Modal, 'dispatch').mockImplementation((step) => void (closeDialog = () => step?.()));
  prompt.open(getCurrentScreen(state).key);
  session.reset();
  closeDialog();
  expect(shown()).toBe('HomeNavigator > AddAddress > Search');
});
