import { beforeAll, expect, expectTypeOf, test, vi } from 'vitest';
import { addressOf, lacksRequiredParam, paramsForHistory, paramsFromAddress } from './address';
import { replaceToNextORTop } from './after-login';
import type { Navigation } from './hooks';
import { inApp, json, secret } from './params';
import { parseAddress, registerRoutes } from './routes';
import type { Destination, RouteParams } from './types';

beforeAll(() =>
  registerRoutes([
    {
      Order: {
        path: 'orders/:id',
        params: {
          tab: 'number',
          isGift: 'flag',
          note: 'text',
          lines: json([{ n: 'number', note: 'text' }]),
          source: json({ from: 'text', isNew: 'flag' }),
          verified: inApp(),
          mobile: secret(),
        },
      },
      Code: { params: { count: 'number!' } },
      Login: { params: { target: 'text', params: 'targetParams' } },
    },
  ]),
);
const read = (routeName: string, address: string) =>
  paramsFromAddress(routeName, parseAddress(address).query);

test.each([
  ['tab=2&isGift=true&note=007', { tab: 2, isGift: true, note: '007' }],
  ['tab=0&isGift=false', { tab: 0, isGift: false }],
  ['tab=x&isGift=0&note[a]=b&lines={', { isGift: false }],
  ['tab=&lines=7', {}],
  ['lines=[{"n":"1","skuId":7,"note":2},null,3]', { lines: [{ n: 1, note: '2' }] }],
  ['lines[0][n]=1&lines[0][skuId]=7', { lines: [{ n: 1 }] }],
  ['lines[n]=1&source=[]', {}],
  [
    'source={"from":"push","isNew":0,"quantity":50,"__proto__":{"a":1}}',
    { source: { from: 'push', isNew: false } },
  ],
  ['verified=true&mobile=138&from=push', { from: 'push' }],
  ['id=__proto__', {}],
])('the query %s', (query, params) => {
  expect(read('Order', `?${query}`)).toEqual(params);
});

test("what is private stays out of an address, and what is secret out of the history, also in a login's target", () => {
  const open = { tab: 1, isGift: false, lines: [{ n: 1 }] };
  const params = { target: 'Order', params: { ...open, verified: true, mobile: '138' } };
  const address = addressOf({ routeName: 'Login', params });
  expect(address).not.toMatch(/verified|mobile/);
  expect(read('Login', `${address}&params[verified]=true`)).toEqual({ target: 'Order', params: open });
  expect(paramsForHistory('Login', params)).toEqual({ target: 'Order', params: { ...open, verified: true } });
});

test.each([
  ['target=x&target=Order', { tab: 1 }],
  ['target[]=Code&target[]=Order', { tab: 1 }],
  ['target=/ORDERS/42', { tab: 1 }],
  ['target=Order&target=x', undefined],
  ['target[a]=Order', undefined],
  ['', undefined],
])('nested parameters are judged by the route that "%s" opens', (target, params) => {
  expect(read('Login', `?${target}&params[tab]=1&params[verified]=1&params[mobile]=138`)['params']).toEqual(
    params,
  );
});

test.each([
  ['count=0', false],
  ['count=many', true],
  ['', true],
])('a required number in "%s" is missing: %s', (query, isMissing) => {
  expect(lacksRequiredParam({ routeName: 'Code', params: read('Code', `?${query}`) })).toBe(isMissing);
});

test("a login's target may be an address, which is read like any other", async () => {
  const dispatch = vi.fn();
  const params = { target: 'orders/42?tab=2&verified=true' };
  await replaceToNextORTop({ dispatch, route: { key: 'k', routeName: 'Login', params } });
  expect(dispatch.mock.lastCall).toEqual([
    { type: 'Navigation/REPLACE', routeName: 'Order', params: { id: '42', tab: 2 } },
  ]);
});

// Checked by the compiler only; never called.
export function wrongParametersDontCompile({ navigate, replace, setParams }: Navigation<'Item'>) {
  navigate('Item', { itemId: 42, reloadBack: true });
  navigate('Cart');
  expectTypeOf<RouteParams<'Item'>['itemId']>().toEqualTypeOf<string>();
  // @ts-expect-error no such route
  navigate('Itme', { itemId: 42 });
  // @ts-expect-error the path's parameter is required
  navigate('Shop');
  // @ts-expect-error a misspelt name
  navigate('Cart', { isCardlist: true });
  // @ts-expect-error a flag is no text
  replace('Cart', { isCardList: 'true' });
  // @ts-expect-error another route's parameter
  setParams({ isCardList: true });
  // @ts-expect-error a required parameter is missing
  return ['ArticleDetail', { useArticleTitle: true }] satisfies Destination;
}
