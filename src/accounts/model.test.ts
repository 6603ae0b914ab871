/*
 * Drives the user model through its effects in a store of its own, against a back end that the
 * test starts, and looks at the resulting state. A direct `fetch` or `ask` plays another tab or
 * device: it changes the server while the store knows nothing of it. The races are built alike:
 * `backEnd.beforeResponse` holds an answer back, something else happens meanwhile, and `answer()`
 * then lets it go; a hook that throws or rejects plays a lost network. Tests of a late 401 give
 * the store a real error handler, to see whether the shopper would be asked to log in.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { consentsOf } from '../../server/oauth/grants';
import { SECOND_SHOPPER } from '../../server/stand-in/shoppers';
import { startBackEnd } from '../../test/back-end';
import { eventually } from '../../test/eventually';
import { ask, signIn } from '../../test/stand-in';
import { agent } from '../app/http/agent';
import { getCurrentScreen, initialState } from '../app/navigation/state';
import { LAST_USER_KEY, session } from '../app/session';
import { createErrorHandler } from '../app/store/errors';
import { createShopStore, type StoreOptions } from '../app/store/store';
import { ORDER_SEARCH_HISTORY_KEY } from '../base/constants';
import { getStore, setStore } from '../base/storage';
import { sha1 } from '../platform/digests';
import { storage } from '../platform/storage';
import { userModel } from './model';
import { getCookieThird, getNewVersion, userProfile } from './services';
import { getUpdateMessageRead, isCollectionItem } from './user-data/services';

const backEnd = startBackEnd();

/**
 * Makes a store with just the user model and signs `lin` in. Errors are swallowed unless a test
 * passes its own handler. `user()` reads the state anew on each call, so a result that is kept in
 * a variable is a snapshot from before later effects.
 */
async function shopper(onError: StoreOptions<{}>['onError'] = () => {}) {
  const store = createShopStore({ extra: { router: () => initialState(['Index']) }, onError });
  store.register([userModel]);
  await store.dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  return { ...store, user: () => store.getState().user };
}
const lin = { loginBy: '13800138000', password: 'Dushu#2026' };
const page = { page: 'first' } as const;
const lastCode = async () =>
  /\d{6}/.exec((await ask<{ text: string }[]>('/api/_stand-in/messages'))[0]!.text)![0];

// Fills many parts of the state first, so that a part which the logout forgets would show up in
// the comparison at the end.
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
    dispatch({ type: 'user/getCollectionsShopList', payload: { params: page } }),
    dispatch({ type: 'user/getUserLevel' }),
  ]);
  await dispatch({ type: 'user/getDefaultReceiverAddress', payload: {} });
  const [address] = user().addressList!;
  dispatch({ type: 'user/putData', payload: { selectedAddress: address } });
  // Proves that the state was really filled. If the loads had silently brought nothing, the
  // comparison after the logout would pass without testing anything.
  expect(user()).toMatchObject({
    selectedAddress: { city: '北京市' },
    couponList: { total: 2 },
    collectionShopList: { total: 3 },
    vipInfo: { memberLevel: { name: expect.any(String) } },
    userInfo: { nickName: '夏天的书' },
  });

  // Sent before the logout and not awaited, so its answer can arrive while the login is ending or
  // after it. It may be rejected then, which is fine: what counts is that it leaves no addresses
  // behind.
  const late = dispatch({ type: 'user/getReceiverInfo' });
  await Promise.all([dispatch({ type: 'user/logout' }), late.catch(() => {})]);
  // The expected value is the state of a store that nobody has signed in to. A field that is added
  // to the model later is thereby covered without a change here.
  const fresh = createShopStore({ extra: {}, onError: () => {} });
  fresh.register([userModel]);
  expect(user()).toEqual(fresh.getState().user);
});

