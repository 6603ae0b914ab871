import { afterEach, expect, test, vi } from 'vitest';
import { startBackEnd } from '../../../test/back-end';
import { eventually } from '../../../test/eventually';
import { signIn } from '../../../test/stand-in';
import { defaultDivisionIds, defaultDivisionNames } from '../../base/constants';
import { clearStore, getStore } from '../../base/storage';
import { Toast } from '../../kit';
import { createShopStore } from '../store/store';
import { commonModel } from './model';
import { upload, uploadWeb } from './upload-with-toasts';

startBackEnd();
afterEach(() => void vi.restoreAllMocks());

function shop() {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([commonModel]);
  return store;
}

test.each([['511,999,513'], [[511, 999, 513]]])('coupon activities are found by %j', async (ids) => {
  const coupons = await shop().dispatch({ type: 'common/getCoupons', payload: { ids } });
  expect(coupons.map(({ activity }) => activity.label)).toEqual(['满49减5', '满5减2']);
});

test('a first start stores the default region for the next one', async () => {
  await Promise.all([clearStore('divisionIds'), clearStore('divisionNames')]);
  shop();
  await eventually(async () => {
    expect(await getStore('divisionIds')).toBe(defaultDivisionIds);
    expect(await getStore('divisionNames')).toBe(defaultDivisionNames);
  });
});

test('the network flag is set by its action', async () => {
  const { dispatch, getState } = shop();
  expect(await dispatch({ type: 'common/changeNetWorkStatus', payload: { netWorkStatus: false } })).toBe(
    true,
  );
  expect(getState().common.netWorkStatus).toBe(false);
});

test.each([
  ['GIF89a', [[expect.stringMatching(/^\/picture\/upload\/.+\.gif$/)]], 1],
  ['no picture', [], 0],
])('a form with the file %j is uploaded or refused, and the wait ends', async (content, calls, successes) => {
  await signIn();
  const endWait = vi.fn(() => true);
  vi.spyOn(Toast, 'loading').mockReturnValue(endWait);
  const success = vi.spyOn(Toast, 'success');
  const form = new FormData();
  form.append('file', new Blob([content]), 'cover.gif');
  const callback = vi.fn();
  await uploadWeb(form, callback, 'image').catch(() => {});
  expect([callback.mock.calls, success.mock.calls.length]).toEqual([calls, successes]);
  expect(endWait).toHaveBeenCalledOnce();
});

test.each([
  [btoa('GIF89a'), [[expect.stringMatching(/\/picture\/upload\/.+\.gif$/)]], 'success'],
  ['', [], 'fail'],
])('a picked picture with the data %j is uploaded or refused, with a toast', async (data, calls, kind) => {
  await signIn();
  const toast = vi.spyOn(Toast, kind as 'success' | 'fail');
  const callback = vi.fn();
  await upload({ data, fileName: 'cover.gif' }, callback);
  expect([callback.mock.calls, toast.mock.calls.length]).toEqual([calls, 1]);
});
