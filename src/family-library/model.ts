/*
 * Holds the library's state and decides which runs of an effect may overlap. A run is compared
 * with others of the same key, so different books or barcodes don't hinder each other.
 */
import { defineModel } from '../app/hub';
import type { FamilyLibraryState } from './records';

const initial: FamilyLibraryState = {
  detail: {},
  scanResult: {},
  addedBooks: {},
  awaitUpdateBookList: false,
  delProgressNum: null,
  isCancelDelBooks: false,
};

export const familyLibraryModel = defineModel<'familyLibrary'>({
  namespace: 'familyLibrary',
  state: initial,
  reducers: {
    // The merge is shallow: a table such as `detail` must be passed whole, or its other entries
    // are lost.
    updateState: (state, fields) => ({ ...state, ...fields }),
    /** Before deleting starts, closes the dialog. During it, stops after the current book. */
    cancelDelBooks: (state) =>
      state.delProgressNum ? { ...state, isCancelDelBooks: true } : { ...state, delProgressNum: null },
  },
  runs: {
    getFavoritebookDetail: {
      only: 'newest',
      key: ({ payload }) => payload.favoriteBookId,
      repeatAfterLogin: true,
    },
    getScanResult: { only: 'newest', key: ({ payload }) => payload.barcode },
    createByItem: { only: 'first', key: ({ payload }) => payload.itemId },
    saveBook: { only: 'first', key: ({ payload }) => JSON.stringify(payload) },
    // The progress counts one deletion.
    delBooks: { only: 'first', key: () => undefined },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(initial) },
  // Loaded on demand, so a reducer like `cancelDelBooks` can run before the effects have arrived.
  effects: () => import('./effects').then((module) => module.effects),
});
