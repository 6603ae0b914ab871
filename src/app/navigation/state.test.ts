/*
 * Feeds lists of actions to the reducer, starting from four tabs, and compares the outcome as a
 * short text. The text names the active tab and then the screens above it, so "Index > Item" is
 * Item opened over the Index tab. Separate tests cover what the text leaves out: keys, parameters,
 * the step number and object identity.
 */
import { describe, expect, test } from 'vitest';
import { getCurrentScreen, initialState, routerReducer } from './state';
import type { NavigationAction, NavigationState } from './types';

/**
 * Shared by the cases without a reset, since the reducer leaves the state it is given untouched.
 * Index comes first, so it is active at the start and is where Back from another tab leads.
 */
const start = initialState(['Index', 'Category', 'IndexCart', 'Me']);
const run = (...actions: NavigationAction[]): NavigationState => actions.reduce(routerReducer, start);
/**
 * The key defaults to the route's name, so a later Back can simply say "Login". Opening one screen
 * twice needs two explicit keys, or they couldn't be told apart.
 */
const open = (routeName: string, key = routeName, params?: object): NavigationAction => ({
  type: 'Navigation/NAVIGATE',
  routeName,
  key,
  ...(params && { params: params as Record<string, unknown> }),
});
const shape = (state: NavigationState) => {
  const [home, ...stack] = state.routes;
  return [home.routes[home.index]!.routeName, ...stack.map(({ routeName }) => routeName)].join(' > ');
};

/**
 * Each row is a title, the actions in order and the expected text. In the case with a key, the
 * stack is Item, Login, Register; Login is at position 1, so only the one screen before it stays.
 * In the last case the preAction removes Login first, and OrderList then lands directly on Item.
 */
const cases: [string, NavigationAction[], string][] = [
  ['a tab is switched to, not stacked', [open('Me')], 'Me'],
  ['the same screen opens again above itself', [open('Item', 'a'), open('Item', 'b')], 'Index > Item > Item'],
  ['a tab from a deep screen closes what lies above', [open('Item'), open('IndexCart')], 'IndexCart'],
  [
    'home with a tab by name',
    [open('Item'), { type: 'Navigation/NAVIGATE', routeName: 'HomeNavigator', tabName: 'IndexCart' }],
    'IndexCart',
  ],
  ['a page that is also a tab can be pushed', [{ type: 'Navigation/PUSH', routeName: 'Me' }], 'Index > Me'],
  ['back closes the top', [open('Item'), open('Cart'), { type: 'Navigation/BACK' }], 'Index > Item'],
  [
    'back from a key closes all above it too',
    [open('Item'), open('Login'), open('Register'), { type: 'Navigation/BACK', key: 'Login' }],
    'Index > Item',
  ],
  [
    'back with a key that is gone changes nothing',
    [open('Item'), { type: 'Navigation/BACK', key: 'x' }],
    'Index > Item',
  ],
  ['back on another tab leads to the first', [open('Me'), { type: 'Navigation/BACK' }], 'Index'],
  ['pop more than there is', [open('Item'), { type: 'Navigation/POP', n: 5 }], 'Index'],
  [
    'replace',
    [open('Item'), open('Login'), { type: 'Navigation/REPLACE', routeName: 'OrderList' }],
    'Index > Item > OrderList',
  ],
  [
    'reset to home and one above',
    [
      open('Me'),
      open('Item'),
      { type: 'Navigation/RESET', actions: [{ routeName: 'HomeNavigator' }, { routeName: 'ForgotPwd' }] },
    ],
    'Index > ForgotPwd',
  ],
  [
    'reset to a tab',
    [
      open('Login'),
      { type: 'Navigation/RESET', actions: [{ routeName: 'HomeNavigator', action: { routeName: 'Me' } }] },
    ],
    'Me',
  ],
  [
    'login makes way for its target in one step',
    [
      open('Item'),
      open('Login'),
      { ...open('OrderList'), preAction: { type: 'Navigation/BACK', key: 'Login' } },
    ],
    'Index > Item > OrderList',
  ],
];

test.each(cases)('%s', (_name, actions, expected) => expect(shape(run(...actions))).toBe(expected));

describe('the current screen', () => {
  test('is the deepest active route with its parameters', () => {
    // A tab opened without parameters still yields an empty object, not undefined, and counts as
    // step 0.
    expect(getCurrentScreen(run(open('IndexCart')))).toMatchObject({
      routeName: 'IndexCart',
      params: {},
      step: 0,
    });
    const two = run(open('Item', 'a', { itemId: '1' }), open('Item', 'b', { itemId: '2' }));
    // Both screens are named Item, so the key and the parameters show that the upper one was
    // found.
    expect(getCurrentScreen(two)).toEqual({ key: 'b', routeName: 'Item', params: { itemId: '2' }, step: 2 });
  });
});

test('a screen that the browser comes back to is the same one', () => {
  const state = run(open('Item', 'a', { itemId: '1' }), open('Cart', 'b'));
  const restored = routerReducer(state, {
    type: 'Navigation/RESTORE',
    tab: 'Index',
    stack: [{ key: 'a', routeName: 'Item', params: { itemId: '1' } }],
  });
  // Compares identity, not content: the route in the action is equal to the open one, but the
  // reducer must keep the object it already has.
  expect(restored.routes[1]).toBe(state.routes[1]);
});
