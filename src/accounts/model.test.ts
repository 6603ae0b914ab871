import { expect, test, vi } from 'vitest';
import { consentsOf } from '../../server/oauth/grants';
import { startBackEnd } from '../../test/back-end';
import { initialState } from '../app/navigation/state';
import type { NavigationAction } from '../app/navigation/types';
import { createErrorHandler } from '../app/store/errors';
import { createShopStore, type StoreOptions } from '../app/store/store';
import { sha1 } from '../platform/digests';
import { userModel } from './model';

const backEnd = startBackEnd();

async function shopper(onError: StoreOptions<{}>['onError'] = () => {}) {
  const store = createShopStore({ extra: {}, onError });
  store.register([userModel]);
  await store.dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  return { ...store, user: () => store.getState().user };
}
const lin = { loginBy: '13800138000', password: 'Dushu#2026' };
const page = { page: 'first' } as const;

test('a logout leaves nothing of the user in the state, not even by answers that come late', async () => {
  const { dispatch, user } = await shopper();
  await Promise.all([
    dispatch({ type: 'user/getUserInfo' }),
    dispatch({ type: 'user/getReceiverInfo' }),
    dispatch({ type: 'user/getInvoiceInfo' }),
    dispatch({ type: 'user/getCouponList', payload: { params: page } }),
    dispatch({ type: 'user/getCollectionsItemList', payload: { params: page } }),
    dispatch({ type: 'user/getViewHistoryInfo', payload: { params: page } }),
    dispatch({ type: 'user/getMessageList', payload: { ...page, messageTypeId: 1 } }),
    dispatch({ type: 'user/getMessageCount' }),
  ]);
  await dispatch({ type: 'user/getDefaultReceiverAddress', payload: {} });
  const [address] = user().addressList;
  dispatch({ type: 'user/putData', payload: { selectedAddress: address } });
  expect(user()).toMatchObject({
    selectedAddress: { city: '北京市' },
    couponList: { total: 2 },
    userInfo: { nickName: '夏天的书' },
  });

  const late = dispatch({ type: 'user/getReceiverInfo' });
  await Promise.all([dispatch({ type: 'user/logout' }), late.catch(() => {})]);
  const fresh = createShopStore({ extra: {}, onError: () => {} });
  fresh.register([userModel]);
  expect(user()).toEqual(fresh.getState().user);
});

test('a login in another tab leaves nothing of the last user in this one', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getReceiverInfo' });
  const headers = { 'content-type': 'application/json' };
  await fetch('/api/user/login-by-phone', { method: 'POST', headers, body: '{"imei":"other"}' });
  await dispatch({ type: 'user/getUserInfo' });
  expect(user()).toMatchObject({ baseUser: { imei: 'other' }, addressList: [] });
});

test('who was signed out before the login is not signed out after it, however late the answer comes', async () => {
  const go = vi.fn<(action: NavigationAction) => void>();
  const navigation = () => initialState(['Index']);
  const { handle } = createErrorHandler({ navigation, go, currentPath: () => '/' });
  const { dispatch, user } = await shopper(handle);
  await dispatch({ type: 'user/logout' });

  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  backEnd.meddle = (path) => (path.includes('shipping-address') ? held : undefined);
  const late = dispatch({ type: 'user/getReceiverInfo' });
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  answer();
  await expect(late).rejects.toMatchObject({ status: 401 });
  await dispatch({ type: 'user/getUserInfo' });
  expect(user().baseUser.id).toBe(1001);
  expect(go).not.toHaveBeenCalled();
});

test('a start without a network knows who was here last, until they leave', async () => {
  const { dispatch } = await shopper();
  const restart = async () => {
    const store = createShopStore({ extra: {}, onError: () => {} });
    backEnd.meddle = () => Promise.reject(new Error('offline'));
    store.register([userModel]);
    await expect(store.dispatch({ type: 'user/getUserInfo' })).rejects.toThrow('offline');
    backEnd.meddle = () => {};
    return store.getState().user.baseUser.id;
  };
  expect(await restart()).toBe(1001);
  await dispatch({ type: 'user/logout' });
  expect(await restart()).toBeUndefined();
});

