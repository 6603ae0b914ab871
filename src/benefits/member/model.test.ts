/*
 * Runs the member model and its services against the test back end, signing in before each test.
 * `shop` builds a new store that holds the member model alone, so rows paged in by one test can't
 * turn up in another.
 */
import { beforeEach, expect, test } from 'vitest';
import { startBackEnd } from '../../../test/back-end';
import { signIn } from '../../../test/stand-in';
import { createShopStore } from '../../app/store/store';
import { formatDate } from '../../base/time';
import { memberModel } from './model';
import { dailySign, getMemberMonthSignList } from './services';

startBackEnd();
beforeEach(signIn);

function shop() {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([memberModel]);
  return { dispatch: store.dispatch, member: () => store.getState().member };
}

test.each([
  ['getAllPoint', 'allPoint', [1, 2]],
  ['getIncomePoint', 'incomePoint', [1]],
  ['getExpendPoint', 'expendPoint', [2]],
] as const)('%s pages into %s', async (effect, list, types) => {
  const { dispatch, member } = shop();
  // Awaited one after the other, so that the first page is in place before the next is asked for.
  for (const page of ['first', 'next'] as const)
    await dispatch({ type: `member/${effect}`, payload: { params: { page, pageSize: 20 } } });
  const { data, total } = member()[list];
  // Two pages of 20 give at most 40 rows. A total of 25 would expect 25.
  expect(data).toHaveLength(Math.min(total!, 40));
  expect(new Set(data.map(({ type }) => type))).toEqual(new Set(types));
});

test('the levels and the expiring points are kept', async () => {
  const { dispatch, member } = shop();
  await dispatch({ type: 'member/getAllLevels' });
  await dispatch({ type: 'member/getExpirePoint' });
  expect(member().allLevels).toHaveLength(5);
  expect(member().expirePoint).toEqual({ point: 0 });
});

test('a sign-in is listed in its own month only', async () => {
  await dailySign(1001);
  expect((await getMemberMonthSignList()).data).toEqual([{ day: formatDate(Date.now(), 'Y-M-D') }]);
  // Month index 11 makes the service ask for month 12, which `Date` turns into January 2021.
  expect((await getMemberMonthSignList(new Date(2020, 11, 31))).data).toEqual([]);
});