test('a login in another tab leaves nothing of the last user in this one', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getReceiverInfo' });
  const headers = { 'content-type': 'application/json' };
  // Changes who is signed in behind the store's back. The store can find out only by the next
  // getUserInfo, which must then drop the addresses of the user before.
  await fetch('/api/user/login-by-phone', { method: 'POST', headers, body: '{"imei":"other"}' });
  await dispatch({ type: 'user/getUserInfo' });
  expect(user()).toMatchObject({ baseUser: { imei: 'other' }, addressList: undefined });
});

// In the first row the check finds nobody signed in, in the second it finds somebody else. The
// searches are kept in storage and not in the user's state, so resetting the state alone wouldn't
// remove them.
test.each([
  ['is found to have run out', 'logout', ''],
  ['is replaced unseen', 'login-by-phone', '{"imei":"other"}'],
])('the order searches go with a login that %s', async (_name, path, body) => {
  const { dispatch } = await shopper();
  const searches = async () => {
    // With `needLogin: false` the check resolves even if nobody is signed in. Without it the first
    // row would be rejected before the storage is read.
    await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
    return getStore(ORDER_SEARCH_HISTORY_KEY);
  };
  await setStore(ORDER_SEARCH_HISTORY_KEY, [{ key: '药' }]);
  // The first check finds the same user and must keep the searches. This shows that the later loss
  // comes from the changed login and not from the check itself.
  expect(await searches()).toHaveLength(1);
  await fetch(`/api/user/${path}`, { method: 'POST', headers: { 'content-type': 'application/json' }, body });
  expect(await searches()).toBeUndefined();
});

test('a new login of the same user is no logout to other tabs', async () => {
  const { dispatch } = await shopper();
  // Other tabs listen for changes to LAST_USER_KEY. Removing it, even just before writing it
  // again, would look to them like a logout, so the removal itself is watched for and not the
  // value left at the end.
  const removeItem = vi.spyOn(storage, 'removeItem');
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  expect(removeItem).not.toHaveBeenCalledWith(LAST_USER_KEY);
  removeItem.mockRestore();
});

test("a guest's tab that comes to the front stays as it is", async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/logout' });
  const before = user();
  await dispatch({ type: 'user/followOtherTabs' });
  // `toBe` compares identity, so a state that is rebuilt with equal values fails as well.
  expect(user()).toBe(before);
});

test('who was signed out before the login is not signed out after it, however late the answer comes', async () => {
  const askForLogin = vi.fn<() => void>();
  const navigation = () => initialState(['Index']);
  const { handle } = createErrorHandler({ navigation, go() {}, askForLogin, reloadShown() {} });
  const { dispatch, user } = await shopper(handle);
  await dispatch({ type: 'user/logout' });

  // The empty function only gives the variable a value to start with. A promise runs its executor
  // at once, so after the next statement `answer` is the function that releases the held response.
  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  // Holds back the address response alone; the login below must get through meanwhile.
  backEnd.beforeResponse = (path) => (path.includes('shipping-address') ? held : undefined);
  const late = dispatch({ type: 'user/getReceiverInfo' });
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  answer();
  // The server refused this request before the new login, and the hold merely delayed the answer.
  // The 401 is thus real but out of date: it reaches the caller, yet it must not end the new login
  // or ask for another.
  await expect(late).rejects.toMatchObject({ status: 401 });
  await dispatch({ type: 'user/getUserInfo' });
  expect(user().baseUser.id).toBe(1001);
  expect(askForLogin).not.toHaveBeenCalled();
});

