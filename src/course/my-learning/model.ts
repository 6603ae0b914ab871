/*
 * Keeps the current tab, the three course lists and the ticks of the offline tabs. Opening the
 * page runs query, which picks a tab and passes it to showTab; that runs load, which stores what
 * listOf returns. Deleting favourites ends in a load as well, while deleting downloads goes to the
 * download manager and resets the ticks.
 */
import { defineModel, isWeb } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import { isNetworkConnected } from '../../platform/network';
import { lessonDownloadManager } from '../downloads/manager';
import type { LearningTab, MyLearningState, OfflineTab } from '../records';
import * as services from '../services';

/**
 * Undefined lists haven't loaded yet, and an empty `selection` means that neither offline tab is
 * being edited.
 */
const initial: MyLearningState = {
  currentTab: 'learningRecent',
  learningRecent: undefined,
  buyRecent: undefined,
  collect: undefined,
  selection: {},
};

/** Maps a link's `queryType` to its tab. */
const tabOfQuery = new Map<string, LearningTab>([
  ['getLearningRecent', 'learningRecent'],
  ['getBuyRecent', 'buyRecent'],
  ['getLessonCollected', 'collect'],
  ['getLessonOfflineFinished', 'downloaded'],
  ['getLessonOfflineUnfinished', 'downloading'],
]);

/** The offline tabs read from the device and need no request. */
const isOffline = (tab: LearningTab): tab is OfflineTab => tab === 'downloaded' || tab === 'downloading';

async function listOf(tab: LearningTab): Promise<Partial<MyLearningState>> {
  // A missing answer becomes an empty list, so the tab counts as loaded.
  if (tab === 'collect')
    return { collect: (await services.getLessonCollected())?.filter((row) => row.extra) ?? [] };
  // Waits for the download records, then yields an empty patch that leaves the state as it was.
  if (isOffline(tab)) return lessonDownloadManager.ready().then(() => ({}));
  const answer = await services.getUserLesson(tab === 'buyRecent' ? 'addTime' : 'studyTime');
  return { [tab]: rowsOf(answer?.data) };
}

export const myLearningModel = defineModel<'myLearning'>({
  namespace: 'myLearning',
  state: initial,
  reducers: {
    // Undefined lessonIds end the edit mode; an empty array starts it with nothing ticked.
    select: (state, { tab, lessonIds }) => ({
      ...state,
      selection: { ...state.selection, [tab]: lessonIds },
    }),
  },
  runs: { showTab: { only: 'newest' }, load: { only: 'newest', key: ({ payload }) => payload.tab } },
  effects: {
    query({ payload: { queryType = '', isReload } }, { put, dispatch, state }) {
      const { currentTab } = state();
      const isShown = isOffline(currentTab) || !!state()[currentTab];
      // Opened without a network, a phone can show only the downloads.
      const usual = isWeb || isReload || isNetworkConnected() ? 'learningRecent' : 'downloaded';
      // A reload stays on a tab that has something to show. Otherwise the link decides:
      // 'getBuyRecent' gives 'buyRecent', and an unknown or missing type gives `usual`.
      const tab = isReload && isShown ? currentTab : (tabOfQuery.get(queryType) ?? usual);
      // Before it has loaded, or a failure would leave the tab of an earlier visit.
      if (!isReload) put({ currentTab: tab });
      return dispatch({ type: 'myLearning/showTab', payload: { tab } });
    },
    async showTab({ payload }, { put, dispatch }) {
      // Loading comes first, so the screen doesn't switch to a tab that has no list yet.
      await dispatch({ type: 'myLearning/load', payload });
      put({ currentTab: payload.tab });
    },
    async load({ payload: { tab } }, { put }) {
      put(await listOf(tab));
    },
    async collectBatchDelete({ payload: { ids } }, { dispatch }) {
      // Must finish before the reload, or the new list could still hold the deleted rows.
      await services.collectBatchDelete(ids);
      await dispatch({ type: 'myLearning/load', payload: { tab: 'collect' } });
    },
    async deleteDownloadByLessonIds({ payload: { lessonIds } }, { put, state }) {
      lessonDownloadManager.deleteByLessonIds(lessonIds);
      const { downloaded, downloading } = state().selection;
      // Drops the ticks but keeps each tab's mode: [3, 4] becomes [], and undefined stays
      // undefined.
      put({ selection: { downloaded: downloaded && [], downloading: downloading && [] } });
    },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(initial) },
});
