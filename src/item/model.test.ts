/*
 * Runs the item model in a real shop store against the test back end, and checks what the state
 * holds after loads, failures, late answers and a logout. Each test builds its own store through
 * `shop`, then dispatches effects and reads the result back. Races are staged with
 * `backEnd.beforeResponse`: a promise returned from it holds or fails the matching answer until
 * the test lets go.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { itemNamed } from '../../server/catalogue';
import { startBackEnd } from '../../test/back-end';
import { eventually } from '../../test/eventually';
import { userModel } from '../accounts/model';
import { commonModel } from '../app/common/model';
import { DynamicModules } from '../app/registry';
import { createShopStore } from '../app/store/store';
import { parts as courseParts } from '../course/registry';
import { models as cartModels } from '../trade/registry';
import { choiceOf, itemOnSale } from './cache';
import { itemModel } from './model';

const backEnd = startBackEnd();
// Registered by hand, as no app start does it here.
DynamicModules.registerModules({ lessonDownloadManager: courseParts.lessonDownloadManager });

const notebook = itemNamed('布面精装手账本');
const book = itemNamed('小王子', 2);
const freeCourse = itemNamed('睡前宋词');

/**
 * Signing in is a real dispatch to the user model, so it must come after the models are
 * registered.
 */
async function shop({ signedIn = false } = {}) {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([commonModel, userModel, ...cartModels, itemModel]);
  const user = { loginBy: '13800138000', password: 'Dushu#2026' };
  if (signedIn) await store.dispatch({ type: 'user/checkPwdUpdate', payload: { user } });
  // Reads the state anew on each call, so a test can call it before and after a dispatch without
  // holding an old item.
  const item = ({ id }: { id: number }) => itemOnSale(store.getState().item.items[id])!;
  // A given SKU makes the load a refresh, which runs under a key of its own beside the plain load
  // of the item.
  const open = ({ id: itemId }: { id: number }, skuId?: number) =>
    store.dispatch({ type: 'item/getFullItem', payload: { itemId, skuId, isRefresh: !!skuId } });
  return { ...store, item, open };
}

test('what belongs to an item stays with it when another is opened', async () => {
  const { open, item } = await shop({ signedIn: true });
  await open(freeCourse);
  await open(book);
  expect(item(freeCourse)).toMatchObject({ isCourse: true, isPaid: false, rootCategoryId: 10 });
  // The course is checked after the book was opened, so a comment list leaking from one item to
  // the other would show here.
  expect(item(freeCourse).itemComments).toBeUndefined();
  expect(item(book)).toMatchObject({ isCourse: false, itemComments: { total: 200 } });
});

test('each SKU has its own stock; a reload of the item makes the others ask again', async () => {
  const { open, item } = await shop();
  await open(notebook);
  const [first, second] = notebook.skus;
  const soldOut = notebook.skus.find(({ stock }) => !stock)!;
  await open(notebook, soldOut.id);
  // Without a SKU id this gives the item's default choice, here the first SKU.
  const of = (skuId?: number) => choiceOf(item(notebook), skuId);
  expect(of().selectedSku?.id).toBe(first!.id);
  expect(of()).toMatchObject({ checkIfInventory: true, isKnown: true });
  expect(of(soldOut.id)).toMatchObject({ checkIfInventory: false, isKnown: true });
  // Never asked for, so its stock is unknown, which is different from sold out.
  expect(of(second!.id).isKnown).toBe(false);
  await open(notebook);
  // The reload brings the stock of the default SKU only, so the answer held for the sold-out one
  // is dropped.
  expect([of().isKnown, of(soldOut.id).isKnown]).toEqual([true, false]);
});

test('an item that the server knows no more is gone, whatever was held; a failed load says nothing of it', async () => {
  const { open, getState, dispatch } = await shop();
  await open(book);
  const state = () => getState().item;
  // Each request fails from here on, for the book that is already held and for item 5, which
  // isn't.
  backEnd.beforeResponse = () => Promise.reject(new Error('no way'));
  await expect(open(book)).rejects.toThrow('no way');
  await expect(open({ id: 5 })).rejects.toThrow('no way');
  // A failure keeps the book as it was and doesn't mark item 5 as removed. It is only noted under
  // `failed`.
  expect([state().items[book.id]?.itemStatus, state().items[5]]).toEqual(['added', undefined]);
  expect(state().failed).toMatchObject({ 5: true });
  backEnd.beforeResponse = () => {};
  await open({ id: 5 });
  // Now the server has answered, so the item is marked as removed and the earlier failure is
  // cleared.
  expect([state().items[5], state().failed[5]]).toEqual([{ itemStatus: 'remove' }, false]);
  dispatch({ type: 'item/updateItem', payload: { itemId: 5, fields: { inCart: true } } });
  // An update must not put fields on a removed item, or it would look like one that is partly
  // loaded.
  expect(state().items[5]).toEqual({ itemStatus: 'remove' });
});