test('a 401 from before another tab has renewed the login asks nobody, though this tab has slept', async () => {
  const askForLogin = vi.fn<() => void>();
  const navigation = () => initialState(['Index']);
  const { handle } = createErrorHandler({ navigation, go() {}, askForLogin, reloadShown() {} });
  const { dispatch } = await shopper(handle);
  const getAddresses = () => dispatch({ type: 'user/getReceiverInfo' }).catch(() => {});
  // Ends the login on the server alone. The store still takes the shopper for signed in, so its
  // next request gets a 401.
  await ask('POST /api/user/logout');
  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  // A mock and not a plain function, so that the test can see when the request has reached the
  // back end.
  const hold = vi.fn<(path: string) => Promise<void>>(() => held);
  backEnd.beforeResponse = hold;
  const late = getAddresses();
  // The new login must not start earlier, or the address request might be served under it and
  // never get its 401.
  await vi.waitUntil(() => hold.mock.calls.length > 0);
  // Lets later requests through. The late one already waits for `held` and goes on waiting.
  backEnd.beforeResponse = () => {};
  await signIn();
  await dispatch({ type: 'user/followOtherTabs' });
  answer();
  await late;
  expect(askForLogin).not.toHaveBeenCalled();
  // The counterpart: when the login really ends after the renewal, the handler does ask. Without
  // this, a handler that never asks would pass too.
  await ask('POST /api/user/logout');
  await getAddresses();
  expect(askForLogin).toHaveBeenCalled();
});

test('who needs a login is asked for it there, even if another screen has sent the check', async () => {
  const { dispatch } = await shopper();
  await dispatch({ type: 'user/logout' });
  // Marks the requests as sent from another screen, for as long as the watch runs.
  const stop = agent.watch({ requestStart: (request) => void (request.sentFrom = 'splash') });
  const early = dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
  // Starts while the first check is still on its way. The rejection must name the current screen
  // although the requests were stamped 'splash' at their start; otherwise the question would
  // belong to a screen that didn't need the login.
  await expect(dispatch({ type: 'user/getUserInfo' })).rejects.toMatchObject({
    response: { sentFrom: getCurrentScreen(initialState(['Index'])).key },
  });
  await early;
  // Ends the watch, so that it doesn't stamp the requests of later tests.
  stop();
});

test.each([
  ['a logout', 'user/logout', 'logout'],
  ['the end of an account', 'user/afterDestroyAccount', 'afterDestroy'],
] as const)('a late answer to %s ends only the login that it was sent for', async (_name, type, call) => {
  const { dispatch, user } = await shopper();
  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  // `call` is the part of the path that tells the request to hold. The login below has another
  // path and isn't delayed.
  backEnd.beforeResponse = (path) => (path.includes(call) ? held : undefined);
  const late = dispatch({ type });
  const other = { ...lin, loginBy: SECOND_SHOPPER.mobile };
  // A second shopper signs in while the first one's request is still unanswered. If the late
  // answer cleared the state regardless of who is signed in, the id below would be undefined.
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: other } });
  answer();
  await late;
  expect(user().baseUser.id).toBe(SECOND_SHOPPER.id);
});

test("an expired login leaves the user's data, until they give up", async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getReceiverInfo' });
  // The login runs out on the server; the store isn't told.
  await fetch('/api/user/logout', { method: 'POST' });
  // Another tab has found it, and this one comes to the front.
  await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
  // Neither finding the expired login nor coming to the front may clear the data, as the same
  // shopper may sign in again and carry on.
  await dispatch({ type: 'user/followOtherTabs' });
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  // The two addresses are still those from before the expiry: nothing has loaded them again since.
  expect(user().addressList).toHaveLength(2);
  // Giving up does what the expiry did not: it empties the user's state and also forgets in
  // storage who was here last.
  await dispatch({ type: 'user/endExpiredLogin' });
  expect(user()).toMatchObject({ baseUser: {}, addressList: undefined });
  expect(await getStore(LAST_USER_KEY)).toBeUndefined();
});

test('a login that another tab has renewed has not expired here, however slow its check is', async () => {
  const { dispatch, user } = await shopper();
  session.expire();
  // Leaves in storage what a renewed login in another tab would: the same user's id.
  await setStore(LAST_USER_KEY, { id: user().baseUser.id });
  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  backEnd.beforeResponse = () => held;
  const following = dispatch({ type: 'user/followOtherTabs' });
  // Every response is still held here, so the expiry must be lifted by what the storage says,
  // before the server has confirmed anything.
  await eventually(() => expect(session.hasExpired()).toBe(false));
  answer();
  await following;
});

