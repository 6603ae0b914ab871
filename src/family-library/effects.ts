/*
 * Carries out the requests of the library model and writes their results to its state. Tables such
 * as `detail` are copied with one entry replaced, from a state read after the last wait, so that
 * runs for other keys don't overwrite each other. Whatever may have changed the library sets
 * `awaitUpdateBookList`. Deleting goes book by book and looks at the state before each one, which
 * is how a cancel reaches it.
 */
import { ApiError, defineEffects, delay, ignoreFailure, mayHaveArrived, reasonOf } from '../app/hub';
import { Toast } from '../kit';
import { scannedBooks } from './add/sources';
import * as services from './services';

/** Time to read the success toast. The effect stays running meanwhile, so a second tap sends nothing. */
const SUCCESS_PAUSE_MS = 500;
/** Slow enough to follow the count, and to cancel. */
const MIN_DELETE_STEP_MS = 167;

const isUnknownItem = (failure: unknown) =>
  failure instanceof ApiError && reasonOf(failure) === 'item.not.found';

export const effects = defineEffects('familyLibrary', {
  async getFavoritebookDetail({ payload }, { put, state }) {
    const book = await services.getFavoritebookDetail(payload);
    if (!book?.id) throw new ApiError('no book in the answer');
    put({ detail: { ...state().detail, [payload.favoriteBookId]: book } });
  },

  async getScanResult({ payload: { barcode } }, { put, state }) {
    // Scanning a barcode again drops its former items first; if the request fails, they don't come
    // back.
    put({ scanResult: { ...state().scanResult, [barcode]: undefined } });
    const items = await scannedBooks(barcode);
    put({ scanResult: { ...state().scanResult, [barcode]: items } });
  },

  async createByItem({ payload }, { put, state }) {
    try {
      await services.createByItem(payload);
    } catch (failure) {
      // This failure is answered with a toast, so the dispatch resolves; others are passed on to
      // the caller.
      if (isUnknownItem(failure)) return Toast.info('未找到该商品，无法加入藏书');
      throw failure;
    }
    put({ awaitUpdateBookList: true });
    // The book has been added even if this check fails.
    const checks = await services.flCheckByItemIds([payload.itemId]).catch(ignoreFailure);
    // An empty answer comes as [], so a falsy value means that the check failed.
    if (!checks) return Toast.info('加入成功');
    const [check] = checks;
    if (!check) return undefined;
    Toast.info(check.desc || '加入成功');
    // Taken before the pause, so a row check requested during the pause counts as newer than this
    // entry.
    const added = { bookId: check.bookId, addedAt: Date.now() };
    await delay(SUCCESS_PAUSE_MS);
    return put({ addedBooks: { ...state().addedBooks, [payload.itemId]: added } });
  },

  async saveBook({ payload }, { put }) {
    const isEdit = 'id' in payload;
    let answer;
    try {
      answer = await (isEdit ? services.editFavoritebook(payload) : services.createByManual(payload));
    } catch (failure) {
      // Without a clear refusal, the server may have saved the book, so the list has to be loaded
      // again.
      if (mayHaveArrived(failure)) put({ awaitUpdateBookList: true });
      throw failure;
    }
    put({ awaitUpdateBookList: true });
    Toast.info(answer?.desc || (isEdit ? '已更新' : '已创建'));
    await delay(SUCCESS_PAUSE_MS);
  },

  // The caller must set `delProgressNum` to 0 before dispatching this.
  async delBooks({ payload: { bookIds, finishCb } }, { put, state, isCurrent }) {
    // The dialog was closed while this effect's chunk was loading.
    if (state().delProgressNum === null) return;
    const deletedIds: number[] = [];
    try {
      for (const id of bookIds) {
        if (state().isCancelDelBooks || !isCurrent()) break;
        // Counts from 1: with two books deleted, the third shows 3.
        put({ delProgressNum: deletedIds.length + 1 });
        // A quick answer still takes 167 ms, so 15 books need at least 2.5 seconds. A failed
        // request rejects at once, and its id is not added to `deletedIds`.
        await Promise.all([services.delFavoriteBook({ id }), delay(MIN_DELETE_STEP_MS)]);
        deletedIds.push(id);
      }
    } finally {
      finishCb(deletedIds);
      // Clearing the cancel flag keeps it from stopping the next run, and `addedBooks` may still
      // point to books that are now gone.
      put({ delProgressNum: null, isCancelDelBooks: false, addedBooks: {}, awaitUpdateBookList: true });
    }
  },
});