test('of two loads of an item the later one counts, whichever comes last', async () => {
  const { open, dispatch, item } = await shop();
  const teapot = itemNamed('手拉坯紫砂壶');
  let letGo = () => {};
  const held = new Promise<void>((done) => (letGo = done));
  // Holds only the load for region 540000, so that the later load, which names no region, finishes
  // first.
  backEnd.beforeResponse = (path) => (path.includes('provinceId=540000') ? held : undefined);
  const first = dispatch({
    type: 'item/getFullItem',
    payload: { itemId: teapot.id, divisionIds: '540000,540100,540102' },
  });
  await open(teapot);
  letGo();
  await first;
  // The held answer came last. Had it been taken, the teapot would show the stock of region
  // 540000, where it is sold out.
  expect(choiceOf(item(teapot)).checkIfInventory).toBe(true);
});

test('a late response for the former region leaves the new one its stock', async () => {
  const { open, dispatch, item } = await shop();
  const teapot = itemNamed('手拉坯紫砂壶');
  await open(teapot);
  const { id: skuId } = teapot.skus[0]!;
  // Changes the region first and then asks for its stock, as the answer is weighed against the
  // region chosen at that time.
  const goTo = async (provinceId: number, cityId: number, regionId: number) => {
    const divisionIds = [provinceId, cityId, regionId].join();
    await dispatch({ type: 'common/setDivisionIds', payload: { divisionIds } });
    const address = { provinceId, cityId, regionId, skuId };
    await dispatch({ type: 'item/addressInventory', payload: { itemId: teapot.id, address } });
  };
  const isInStock = () => choiceOf(item(teapot)).checkIfInventory;
  let letGo = () => {};
  const held = new Promise<void>((done) => (letGo = done));

  backEnd.beforeResponse = (path) => (path.includes('provinceId=110000') ? held : undefined);
  // Neither load is awaited: both ask for the stock of region 110000 and hang until `letGo`.
  const reload = open(teapot);
  const refresh = open(teapot, skuId);
  await goTo(540000, 540100, 540102);
  expect(isInStock()).toBe(false);
  // A third held request, made while 110000 is the region once more. The next line leaves that
  // region before the answer arrives.
  const back = goTo(110000, 110100, 110105);
  await dispatch({ type: 'common/setDivisionIds', payload: { divisionIds: '540000,540100,540102' } });
  letGo();
  await Promise.all([reload, refresh, back]);
  // All three late answers report stock for 110000, and none may replace the sold-out state of
  // 540000.
  expect(isInStock()).toBe(false);
});

test('favourites: a mark is set and taken back, of a course by its own list, and leaves with the user', async () => {
  const { open, item, dispatch } = await shop({ signedIn: true });
  for (const goods of [book, freeCourse]) {
    await open(goods);
    const favoriteItemDTO = { itemId: goods.id, itemName: goods.name };
    await dispatch({ type: 'item/addCollect', payload: { favoriteItemDTO } });
    // Opened again, so that the mark has to survive a load and doesn't just rest on the local
    // update.
    await open(goods);
    expect(item(goods).checkIfCollect).toBe(true);
    await dispatch({ type: 'item/deleteCollect', payload: { itemId: goods.id } });
    expect(item(goods).checkIfCollect).toBe(false);
    // Set once more, so that the logout below has a mark to clear on both items.
    await dispatch({ type: 'item/addCollect', payload: { favoriteItemDTO } });
  }
  await dispatch({ type: 'user/logout' });
  expect([item(book).checkIfCollect, item(freeCourse).checkIfCollect]).toEqual([false, false]);
});

test('a mark set while the page still loads stays set', async () => {
  const { open, item, dispatch } = await shop({ signedIn: true });
  let letGo = () => {};
  const held = new Promise<void>((done) => (letGo = done));
  // Holds the side data, which carries the favourite mark, while the item itself gets through.
  backEnd.beforeResponse = (path) => (path.includes('otherData') ? held : undefined);
  const opening = open(book);
  // The item has to be in the state before it can be marked, though `opening` is still pending.
  await eventually(() => expect(item(book)).toBeDefined());
  const favoriteItemDTO = { itemId: book.id, itemName: book.name };
  await dispatch({ type: 'item/addCollect', payload: { favoriteItemDTO } });
  letGo();
  await opening;
  // The late side data still brings its comments, but its older answer about the favourite must
  // not undo the user's mark.
  expect(item(book)).toMatchObject({ checkIfCollect: true, itemComments: { total: 200 } });
});