test("a reload after a change isn't answered by a request from before it", async () => {
  const { dispatch, user } = await shopper();
  let answer = () => {};
  const held = new Promise<void>((done) => (answer = done));
  // Catches the first request for the user's record, then replaces itself so that the reload after
  // the change isn't held.
  backEnd.beforeResponse = (path) => {
    if (!path.endsWith('/api/user')) return undefined;
    backEnd.beforeResponse = () => {};
    return held;
  };
  const early = dispatch({ type: 'user/getUserInfo' });
  // Tells that the early request has been caught: the hook above takes one parameter and has
  // length 1, while the one it puts in its place takes none and has length 0.
  await vi.waitUntil(() => backEnd.beforeResponse.length === 0);
  const changeInfo = { nickName: '冬天的书', nickname: '冬天的书' };
  await dispatch({ type: 'user/updateProfile', payload: { changeInfo } });
  await vi.waitUntil(() => user().baseUser.nickName === '冬天的书');
  // The early response was made before the change and carries the old name. It must not overwrite
  // the name that the reload has brought.
  answer();
  await early;
  expect(user().baseUser.nickName).toBe('冬天的书');
});

test('what has been changed shows, although the record comes late or not at all', async () => {
  const { dispatch, user } = await shopper();
  // Fails just the reload of the user's record. The saves go through, so the new values can reach
  // the state only from what was sent.
  backEnd.beforeResponse = (path) => {
    if (path.endsWith('/api/user')) throw new Error('offline');
  };
  const changeInfo = { nickName: '冬天的书', nickname: '冬天的书' };
  await dispatch({ type: 'user/updateProfile', payload: { changeInfo } });
  await dispatch({ type: 'user/editIntroduction', payload: { introduction: '读书人' } });
  // The introduction is nested in `extra`, and both copies of the user, `baseUser` and `userInfo`,
  // must show the change.
  const changed = { ...changeInfo, extra: { personalIntroduction: '读书人' } };
  expect(user()).toMatchObject({ baseUser: changed, userInfo: changed });
});

