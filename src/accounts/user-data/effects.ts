/*
 * Implements the store effects behind the user's addresses, invoice titles, coupons, favourites,
 * footprints and messages. An effect that changes server data calls the service first and touches
 * the store after it has answered, so a failed call does not show as done. Paged lists are reached
 * through a `Place`, a pair of `read` and `write` functions that `loadPage`, `forget` and `empty`
 * work on. Edits, deletions and new defaults of addresses and invoice titles are applied to the
 * loaded rows at once, followed by a reload that is not awaited.
 */
import { isRefusal } from '../../app/hub';
import type { EffectContext, EffectsWith } from '../../app/store/model';
import { Toast, loadPage, noRows } from '../../kit';
import type { FetchPage, PagedList } from '../../kit';
import type { UserState } from '../records';
import { empty, firstPage, forget, markDays, type Place } from './lists';
import type {
  CollectedPlace,
  Footprint,
  InvoiceTitle,
  ShippingAddress,
  UserCoupon,
  UserDataEffects,
  UserMessage,
} from './records';
import * as services from './services';

type Context = EffectContext<UserState>;

/**
 * Keeps just the state keys that hold a paged list: the other keys map to `never`, which
 * disappears from the union when the mapped type is indexed.
 */
type ListName = {
  [K in keyof UserState]: UserState[K] extends PagedList<unknown> ? K : never;
}[keyof UserState];
type RowOf<Name extends ListName> = UserState[Name]['data'][number];

/**
 * `read` asks for the state anew on each call, so it gives the list as it is then and not as it
 * was when the effect began.
 */
const placeOf = <Name extends ListName>({ state, put }: Context, name: Name): Place<RowOf<Name>> => ({
  read: () => state()[name],
  write: (list) => put({ [name]: list }),
});
/**
 * Each write passes all rows through `markDays` again, so the day marks follow the rows that are
 * left after a load or a deletion.
 */
const historyIn = ({ state, put }: Context): Place<Footprint> => ({
  read: () => state().viewHistoryList,
  write: (list) => put({ viewHistoryList: { ...list, data: markDays(list.data) } }),
});
/**
 * Messages are kept in one list per type. A type that was not loaded yet reads as `noRows`, and a
 * write copies the other types' lists from the current state so that they are kept.
 */
const messagesIn = ({ state, put }: Context, type: string | number): Place<UserMessage> => ({
  read: () => state().messageList[type] ?? noRows,
  write: (list) => put({ messageList: { ...state().messageList, [type]: list } }),
});

/**
 * Libraries and activities share one service call and differ in the kind, 1 or 2. `removePlace`
 * and the clearing effects have to use the same number for the same list.
 */
const libraries: FetchPage<CollectedPlace> = (query) => services.getCollectedPlaces(1, query);
const activities: FetchPage<CollectedPlace> = (query) => services.getCollectedPlaces(2, query);

/** The server can respond successfully without having deleted anything. */
function showDeletionResult(isConfirmed: boolean | null) {
  Toast.info(isConfirmed ? '删除成功' : '删除失败');
  return isConfirmed;
}

/** Another device may have removed the favourite already. Then the first call has added it again. */
async function removePlace(kind: services.PlaceKind, id: number) {
  const isAddedAgain = await services.toggleCollectedPlace(kind, id);
  if (isAddedAgain) await services.toggleCollectedPlace(kind, id);
}

/**
 * Finds the current version of a selected row. If the row is gone, the result is an empty object,
 * which is also how a cleared selection is stored.
 */
const rowWith = <Row extends { id?: number }>(rows: readonly Row[], { id }: Partial<Row>) =>
  rows.find((row) => row.id === id) ?? {};

function putAddresses({ put, state }: Context, addressList: ShippingAddress[]) {
  const { selectedAddress: chosen } = state();
  // A chosen address without an id matches no row, so it is kept as it is; looking it up would
  // replace it with an empty object.
  put({ addressList, selectedAddress: chosen.id ? rowWith(addressList, chosen) : chosen });
}
const putInvoices = ({ put, state }: Context, invoiceList: InvoiceTitle[]) =>
  put({ invoiceList, selectedInvoice: rowWith(invoiceList, state().selectedInvoice) });

