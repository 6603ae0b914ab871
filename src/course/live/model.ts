import { defineModel, getStore, ignoreFailure, mayHaveArrived, setStore } from '../../app/hub';
import { liveStatus, type VisitorInfo } from './records';
import * as services from './services';
import { viewModelOf } from './view-model';

const VISITOR_KEY = 'VisitorInfoStore';
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789';

const randomText = (length: number) =>
  Array.from({ length }, () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)]).join('');

/** A guest keeps one name and id in every room, for the life of the installation. */
async function getVisitorInfo() {
  const stored = await getStore<VisitorInfo>(VISITOR_KEY);
  if (stored?.uid) return stored;
  const visitor = { nickName: `游客${randomText(6)}`, uid: randomText(16) };
  await setStore(VISITOR_KEY, visitor);
  return visitor;
}

const byPage = ({ payload }: { payload: { pageKey: string } }) => payload.pageKey;

export const livePlvModel = defineModel<'livePlv'>({
  namespace: 'livePlv',
  state: { liveDetails: {} },
  reducers: {
    closeRoom({ liveDetails }, { pageKey }) {
      const { [pageKey]: _closed, ...others } = liveDetails;
      return { liveDetails: others };
    },
  },
  // A room's record holds the viewer's id, which chat and reservations use.
  on: { 'user/resetDataAfterLogout': (_, { put }) => put({ liveDetails: {} }) },
  runs: {
    // Dispatched on every tick after the countdown: with 'newest', a slow network would never deliver a
    // result.
    getLiveDetail: { only: 'first', key: byPage, repeatAfterLogin: true },
    checkLiveStatus: { only: 'first', key: byPage },
    toggleReservation: { only: 'first', key: byPage },
    postReport: { only: 'first', key: ({ payload }) => JSON.stringify(payload) },
  },
  effects: {
    async getLiveDetail({ payload: { pageKey, id } }, { put, state }) {
      const [record, visitor] = await Promise.all([services.getLiveDetail(id), getVisitorInfo()]);
      if (!record) return;
      put({
        liveDetails: {
          ...state().liveDetails,
          [pageKey]: { ...record, viewModel: viewModelOf(record, visitor) },
        },
      });
    },
    async checkLiveStatus({ payload }, { dispatch }) {
      // A failure is silent: the next poll asks again.
      const status = (await services.getLiveStatus(payload.id).catch(ignoreFailure))?.liveStatus;
      if (status && status !== liveStatus.NOT_STARTED)
        await dispatch({ type: 'livePlv/getLiveDetail', payload });
    },
    async toggleReservation({ payload: { pageKey } }, { put, state, dispatch }) {
      const { channelId, concurrentUserId: userId, viewModel } = state().liveDetails[pageKey]!;
      const reserveStatus = !viewModel.reserveStatus;
      const reserve = reserveStatus ? services.postLiveReserveCreate : services.postLiveReserveCancel;
      await reserve({ channelId, userId }).catch((failure: unknown) => {
        if (mayHaveArrived(failure))
          void dispatch({ type: 'livePlv/getLiveDetail', payload: { pageKey, id: channelId } });
        throw failure;
      });
      const { liveDetails } = state();
      const detail = liveDetails[pageKey];
      if (detail)
        put({
          liveDetails: {
            ...liveDetails,
            [pageKey]: { ...detail, viewModel: { ...detail.viewModel, reserveStatus } },
          },
        });
      return reserveStatus;
    },
    getLiveRoomItems: async ({ payload }) => (await services.getLiveRoomItems(payload.id)) ?? [],
    postLiveSensitiveValidate: async ({ payload }) =>
      !!(await services.postLiveSensitiveValidate(payload.content))?.result?.success,
    postReport: async ({ payload }) => void (await services.postReport(payload)),
  },
});