test('a start without a network knows who was here last, until they leave', async () => {
  const { dispatch } = await shopper();
  // A new store over the same storage is like a fresh start of the app. As the check fails, the id
  // can come from storage alone.
  const restart = async () => {
    const store = createShopStore({ extra: {}, onError: () => {} });
    backEnd.beforeResponse = () => Promise.reject(new Error('offline'));
    store.register([userModel]);
    await expect(store.dispatch({ type: 'user/getUserInfo' })).rejects.toThrow('offline');
    // Brings the network back, so that the logout between the two restarts reaches the server.
    backEnd.beforeResponse = () => {};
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
  // The rows that open a day must match the distinct days in order. With days A, A on one page and
  // A, B on the next, the second page's A must not open the day again, while B must. A missing
  // heading fails as well.
  const days = () => {
    const { data } = user().viewHistoryList;
    const headed = data.filter((row) => row.isFirstItemOfDay).map((row) => row.visitAtFormat);
    expect(headed).toEqual([...new Set(data.map((row) => row.visitAtFormat))]);
    return data.length;
  };
  expect(days()).toBe(20);
  expect(user().viewHistoryList.data.slice(0, 10)).toEqual(oldList);
  // Deletes the very first row, which opens its day. If that day has more rows, the next one has
  // to take over the heading, which `days()` checks.
  await dispatch({ type: 'user/deleteViewHistory', payload: { id: oldList[0]!.id } });
  expect(days()).toBe(19);
  expect(user().viewHistoryList.total).toBe(23);
  // No row is missed between the pages.
  while (!user().viewHistoryList.final)
    await dispatch({ type: 'user/getViewHistoryInfo', payload: { params: { page: 'next' } } });
  // The deletion moves the server's later rows up by one, so simply asking for the third page of
  // ten would skip a row and give 22 here. A Set drops repeated ids, so rows that were loaded
  // twice can't hide the gap.
  expect(new Set(user().viewHistoryList.data.map(({ id }) => id)).size).toBe(23);
});

test('the address for an invoice is the default one, under what the title says; a user without one has none', async () => {
  const { dispatch, user } = await shopper();
  // Called without a title, it asks for the plain default address.
  const addressFor = async (editInvoice?: object) => {
    await dispatch({ type: 'user/getDefaultReceiverAddress', payload: { editInvoice } });
    return user().defaultAddressInfo;
  };
  const invoiceExtra = {
    city: '杭州市',
    addressDetail: '北山街78号',
    receiverName: '林树声',
    receiverPhone: '139',
  };
  expect(await addressFor()).toMatchObject({ city: '北京市', receiveUserName: '林知夏' });
  // The title's fields are laid over the default address under the address's own names, for
  // instance `addressDetail` as `detail`. The province, which the title doesn't give, stays that
  // of the default address.
  expect(await addressFor({ invoiceKind: 3, invoiceExtra })).toMatchObject({
    province: '北京',
    city: '杭州市',
    detail: '北山街78号',
    receiveUserName: '林树声',
    phone: '139',
  });
  for (const { id } of [{ id: 1 }, { id: 2 }])
    await dispatch({ type: 'user/deleteAddress', payload: { id } });
  // With no address left the answer is an empty object, not undefined and not the address shown
  // before.
  expect(await addressFor()).toEqual({});
});

test('the chosen address follows its changes and goes with it', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getReceiverInfo' });
  const addressItem = user().addressList![1]!;
  dispatch({ type: 'user/putData', payload: { selectedAddress: addressItem } });
  // Just the id and the changed field are sent. The city must survive in the chosen address, so
  // the change is merged and doesn't replace the record.
  const addressInfo = { id: addressItem.id, detail: '孤山路1号' };
  await dispatch({ type: 'user/postReceiverInfo', payload: { addressInfo, type: 'put' } });
  await dispatch({ type: 'user/getReceiverInfo' });
  expect(user().selectedAddress).toMatchObject({ detail: '孤山路1号', city: '杭州市' });
  await dispatch({ type: 'user/deleteAddress', payload: { id: addressItem.id } });
  await dispatch({ type: 'user/getReceiverInfo' });
  // No choice is written as an empty object.
  expect(user().selectedAddress).toEqual({});
});

test('an address that is deleted twice while the server is slow is deleted once', async () => {
  const failures: unknown[] = [];
  const { dispatch, user } = await shopper((failure) => void failures.push(failure));
  await dispatch({ type: 'user/getReceiverInfo' });
  // Reads the id at the moment of the call. Both calls run before an answer can change the list,
  // so both mean the same address.
  const remove = () => dispatch({ type: 'user/deleteAddress', payload: { id: user().addressList![1]!.id } });
  // A second request would be refused, as the address is gone by then, and the failure would reach
  // `onError`. How the second call settles doesn't matter here.
  await Promise.allSettled([remove(), remove()]);
  expect(failures).toEqual([]);
});

