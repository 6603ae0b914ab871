import type { EffectContext, EffectsWith } from '../../app/store/model';
import { Toast } from '../../kit';
import type { UserState } from '../records';
import { putForUser } from '../visit';
import { append, markDays, without } from './lists';
import type { BelongingsEffects, DataList, PageParams, PageRequest } from './records';
import * as services from './services';

type Context = EffectContext<UserState>;
type ListOf<Row> = {
  [K in keyof UserState]: UserState[K] extends DataList<Row> ? K : never;
}[keyof UserState];

const firstPage = { pageNo: 1, pageSize: 10 };

/** Fetches a page and puts it behind the rows that are already there. */
async function loadPage<Row>(
  context: Context,
  list: ListOf<Row>,
  { oldList, ...request }: PageParams<Row>,
  load: (request: PageRequest) => Promise<DataList<Row>>,
) {
  const put = putForUser(context);
  const page = await load(request);
  put({ [list]: append(page, oldList) });
}

const ids = (...parts: (string | number | undefined)[]) => parts.join(',');

export const belongingsEffects: EffectsWith<UserState, BelongingsEffects> = {
  async getReceiverInfo(_, context) {
    const put = putForUser(context);
    const addressList = await services.getReceiverInfo();
    const { selectedAddress } = context.state();
    put({
      addressList,
      ...(selectedAddress.id && {
        selectedAddress: addressList.find(({ id }) => id === selectedAddress.id) ?? {},
      }),
    });
  },
  async postReceiverInfo({ payload: { addressInfo, type } }, { dispatch }) {
    await services.postReceiverInfo(addressInfo, type);
    Toast.info(type === 'post' ? '添加成功' : '编辑成功');
    void dispatch({ type: 'user/getReceiverInfo' });
  },
  async deleteAddress({ payload }) {
    await services.deleteAddress(payload.id);
    Toast.info('删除成功');
  },
  async setDefaultAddress({ payload }, { dispatch }) {
    await services.setDefaultAddress(payload.id);
    void dispatch({ type: 'user/getReceiverInfo' });
  },
  /** The chosen address is also where item pages ask for stock and delivery. */
  async setSelectAddress({ payload: { addressItem = {} } }, { dispatch, put }) {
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
  async getDefaultReceiverAddress({ payload: { editInvoice } }, context) {
    const put = putForUser(context);
    const addresses = await services.getReceiverInfo();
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
    const put = putForUser(context);
    const invoiceList = await services.getInvoiceInfo();
    const chosen = context.state().selectedInvoice.id;
    put({ invoiceList, selectedInvoice: invoiceList.find(({ id }) => id === chosen) ?? {} });
  },
  async postInvoiceInfo({ payload }, { dispatch }) {
    await services.postInvoiceInfo(payload.form);
    void dispatch({ type: 'user/getInvoiceInfo' });
  },
  async putInvoiceInfo({ payload }, { dispatch }) {
    await services.putInvoiceInfo(payload.form);
    void dispatch({ type: 'user/getInvoiceInfo' });
  },
  async deleteInvoice({ payload }, { dispatch }) {
    await services.deleteInvoice(payload.id);
    Toast.info('删除成功');
    void dispatch({ type: 'user/getInvoiceInfo' });
  },
  async setDefaultInvoice({ payload }, { dispatch }) {
    await services.setDefaultInvoice(payload.id);
    void dispatch({ type: 'user/getInvoiceInfo' });
  },
  clearSelectedInvoice: (_, { put }) => put({ selectedInvoice: {} }),
  async getInvoiceDetail({ payload }, context) {
    const put = putForUser(context);
    const detail = await services.getInvoiceDetail(payload.orderId);
    const trackInfo = await services.getTrackInfo(detail.cropCode, detail.trackNum);
    put({ invoiceDetail: { ...detail, trackInfo } });
  },

  async getCouponList({ payload: { params } }, context) {
    const put = putForUser(context);
    const { oldList, ...request } = params;
    put({ couponList: append(await services.getCouponList(request), oldList) });
  },

  getCollectionsItemList: ({ payload }, context) =>
    loadPage(context, 'collectionItemList', payload.params, services.getCollectionsItemList),
  async deleteCollectionsItem({ payload }, { dispatch }) {
    await services.deleteCollectionsItem(payload.id);
    dispatch({ type: 'user/forgetCollectedItem', payload });
  },
  async clearCollectionsItem(_, { dispatch }) {
    await services.clearCollectionsItem();
    Toast.info('删除成功');
    dispatch({ type: 'user/forgetCollectedItems', payload: {} });
    void dispatch({ type: 'user/getCollectionsItemList', payload: { params: firstPage } });
  },
  getCollectionsShopList: ({ payload }, context) =>
    loadPage(context, 'collectionShopList', payload.params, services.getCollectionsShopList),

  getCollectionsLibrary: ({ payload }, context) =>
    loadPage(context, 'collectionLibraryList', payload.params, (page) =>
      services.getCollectedPlaces(1, page),
    ),
  async deleteCollectionsLibrary({ payload }, { put, state }) {
    await services.deleteCollectedPlace(1, payload.id);
    put({
      collectionLibraryList: without(state().collectionLibraryList, (row) => row.targetId === payload.id),
    });
  },
  async clearCollectionsLibrary(_, { dispatch }) {
    await services.clearCollectedPlaces(1);
    void dispatch({ type: 'user/getCollectionsLibrary', payload: { params: firstPage } });
  },
  getCollectionsActivity: ({ payload }, context) =>
    loadPage(context, 'collectionActivityList', payload.params, (page) =>
      services.getCollectedPlaces(2, page),
    ),
  async deleteCollectionsActivity({ payload }, { put, state }) {
    await services.deleteCollectedPlace(2, payload.id);
    put({
      collectionActivityList: without(state().collectionActivityList, (row) => row.targetId === payload.id),
    });
  },
  async clearCollectionsActivity(_, { dispatch }) {
    await services.clearCollectedPlaces(2);
    void dispatch({ type: 'user/getCollectionsActivity', payload: { params: firstPage } });
  },
  getPostList: ({ payload }, context) =>
    loadPage(context, 'collectionPostList', payload.params, async (page) => {
      const posts = await services.getPostList(page);
      return posts ?? { data: [], empty: !payload.params.oldList?.length };
    }),
  async deleteCollectionsPost({ payload }, { put, state }) {
    await services.deleteCollectionsPost(payload.id);
    put({ collectionPostList: without(state().collectionPostList, (row) => row.id === payload.id) });
  },
  async clearCollectionsPostList(_, { dispatch }) {
    await services.clearCollectionsPostList();
    void dispatch({ type: 'user/getPostList', payload: { params: firstPage } });
  },

  async getViewHistoryInfo({ payload: { params } }, context) {
    const put = putForUser(context);
    const { oldList, ...request } = params;
    const list = append(await services.getViewHistoryInfo(request), oldList);
    put({ viewHistoryList: { ...list, data: markDays(list.data) } });
  },
  async deleteViewHistory({ payload }, { put, state }) {
    await services.deleteViewHistory(payload.id);
    Toast.info('删除成功');
    const list = without(state().viewHistoryList, (row) => row.id === payload.id);
    put({ viewHistoryList: { ...list, data: markDays(list.data) } });
  },
  async clearViewHistory(_, { dispatch }) {
    await services.clearViewHistory();
    Toast.info('删除成功');
    void dispatch({ type: 'user/getViewHistoryInfo', payload: { params: firstPage } });
  },

  async getMessageTypeList(_, context) {
    const put = putForUser(context);
    put({ messageTypeList: await services.getMessageTypeList() });
  },
  async getMessageList({ payload: { oldList, ...request } }, context) {
    const put = putForUser(context);
    const page = append(await services.getMessageList(request), oldList);
    put({ messageList: { ...context.state().messageList, [request.messageTypeId]: page } });
    void context.dispatch({ type: 'user/getMessageTypeList' });
  },
  /** The caller knows the message, not its type: it leaves whichever list holds it. */
  async deleteMessage({ payload }, { put, state }) {
    await services.deleteMessage(payload.id);
    const lists = Object.entries(state().messageList).map(([type, list]) => {
      const holds = list.data.some(({ messageId }) => messageId === payload.id);
      return [type, holds ? without(list, ({ messageId }) => messageId === payload.id) : list];
    });
    put({ messageList: Object.fromEntries(lists) });
  },
  /** The server marks a type as read when its list is fetched; what changed are the counts. */
  async updateUnread(_, { dispatch }) {
    await dispatch({ type: 'user/getMessageTypeList' });
  },
};
