import { expect, test } from 'vitest';
import { createEntrance } from './entrance';
import { defineRoutes, registerRoutes } from './routes';
import { getCurrentScreen, initialState, routerReducer } from './state';
import type { NavigationAction } from './types';

registerRoutes([defineRoutes({ News: { params: { type: 'id' } }, Draft: { inProgress: true } })]);

const to = (routeName: string, params?: object) =>
  ({ type: 'Navigation/NAVIGATE', routeName, ...(params && { params }) }) as NavigationAction;

test.each([
  ['the page that is open already opens anew in its place', to('News', { type: '1' }), 1, true],
  ['the same page with another content opens above it', to('News', { type: '2' }), 2, true],
  ['a form that is open stays', to('Draft'), 1, false],
])('from a notification, %s', async (_name, second, depth, isNew) => {
  let state = initialState(['Index']);
  const dispatch = (action: NavigationAction) => void (state = routerReducer(state, action));
  const options = { getState: () => state, subscribe: () => () => {}, navigator: { dispatch } };
  const { open } = createEntrance(options);
  await open(isNew ? to('News', { type: '1' }) : second);
  const { key } = getCurrentScreen(state);
  await open(second);
  expect([state.index, getCurrentScreen(state).key !== key]).toEqual([depth, isNew]);
});