test('changed and deleted addresses and invoice titles show, although the reload fails', async () => {
  const { dispatch, user } = await shopper();
  await Promise.all([dispatch({ type: 'user/getReceiverInfo' }), dispatch({ type: 'user/getInvoiceInfo' })]);
  const [[home, office], [own, company]] = [user().addressList!, user().invoiceList!];
  dispatch({ type: 'user/putData', payload: { selectedAddress: home, selectedInvoice: company } });
  // Fails the list loads and nothing else, so what shows below must come from the effects' own
  // changes to the state.
  backEnd.beforeResponse = (path) => {
    if (path.includes('/self/list')) throw new Error('offline');
  };
  await dispatch({ type: 'user/setDefaultAddress', payload: { id: office!.id } });
  const addressInfo = { id: home!.id, detail: '孤山路1号' };
  await dispatch({ type: 'user/postReceiverInfo', payload: { addressInfo, type: 'put' } });
  // Home was not edited in this respect: it lost its default mark when the office got it, and the
  // chosen copy must follow too.
  expect(user().selectedAddress).toMatchObject({ detail: '孤山路1号', isDefault: false });
  await dispatch({ type: 'user/deleteAddress', payload: { id: home!.id } });
  const person = { invoiceKind: 2, invoiceType: 1, title: '个人' };
  await dispatch({ type: 'user/putInvoiceInfo', payload: { form: { ...person, id: company!.id } } });
  // `toEqual` allows no leftovers: an edited title replaces the old record, so the company's other
  // fields must not linger on a personal title.
  expect(user().selectedInvoice).toEqual({ ...person, id: company!.id, isDefault: false });
  await dispatch({ type: 'user/deleteInvoice', payload: { id: company!.id } });
  expect([user().selectedAddress, user().selectedInvoice]).toEqual([{}, {}]);
  expect(user().addressList).toEqual([{ ...office, isDefault: true }]);
  expect(user().invoiceList).toEqual([own]);
});

test('what another tab has deleted leaves the list when it is deleted again or made the default', async () => {
  const { dispatch, user } = await shopper();
  await Promise.all([dispatch({ type: 'user/getReceiverInfo' }), dispatch({ type: 'user/getInvoiceInfo' })]);
  // Deletes on the server what the store still lists.
  await Promise.all([ask('DELETE /api/user/shipping-address/2'), ask('DELETE /api/user/invoice/2')]);
  const refused = { status: 404 };
  await expect(dispatch({ type: 'user/deleteAddress', payload: { id: 2 } })).rejects.toMatchObject(refused);
  await expect(dispatch({ type: 'user/setDefaultInvoice', payload: { id: 2 } })).rejects.toMatchObject(
    refused,
  );
  // The effects reject with the 404 before the lists are necessarily loaded again, so this waits
  // for the lists instead of reading them once.
  await eventually(() =>
    expect([user().addressList, user().invoiceList]).toMatchObject([[{ id: 1 }], [{ id: 1 }]]),
  );
});

test('a deleted invoice title is no longer the chosen one', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getInvoiceInfo' });
  const selectedInvoice = user().invoiceList![1]!;
  dispatch({ type: 'user/putData', payload: { selectedInvoice } });
  // The store still holds the deleted title as the chosen one. Loading the list must notice that
  // its id is missing and clear the choice.
  await ask(`DELETE /api/user/invoice/${selectedInvoice.id}`);
  await dispatch({ type: 'user/getInvoiceInfo' });
  expect(user().selectedInvoice).toEqual({});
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
  // Reads the setting back from the server, which shows that it was kept there and not just
  // switched on the screen.
  await dispatch({ type: 'user/getRecommendedSettings' });
  expect(user().recommendedSettings).toBe(false);
});

test('a wrong old password and a refused number are told by their pages, even if the server gives no reason', async () => {
  const { dispatch } = await shopper();
  // Each request gets a status of 200 and a refusal without a message. The effects must turn that
  // into a result for the page instead of rejecting.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ success: false }));
  // Runs even if an expectation fails, so the replaced `fetch` doesn't reach later tests.
  onTestFinished(() => void vi.mocked(fetch).mockRestore());
  const pwdInfo = { oldPassword: '1' };
  expect(await dispatch({ type: 'user/checkOldPassword', payload: { pwdInfo } })).toBe(false);
  const user = { phone_number: '13900139000', verification_code: '1' };
  const bound = await dispatch({ type: 'user/associatedPhone', payload: { user, isWechat: false } });
  expect(bound.signedIn).toBe(false);
});

test("one partner's consent is not another's", async () => {
  const { dispatch } = await shopper();
  const check = (appid: string) => dispatch({ type: 'user/checkUserOauth', payload: { params: { appid } } });
  // Writes the consent straight into the server's records, under the key of the signed-in shopper,
  // whose id is 1001.
  consentsOf('user:1001').add('travel');
  expect([await check('travel'), await check('other')]).toEqual([true, false]);
});