type Change<Row> = (rows: Row[]) => Row[];
/** What the server has accepted shows at once, because the reload that follows may be late or fail. */
function changeAddresses(context: Context, change: Change<ShippingAddress>) {
  // Before the first load there are no rows to change, and the reload alone fills the list.
  const { addressList } = context.state();
  if (addressList) putAddresses(context, change(addressList));
  void context.dispatch({ type: 'user/getReceiverInfo' });
}
function changeInvoices(context: Context, change: Change<InvoiceTitle>) {
  const { invoiceList } = context.state();
  if (invoiceList) putInvoices(context, change(invoiceList));
  void context.dispatch({ type: 'user/getInvoiceInfo' });
}
interface Entry {
  id: number;
  isDefault?: boolean;
}
/**
 * Curried so that one helper serves both addresses and invoice titles: `without(2)` turns the ids
 * 1, 2, 3 into 1, 3.
 */
const without =
  (id: number) =>
  <Row extends Entry>(rows: Row[]) =>
    rows.filter((row) => row.id !== id);
/**
 * Sets the flag on all rows, so the previous default loses it: with row 1 as the default,
 * `withDefault(2)` makes row 1 false and row 2 true.
 */
const withDefault =
  (id: number) =>
  <Row extends Entry>(rows: Row[]) =>
    rows.map((row) => ({ ...row, isDefault: row.id === id }));

/** What the server refuses may have been deleted on another device, so the list is loaded again. */
const orReload =
  ({ dispatch }: Context, type: 'user/getReceiverInfo' | 'user/getInvoiceInfo') =>
  (failure: unknown) => {
    // Only a refusal triggers the reload. The failure is thrown again in either case, so the
    // calling effect stops before its success message and its change to the rows.
    if (isRefusal(failure)) void dispatch({ type });
    throw failure;
  };

/**
 * `join` writes undefined as nothing but keeps its comma, so the parts stay in position: `ids(1,
 * undefined, 3)` gives `1,,3`.
 */
const ids = (...parts: (string | number | undefined)[]) => parts.join(',');

