import { defineModel } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import { lessonDownloadManager } from '../downloads/manager';
import type { LearningTab, MyLearningState } from '../records';
import * as services from '../services';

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
async function listOf(tab: LearningTab): Promise<Partial<MyLearningState>> {
  if (tab === 'collect')
    return { collect: (await services.getLessonCollected())?.filter((row) => row.extra) ?? [] };
  if (tab === 'downloaded' || tab === 'downloading') return lessonDownloadManager.ready().then(() => ({}));
  const answer = await services.getUserLesson(tab === 'buyRecent' ? 'addTime' : 'studyTime');
  return { [tab]: rowsOf(answer?.data) };
}

export const myLearningModel = defineModel<'myLearning'>({
  namespace: 'myLearning',
  state: initial,
  reducers: {
    select: (state, { tab, lessonIds }) => ({
      ...state,
      selection: { ...state.selection, [tab]: lessonIds },
    }),
  },
  runs: { showTab: { only: 'newest' } },
  effects: {
    query: ({ payload: { queryType = '' } }, { dispatch }) =>
      dispatch({
        type: 'myLearning/showTab',
        payload: { tab: tabOfQuery.get(queryType) ?? 'learningRecent' },
      }),
    /** The tab switches only after its list has loaded. */
    async showTab({ payload: { tab } }, { put }) {
      put({ ...(await listOf(tab)), currentTab: tab });
    },
    async collectBatchDelete({ payload: { ids } }, { put }) {
      await services.collectBatchDelete(ids);
      put(await listOf('collect'));
    },
    async deleteDownloadByLessonIds({ payload: { lessonIds } }, { put, state }) {
      lessonDownloadManager.deleteByLessonIds(lessonIds);
      const { downloaded, downloading } = state().selection;
      put({ selection: { downloaded: downloaded && [], downloading: downloading && [] } });
    },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(initial) },
});
