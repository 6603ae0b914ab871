import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { api, forgetEverything } from '../../server/api';
import { createShopStore } from '../app/store/store';
import { sha1 } from '../platform/digests';
import { userModel } from './model';

const server = createServer((req, res) => void api(req, res));
const plainFetch = fetch;
const jar = new Map<string, string>();

/** The app's requests reach the stand-in back end, with a browser's cookies. */
const shopFetch: typeof fetch = async (address, options = {}) => {
  const { port } = server.address() as AddressInfo;
  const headers = new Headers(options.headers);
  headers.set('cookie', [...jar].map((pair) => pair.join('=')).join('; '));
  const answer = await plainFetch(`http://127.0.0.1:${port}${String(address)}`, { ...options, headers });
  for (const line of answer.headers.getSetCookie()) {
    const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
    jar.set(name, value);
  }
  return answer;
};

beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  vi.stubGlobal('fetch', shopFetch);
});
afterAll(() => {
  vi.unstubAllGlobals();
  server.close();
});
beforeEach(() => {
  forgetEverything();
  jar.clear();
});

async function shopper() {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([userModel]);
  const user = { loginBy: '13800138000', password: 'Dushu#2026' };
  await store.dispatch({ type: 'user/checkPwdUpdate', payload: { user } });
  return { ...store, user: () => store.getState().user };
}
const page = { pageNo: 1, pageSize: 10 };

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
  expect({ ...user(), visit: 0 }).toEqual(fresh.getState().user);
});

test('a page of the history goes on with the day that the last one ended in', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: page } });
  const oldList = user().viewHistoryList.data;
  await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: { ...page, pageNo: 2, oldList } } });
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
  expect(user().viewHistoryList).toMatchObject({ total: 23, empty: false });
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

test('an account that is given up is gone, and so is its user', async () => {
  const { dispatch, user } = await shopper();
  const payload = { captcha: '000000', phone: '13800138000' };
  await dispatch({ type: 'user/getDestroyCode' });
  expect(await dispatch({ type: 'user/destroyAccount', payload })).toEqual({
    removed: false,
    error: '短信验证码错误',
  });
  const { data } = await (await fetch('/api/_stand-in/messages')).json();
  const captcha = /\d{6}/.exec(data[0].text)![0];
  expect(await dispatch({ type: 'user/destroyAccount', payload: { ...payload, captcha } })).toEqual({
    removed: true,
  });
  await vi.waitFor(() => expect(user().baseUser).toEqual({}));
  const form = { loginBy: '13800138000', password: sha1('Dushu#2026') };
  const headers = { 'content-type': 'application/json' };
  const login = await fetch('/api/user/login', { method: 'POST', headers, body: JSON.stringify(form) });
  expect(login.status).toBe(400);
});