export const userDataEffects: EffectsWith<UserState, UserDataEffects> = {
  async getReceiverInfo(_, context) {
    putAddresses(context, await services.getReceiverInfo());
  },
  async postReceiverInfo({ payload: { addressInfo, type } }, context) {
    await services.postReceiverInfo(addressInfo, type);
    Toast.info(type === 'post' ? '添加成功' : '编辑成功');
    // A new address without an id matches no row here, so it appears with the reload. An edited
    // one is merged over its old row at once.
    const edited = (row: ShippingAddress) =>
      row.id === addressInfo.id ? { ...row, ...addressInfo, id: row.id } : row;
    changeAddresses(context, (rows) => rows.map(edited));
  },
  async deleteAddress({ payload }, context) {
    await services.deleteAddress(payload.id).catch(orReload(context, 'user/getReceiverInfo'));
    Toast.info('删除成功');
    changeAddresses(context, without(payload.id));
  },
  async setDefaultAddress({ payload }, context) {
    await services.setDefaultAddress(payload.id).catch(orReload(context, 'user/getReceiverInfo'));
    changeAddresses(context, withDefault(payload.id));
  },
  /** The selected address also sets the region that item pages use for stock and delivery. */
  async setSelectAddress({ payload: { addressItem = {} } }, { dispatch, put }) {
    // Stored before the check below, so calling without an address clears the selection but leaves
    // the region of the item pages as it was.
    put({ selectedAddress: addressItem });
    const { provinceId, cityId, regionId, province, city, region } = addressItem;
    if (!provinceId) return;
    await dispatch({
      type: 'common/setDivisionIds',
      payload: { divisionIds: ids(provinceId, cityId, regionId) },
    });
    await dispatch({
      type: 'common/setDivisionNames',
      payload: { divisionNames: ids(province, city, region) },
    });
  },
  async getDefaultReceiverAddress({ payload: { editInvoice } }, { put }) {
    const addresses = await services.getReceiverInfo();
    // For this kind of invoice the delivery details saved with it take precedence over the default
    // address. They use other field names, so three are renamed below and the rest are copied as
    // they are.
    const extra = editInvoice?.invoiceKind === 3 ? editInvoice.invoiceExtra : undefined;
    const { addressDetail, receiverName, receiverPhone, ...region } = extra ?? {};
    put({
      defaultAddressInfo: {
        ...addresses.find(({ isDefault }) => isDefault),
        ...(extra && {
          ...region,
          detail: addressDetail,
          receiveUserName: receiverName,
          phone: receiverPhone,
        }),
      },
    });
  },

  async getInvoiceInfo(_, context) {
    putInvoices(context, await services.getInvoiceInfo());
  },
  async postInvoiceInfo({ payload }, { dispatch }) {
    await services.postInvoiceInfo(payload.form);
    // There is no row to change yet, so the new title shows only once the reload has finished.
    void dispatch({ type: 'user/getInvoiceInfo' });
  },
  async putInvoiceInfo({ payload: { form } }, context) {
    await services.putInvoiceInfo(form);
    // Nothing of a company stays in a title that has become personal.
    const edited = ({ id, isDefault, invoiceKind }: InvoiceTitle) => ({
      id,
      isDefault,
      invoiceKind,
      ...form,
    });
    changeInvoices(context, (rows) => rows.map((row) => (row.id === form.id ? edited(row) : row)));
  },
  async deleteInvoice({ payload }, context) {
    await services.deleteInvoice(payload.id).catch(orReload(context, 'user/getInvoiceInfo'));
    Toast.info('删除成功');
    changeInvoices(context, without(payload.id));
  },
  async setDefaultInvoice({ payload }, context) {
    await services.setDefaultInvoice(payload.id).catch(orReload(context, 'user/getInvoiceInfo'));
    changeInvoices(context, withDefault(payload.id));
  },
  clearSelectedInvoice: (_, { put }) => put({ selectedInvoice: {} }),
  async getInvoiceDetail({ payload }, { put }) {
    const detail = await services.getInvoiceDetail(payload.orderId);
    // The order id is stored with the detail, so a reader can tell which order it belongs to.
    put({ invoiceDetail: { ...detail, orderId: payload.orderId } });
  },

  async getCouponList({ payload: { params } }, { state, put }) {
    // The counts arrive with the rows but are no part of the page that `loadPage` handles, so
    // these variables carry them from `fetch` to `write`. They start from the state, so a write
    // without a new answer keeps the old counts.
    let { availableCount, expiredCount, usedCount } = state().couponList;
    const fetch: FetchPage<UserCoupon> = async (query) => {
      const { detail, ...counts } = await services.getCouponList(query);
      ({ availableCount, expiredCount, usedCount } = counts);
      return detail ?? {};
    };
    const write = (list: PagedList<UserCoupon>) =>
      put({ couponList: { ...list, availableCount, expiredCount, usedCount } });
    await loadPage(params, { fetch, read: () => state().couponList, write });
  },

  getCollectionsItemList: ({ payload }, context) =>
    loadPage(payload.params, {
      ...placeOf(context, 'collectionItemList'),
      fetch: services.getCollectionsItemList,
    }),
  async deleteCollectionsItem({ payload }, context) {
    await services.deleteCollectionsItem(payload.id);
    context.dispatch({ type: 'user/forgetCollectedItem', payload });
  },
  async clearCollectionsItem(_, { dispatch }) {
    // A declined or unconfirmed clearing ends here, after its message, with the list untouched.
    if (!showDeletionResult(await services.clearCollectionsItem())) return;
    dispatch({ type: 'user/forgetCollectedItems', payload: {} });
    void dispatch({ type: 'user/getCollectionsItemList', payload: { params: firstPage } });
  },

  getCollectionsShopList: ({ payload }, context) =>
    loadPage(payload.params, {
      ...placeOf(context, 'collectionShopList'),
      fetch: services.getCollectionsShopList,
    }),
  async deleteCollectionsShop({ payload }) {
    // Calls the server and leaves the stored list unchanged, so whoever shows that list has to
    // update or reload it.
    await services.deleteCollectionsShop(payload.ids);
  },

  getCollectionsLibrary: ({ payload }, context) =>
    loadPage(payload.params, { ...placeOf(context, 'collectionLibraryList'), fetch: libraries }),
  async deleteCollectionsLibrary({ payload }, context) {
    await removePlace(1, payload.id);
    // The payload holds the id of the place, not of the favourite's row, so rows are compared by
    // `targetId`. For posts and footprints the row's own `id` is used.
    forget(placeOf(context, 'collectionLibraryList'), ({ targetId }) => targetId === payload.id);
  },
  async clearCollectionsLibrary(_, context) {
    if (!(await services.clearCollectedPlaces(1))) return;
    // Emptying first makes the old rows disappear at once, even if the reload is slow or fails.
    empty(placeOf(context, 'collectionLibraryList'));
    void context.dispatch({ type: 'user/getCollectionsLibrary', payload: { params: firstPage } });
  },
  getCollectionsActivity: ({ payload }, context) =>
    loadPage(payload.params, { ...placeOf(context, 'collectionActivityList'), fetch: activities }),
  async deleteCollectionsActivity({ payload }, context) {
    await removePlace(2, payload.id);
    forget(placeOf(context, 'collectionActivityList'), ({ targetId }) => targetId === payload.id);
  },
  async clearCollectionsActivity(_, context) {
    if (!(await services.clearCollectedPlaces(2))) return;
    empty(placeOf(context, 'collectionActivityList'));
    void context.dispatch({ type: 'user/getCollectionsActivity', payload: { params: firstPage } });
  },
  getPostList: ({ payload }, context) =>
    loadPage(payload.params, { ...placeOf(context, 'collectionPostList'), fetch: services.getPostList }),
  async deleteCollectionsPost({ payload }, context) {
    await services.deleteCollectionsPost(payload.id);
    forget(placeOf(context, 'collectionPostList'), ({ id }) => id === payload.id);
  },
  async clearCollectionsPostList(_, context) {
    if (!(await services.clearCollectionsPostList())) return;
    empty(placeOf(context, 'collectionPostList'));
    void context.dispatch({ type: 'user/getPostList', payload: { params: firstPage } });
  },

  getViewHistoryInfo: ({ payload }, context) =>
    loadPage(payload.params, { ...historyIn(context), fetch: services.getViewHistoryInfo }),
  async deleteViewHistory({ payload }, context) {
    if (!showDeletionResult(await services.deleteViewHistory(payload.id))) return;
    forget(historyIn(context), ({ id }) => id === payload.id);
  },
  async clearViewHistory(_, context) {
    if (!showDeletionResult(await services.clearViewHistory())) return;
    empty(historyIn(context));
    void context.dispatch({ type: 'user/getViewHistoryInfo', payload: { params: firstPage } });
  },

  async getMessageTypeList(_, { put }) {
    put({ messageTypeList: await services.getMessageTypeList() });
  },
  async getMessageList({ payload }, context) {
    // The payload serves as the page query itself, and its `messageTypeId` also picks the list
    // that receives the rows.
    await loadPage(payload, {
      ...messagesIn(context, payload.messageTypeId),
      fetch: services.getMessageList,
    });
    // Listing has marked the messages as read, so refresh the counts.
    void context.dispatch({ type: 'user/getMessageTypeList' });
    void context.dispatch({ type: 'user/getMessageCount' });
  },
  async deleteMessage({ payload }, context) {
    if (!(await services.deleteMessage(payload.id))) return;
    // The payload does not say which type the message has, so the lists of all loaded types are
    // searched. `Object.keys` gives the types as strings, which `messagesIn` accepts as well as
    // numbers.
    for (const type of Object.keys(context.state().messageList))
      forget(messagesIn(context, type), ({ messageId }) => messageId === payload.id);
  },
  updateUnread: (_, { dispatch }) => dispatch({ type: 'user/getMessageTypeList' }),
};
