/*
 * Checks path matching, address building and query filtering against the tables of the shop's
 * features, registered once before the tests run. The expected values therefore depend on what
 * those features declare: changing a path or a parameter kind there can fail a case here.
 */
import { beforeAll, expect, test } from 'vitest';
import { features } from '../../shop';
import { actionToUri } from './action-uri';
import { addressOf, paramsFromAddress } from './address';
import { matchPath, registerRoutes, routeNames } from './routes';
import { initialState, routerReducer } from './state';

// The route maps belong to the module and start empty, so nothing matches until the tables are in.
beforeAll(() => {
  registerRoutes(features.flatMap(({ routes }) => (routes ? [routes] : [])));
});

test.each([
  ['items/42', 'Item', { itemId: '42' }],
  ['/items/42/', 'Item', { itemId: '42' }],
  ['items/%E4%B9%A6', 'Item', { itemId: '书' }],
  ['items/%', 'Item', { itemId: '%' }],
  ['activity', 'Activity', {}],
  ['e-book', 'EbookBookstore', {}],
  ['cashier-callback', 'CashierCallback', {}],
  ['preorder', 'PreOrder', {}],
  ['PreOrder', 'PreOrder', {}],
  ['recommendedsettingindex', 'RecommendedSettingIndex', {}],
  ['friendHelp/1/2/3', 'FriendHelp', { itemId: '1', userId: '2', activityId: '3' }],
  ['HomeNavigator/indexCart', 'IndexCart', {}],
  ['family-library-share', 'FamilyLibraryShare', {}],
])('%s leads to %s', (path, routeName, params) => {
  expect(matchPath(path)).toMatchObject({ routeName, params });
});

// The outer slash goes first, so "items/" is one segment, too few for an item's path, and
// "items/1/2" is one too many.
test.each(['items', 'items/', 'items/1/2', 'no-such-page', ''])('"%s" leads nowhere', (path) => {
  expect(matchPath(path)).toBeUndefined();
});

test('the message page is a tab at one path and a page above the tabs at the other', () => {
  expect(matchPath('MessageIndex')).toMatchObject({ routeName: 'MessageIndex', isTab: true });
  expect(matchPath('messageindex')).toMatchObject({ routeName: 'MessageIndex', isTab: false });
});

// The path doubles as the assertion message, so a failure in the loop names the address that led
// elsewhere.
test('every route is found again at its own address', () => {
  for (const routeName of routeNames()) {
    const path = addressOf({ routeName }).slice(1);
    expect(matchPath(path)?.routeName, path).toBe(routeName);
  }
});

test.each(['WebPage', 'GoldCardWebpage', 'Sollan'])(
  'no link says where the way back from %s leads',
  (routeName) => {
    const query = {
      backRoute: 'PayResult',
      backParams: { success: '1' },
      backPreAction: {},
      isChecked: 'true',
    };
    expect(paramsFromAddress(routeName, query)).toEqual({});
  },
);

test('an address carries in its query what the path does not', () => {
  // The slash in the id must be escaped: written raw, it would add a segment, and items/4/2 would
  // lead nowhere.
  const params = { itemId: '4/2', from: '首页', list: [{ id: 1 }], none: undefined, hook: () => {} };
  const address = addressOf({ routeName: 'Item', params });
  expect(address.startsWith('/items/4%2F2?')).toBe(true);
  expect(decodeURIComponent(address)).toContain('from=首页');
  expect(address).not.toContain('hook');
});

test.each([
  ['IndexCart', undefined, '/indexcart', '/indexcart'],
  ['Me', undefined, '/me', '/buyer'],
  [
    'Item',
    { itemId: 7, from: { tab: 'A' } },
    '/item?itemId=7&from%5Btab%5D=A',
    '/items/7?itemId=7&from%5Btab%5D=A',
  ],
])('a step to %s as an address, without and with its state', (routeName, params, byName, byState) => {
  // The action alone gives the route's name in lower case; with the state it leads to, the address
  // uses the route's own path, so Me gives /me and then /buyer.
  const action = { type: 'Navigation/NAVIGATE' as const, routeName, params };
  const state = routerReducer(initialState(['Index', 'IndexCart', 'Me']), action);
  expect([actionToUri(action), actionToUri(action, state)]).toEqual([byName, byState]);
});