test('a free course is joined and then counts as paid, lessons and all, until the logout', async () => {
  const { item, dispatch, getState, open } = await shop({ signedIn: true });
  const itemId = freeCourse.id;
  await open(freeCourse);
  expect(await dispatch({ type: 'item/freeLessonCreate', payload: { itemId } })).toBe(true);
  // Joining resolves before the item need count as paid, hence the wait.
  await eventually(() => expect(item(freeCourse).isPaid).toBe(true));
  const request = { isPaid: true, itemId };
  await dispatch({ type: 'item/getAllLessons', payload: request });
  const { lessonList } = getState().item.courses[itemId]!;
  // The first page holds 10 of the 20 lessons, each marked as paid and not downloaded.
  expect(lessonList).toMatchObject({ total: 20, data: Array(10).fill({ isPaid: true, isDownload: false }) });
  await dispatch({ type: 'user/logout' });
  expect(item(freeCourse)).toMatchObject({ isPaid: false, myLesson: false });
  // The course keeps its entry, but the lessons go, since they carry what the user has paid for.
  expect(getState().item.courses[itemId]!.lessonList.data).toEqual([]);
});

test('a course whose lesson pages come as null has no lessons', async () => {
  const { dispatch, getState } = await shop();
  const payload = { itemId: freeCourse.id, isPaid: false };
  // Replaces fetch itself, so that each request succeeds with null in place of a page.
  const noPage = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json({ success: true, data: null }));
  onTestFinished(() => noPage.mockRestore());
  await dispatch({ type: 'item/getFirstLesson', payload });
  await dispatch({ type: 'item/getAllLessons', payload });
  expect(getState().item.courses[freeCourse.id]).toMatchObject({
    lessonTemp: { total: 0 },
    lessonList: { data: [] },
  });
});

test('friends help once each, and never themselves', async () => {
  const { dispatch, getState } = await shop({ signedIn: true });
  const itemId = itemNamed('呐喊', 3).id;
  const help = { itemId, activityId: 7001, helpUserId: 1001 };
  const ask = (userId: number) => dispatch({ type: 'item/helpFriend', payload: { ...help, userId } });
  // The first help for 1002 counts, the second is a repeat, and 1001 is the helper's own id.
  expect([await ask(1002), await ask(1002), await ask(1001)]).toEqual([true, false, false]);
  // The initiator's id is a string here and a number above. Both give the same key, as it is built
  // as text.
  await dispatch({ type: 'item/getFriendHelpData', payload: { itemId, userId: '1002', activityId: 7001 } });
  expect(getState().item.friendHelpData[`${itemId}/1002/7001`]).toMatchObject({
    currentNum: 1,
    getRewards: false,
    alreadyHelp: true,
    timeOut: false,
    itemName: '呐喊',
  });
});

test('an assist is shown though the check for an earlier help fails', async () => {
  const { dispatch, getState } = await shop({ signedIn: true });
  const itemId = itemNamed('呐喊', 3).id;
  // Only the check for an earlier help fails, so the campaign itself still loads and `alreadyHelp`
  // falls back to false.
  backEnd.beforeResponse = (path) =>
    path.includes('exists/help') ? Promise.reject(new Error('no way')) : undefined;
  await dispatch({ type: 'item/getFriendHelpData', payload: { itemId, userId: 1002, activityId: 7001 } });
  expect(getState().item.friendHelpData[`${itemId}/1002/7001`]).toMatchObject({ alreadyHelp: false });
});

test.each([
  ['a book', book, 40],
  ['a course', freeCourse, 16],
  ['an ebook', itemNamed('呐喊', 3), 16],
])('%s asks for its number of recommendations', async (_, goods, count) => {
  const { open } = await shop();
  const asked: string[] = [];
  // `void` makes the hook return undefined, so that it records the path without holding the
  // answer.
  backEnd.beforeResponse = (path) => void asked.push(path);
  await open(goods);
  await eventually(() => expect(asked.join()).toContain(`itemId=${goods.id}&itemSize=${count}`));
});

test('side answers without data leave the item standing', async () => {
  const { open, item, dispatch, getState } = await shop();
  // Kept before the stub replaces it: the stub passes other requests on to it, and it is put back
  // at the end.
  const shopFetch = fetch;
  const isSide = /otherData|outer-category|itemRelations|item\/comment/;
  vi.stubGlobal('fetch', ((address, options) =>
    isSide.test(String(address))
      ? Promise.resolve(Response.json({ success: true, data: null }))
      : shopFetch(address, options)) satisfies typeof fetch);
  onTestFinished(() => void vi.stubGlobal('fetch', shopFetch));
  const payload = { itemId: book.id };
  await open(book);
  await dispatch({ type: 'item/getOuterCategory', payload });
  await dispatch({ type: 'item/getItemRelations', payload });
  expect(await dispatch({ type: 'item/getCommentsList', payload: { params: payload } })).toEqual({
    total: 0,
  });
  // Without side data the mark is a plain false, and the outer category an empty object.
  expect(item(book).checkIfCollect).toBe(false);
  expect(getState().item.outerCategory[book.id]).toEqual({});
});