test('a page of the history goes on with the day that the last one ended in', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: page } });
  const oldList = user().viewHistoryList.data;
  await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: { page: 'next' } } });
  const days = () => {
    const { data } = user().viewHistoryList;
    const headed = data.filter((row) => row.isFirstItemOfDay).map((row) => row.visitAtFormat);
    expect(headed).toEqual([...new Set(data.map((row) => row.visitAtFormat))]);
    return data.length;
  };
  expect(days()).toBe(20);
  expect(user().viewHistoryList.data.slice(0, 10)).toEqual(oldList);
  await dispatch({ type: 'user/deleteViewHistory', payload: { id: oldList[0]!.id } });
  expect(days()).toBe(19);
  expect(user().viewHistoryList.total).toBe(23);
  // No row is missed between the pages.
  while (!user().viewHistoryList.final)
    await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: { page: 'next' } } });
  expect(new Set(user().viewHistoryList.data.map(({ id }) => id)).size).toBe(23);
});

test('the address for an invoice is the default one, under what the title says; a user without one has none', async () => {
  const { dispatch, user } = await shopper();
  const ask = async (editInvoice?: object) => {
    await dispatch({ type: 'user/getDefaultReceiverAddress', payload: { editInvoice } });
    return user().defaultAddressInfo;
  };
  const invoiceExtra = {
    city: '杭州市',
    addressDetail: '北山街78号',
    receiverName: '林树声',
    receiverPhone: '139',
  };
  expect(await ask()).toMatchObject({ city: '北京市', receiveUserName: '林知夏' });
  expect(await ask({ invoiceKind: 3, invoiceExtra })).toMatchObject({
    province: '北京',
    city: '杭州市',
    detail: '北山街78号',
    receiveUserName: '林树声',
    phone: '139',
  });
  for (const { id } of [{ id: 1 }, { id: 2 }])
    await dispatch({ type: 'user/deleteAddress', payload: { id } });
  expect(await ask()).toEqual({});
});

test('the chosen address follows its changes and goes with it', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getReceiverInfo' });
  const addressItem = user().addressList[1]!;
  dispatch({ type: 'user/putData', payload: { selectedAddress: addressItem } });
  const addressInfo = { id: addressItem.id, detail: '孤山路1号' };
  await dispatch({ type: 'user/postReceiverInfo', payload: { addressInfo, type: 'put' } });
  await dispatch({ type: 'user/getReceiverInfo' });
  expect(user().selectedAddress).toMatchObject({ detail: '孤山路1号', city: '杭州市' });
  await dispatch({ type: 'user/deleteAddress', payload: { id: addressItem.id } });
  await dispatch({ type: 'user/getReceiverInfo' });
  expect(user().selectedAddress).toEqual({});
});

test('a switch that the server refuses to keep turns back', async () => {
  const { dispatch, user } = await shopper();
  const plan = { trouble: 'fail', path: '/api/misc/app/user/settings' };
  const headers = { 'content-type': 'application/json' };
  await fetch('/api/_stand-in/next', { method: 'POST', headers, body: JSON.stringify(plan) });
  const saved = dispatch({ type: 'user/setRecommendedSettings', checked: false });
  await expect(saved).rejects.toMatchObject({ status: 500 });
  expect(user().recommendedSettings).toBe(true);
  await dispatch({ type: 'user/setRecommendedSettings', checked: false });
  await dispatch({ type: 'user/getRecommendedSettings' });
  expect(user().recommendedSettings).toBe(false);
});

test("one partner's consent is not another's", async () => {
  const { dispatch } = await shopper();
  const check = (appid: string) => dispatch({ type: 'user/checkUserOauth', payload: { params: { appid } } });
  consentsOf('user:1001').add('travel');
  expect([await check('travel'), await check('other')]).toEqual([true, false]);
});

test('an account that is given up is gone, and so is its user, whatever the follow-up call does', async () => {
  const { dispatch, user } = await shopper();
  const payload = { captcha: '000000', phone: '13800138000' };
  await dispatch({ type: 'user/getDestroyCode' });
  expect(await dispatch({ type: 'user/destroyAccount', payload })).toEqual({
    removed: false,
    error: '短信验证码错误',
  });
  const { data } = await (await fetch('/api/_stand-in/messages')).json();
  const captcha = /\d{6}/.exec(data[0].text)![0];
  backEnd.meddle = (path) =>
    path.includes('afterDestroy') ? Promise.reject(new Error('offline')) : undefined;
  expect(await dispatch({ type: 'user/destroyAccount', payload: { ...payload, captcha } })).toEqual({
    removed: true,
  });
  expect(user().baseUser).toEqual({});
  const form = { loginBy: '13800138000', password: sha1('Dushu#2026') };
  const headers = { 'content-type': 'application/json' };
  const login = await fetch('/api/user/login', { method: 'POST', headers, body: JSON.stringify(form) });
  expect(login.status).toBe(400);
});