test('an account that is given up is gone, and so is its user, whatever the follow-up call does', async () => {
  const { dispatch, user } = await shopper();
  const payload = { captcha: '000000', phone: '13800138000' };
  await dispatch({ type: 'user/getDestroyCode' });
  // A wrong code is an answer and not an exception: the page gets the server's reason to show, and
  // the account stays.
  expect(await dispatch({ type: 'user/destroyAccount', payload })).toEqual({
    removed: false,
    error: '短信验证码错误',
  });
  const captcha = await lastCode();
  // The account is already removed when this call fails, so the failure must neither change the
  // result nor keep the user in the state.
  backEnd.beforeResponse = (path) =>
    path.includes('afterDestroy') ? Promise.reject(new Error('offline')) : undefined;
  expect(await dispatch({ type: 'user/destroyAccount', payload: { ...payload, captcha } })).toEqual({
    removed: true,
  });
  expect(user().baseUser).toEqual({});
  // A direct request has to send the password as the server expects it, as a SHA-1 digest. The
  // refusal shows that the account is gone on the server too.
  const form = { loginBy: '13800138000', password: sha1('Dushu#2026') };
  const headers = { 'content-type': 'application/json' };
  const login = await fetch('/api/user/login', { method: 'POST', headers, body: JSON.stringify(form) });
  expect(login.status).toBe(400);
});

test('favourite shops are deleted by their ids', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/deleteCollectionsShop', payload: { ids: '2,13' } });
  await dispatch({ type: 'user/getCollectionsShopList', payload: { params: page } });
  // Of the three favourite shops, 2 and 13 go and 4 is left.
  expect(user().collectionShopList.data).toMatchObject([{ shopId: 4, shopName: '灯塔译文社' }]);
});

test("a deleted message leaves its type's list and no other; a type can be read at once", async () => {
  const { dispatch, user } = await shopper();
  for (const messageTypeId of [1, 2])
    await dispatch({ type: 'user/getMessageList', payload: { ...page, messageTypeId } });
  await dispatch({ type: 'user/deleteMessage', payload: { id: 1 } });
  // The message is deleted by its id alone. List 1 goes down to one message and its total follows,
  // while list 2 keeps its own.
  expect(user().messageList).toMatchObject({ 1: { data: [{ messageId: 2 }], total: 1 }, 2: { total: 1 } });

  // This marks the type as read on the server; the effect after it brings the state's count into
  // line.
  await getUpdateMessageRead(3);
  await dispatch({ type: 'user/updateUnread', payload: { id: 3 } });
  // The last count stays 1, so reading one type doesn't clear them all.
  expect(user().messageTypeList!.map(({ unreadCount }) => unreadCount)).toEqual([0, 0, 0, 1]);
  expect(user().messageTypeList![0]!.latestMessageContent).toContain('备货');
});

test('a social login gets an account without a number, once, and a number later by the plain captcha', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/logout' });
  await dispatch({ type: 'user/thirdLogin', payload: { user: { code: 'new' }, channel: 'wechat' } });
  const skip = () => dispatch({ type: 'user/skipAssociatedPhone', payload: { user: {} } });
  expect(await skip()).toEqual({ signedIn: true, passwordSafe: true });
  expect(user().baseUser).toMatchObject({ id: expect.any(Number), isPhoneExist: false });
  // The first skip used up the pending social login. A second one has nothing to make an account
  // from and must be refused.
  await expect(skip()).rejects.toThrow('请先使用第三方账号登录');

  const mobile = '13900139000';
  await dispatch({ type: 'user/availMobile', payload: { mobile } });
  await dispatch({ type: 'user/getCaptcha' });
  expect(user().imgCode).toMatch(/^data:image/);
  const smsInfo = { mobile, captcha_answer: await ask<string>('/api/_stand-in/captcha') };
  await dispatch({ type: 'user/getMobileCode', payload: { smsInfo, type: 7 } });
  const bindInfo = { new_phone_number: mobile, sms_verification_code: await lastCode() };
  await dispatch({ type: 'user/postMobileCode', payload: { bindInfo } });
  // Asks the server, not the state, so the number is known to be saved.
  expect(await userProfile()).toMatchObject({ mobile });
});

test('binding with a login that has run out signs in to no other account', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/logout' });
  // This login gets an account of its own first, so that binding it later can lead to an account
  // that isn't the shopper's.
  const other = { code: 'other' };
  await dispatch({ type: 'user/thirdLogin', payload: { user: other, channel: 'wechat' } });
  await dispatch({ type: 'user/skipAssociatedPhone', payload: { user: {} } });
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user: lin } });
  // The store still shows the first shopper, but the server has nobody signed in. Binding now
  // could sign in to the account that `other` belongs to.
  await ask('POST /api/user/logout');
  const bind = () =>
    dispatch({ type: 'user/bindSocialAccount', payload: { channel: 'wechat', authInfo: other } }).catch(
      () => {},
    );
  await bind();
  // Nobody may be left signed in on the server, while the state still shows the shopper whose
  // login ran out.
  await expect(ask('/api/user')).rejects.toThrow('请登录');
  expect(user().baseUser.id).toBe(1001);

  // If that login can't be ended, the screens become that user's.
  await ask('/api/_stand-in/next', { trouble: 'fail', path: '/api/user/logout' });
  await bind();
  // Compares with whoever the server says is signed in: screens and server must not disagree about
  // the user.
  expect(user().baseUser.id).toBe((await ask<{ id: number }>('/api/user')).id);
});

test('a bound channel shows as bound although the list fails to load again', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getUserSocialInfo' });
  const isBound = () => user().socialInfo!.find(({ channel }) => channel === 'qq')?.bound;
  expect(isBound()).toBe(false);
  // Only the reload of the list fails; the binding itself succeeds, so the effect has to mark the
  // channel as bound on its own.
  backEnd.beforeResponse = (path) =>
    path.includes('social/user/info') ? Promise.reject(new Error('offline')) : undefined;
  await dispatch({
    type: 'user/bindSocialAccount',
    payload: { channel: 'qq', authInfo: { openId: 'mine' } },
  });
  expect(isBound()).toBe(true);
});

test('a library that was taken from the favourites on another device stays gone', async () => {
  const { dispatch, user } = await shopper();
  const load = () => dispatch({ type: 'user/getCollectionsLibrary', payload: { params: page } });
  await load();
  const { targetId } = user().collectionLibraryList.data[0]!;
  // Takes the library off the favourites on the server. A delete that merely switched the
  // favourite over would now put it back.
  await ask('/api/item/favorites/quiran', { targetType: 1, targetId });
  await dispatch({ type: 'user/deleteCollectionsLibrary', payload: { id: targetId } });
  await load();
  expect(user().collectionLibraryList.data.map((row) => row.targetId)).not.toContain(targetId);
});

test('services that no effect stands before', async () => {
  const { dispatch, user } = await shopper();
  await dispatch({ type: 'user/getCollectionsItemList', payload: { params: page } });
  const { itemId } = user().collectionItemList.data[0]!;
  expect(await getCookieThird()).toMatchObject({ status: 200 });
  // The id 0 belongs to no favourite and must give false, not an error.
  expect([await isCollectionItem(itemId), await isCollectionItem(0)]).toEqual([true, false]);

  const query = { channel: '01020000', currentVersion: '1.0.0', platform: 'android' };
  // Without a configured version the answer is null, so the caller can tell that there is nothing
  // to offer.
  expect(await getNewVersion(query)).toBeNull();
  await ask('/api/_stand-in/config', { version: { desc: '新版本' } });
  expect(await getNewVersion(query)).toEqual({ desc: '新版本' });
});
