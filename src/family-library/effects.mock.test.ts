/*
 * Runs the library model in a real store against mocked services and fake timers, with a focus on
 * interrupted work. Each test first puts the state where the dialog or form would have it, then
 * dispatches, and lets the clock run through the pauses built into the effects. Service mocks
 * dispatch cancels or a logout from inside a request, so the interruption lands at an exact book.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { userModel } from '../accounts/model';
import { ApiError } from '../app/hub';
import { createShopStore } from '../app/store/store';
import { effects } from './effects';
import { familyLibraryModel } from './model';
import * as services from './services';

// With the automatic mock, a service without an implementation set by the test returns undefined,
// so the effects must cope with a missing answer.
vi.mock('./services');
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.resetAllMocks();
});

/**
 * Gives each test a fresh store. The user model is registered too, because the library model
 * listens to its logout action. `given` may be a loader instead of the effects, to test what
 * happens while they load.
 */
function start(given: typeof familyLibraryModel.effects = effects) {
  const store = createShopStore({ extra: {}, onError() {} });
  store.register([
    { ...userModel, start: undefined },
    { ...familyLibraryModel, effects: given },
  ]);
  return { dispatch: store.dispatch, state: () => store.getState().familyLibrary! };
}

// A cancel during book 2 still counts book 2, because its request is under way. A cancel during
// the last book finds no further turn of the loop to stop, so it shows whether the flag is cleared
// at the end: the second run must still delete book 4.
test.each([
  { cancelAt: 2, gone: [1, 2] },
  { cancelAt: 3, gone: [1, 2, 3] },
])('a cancel during book $cancelAt ends that run only', async ({ cancelAt, gone }) => {
  const { dispatch, state } = start();
  vi.mocked(services.delFavoriteBook).mockImplementation(async ({ id }) => {
    if (id === cancelAt) dispatch({ type: 'familyLibrary/cancelDelBooks', payload: undefined });
  });
  const finishCb = vi.fn();
  for (const bookIds of [[1, 2, 3], [4]]) {
    // Zero stands for the open dialog; with null, `delBooks` would return at once.
    dispatch({ type: 'familyLibrary/updateState', payload: { delProgressNum: 0 } });
    void dispatch({ type: 'familyLibrary/delBooks', payload: { bookIds, finishCb } });
    await vi.runAllTimersAsync();
    expect(state()).toMatchObject({ delProgressNum: null, awaitUpdateBookList: true });
  }
  expect(finishCb.mock.calls).toEqual([[gone], [[4]]]);
});

test('a cancel before the code of the run has arrived deletes nothing', async () => {
  const { dispatch } = start(async () => effects);
  dispatch({ type: 'familyLibrary/updateState', payload: { delProgressNum: 0 } });
  void dispatch({ type: 'familyLibrary/delBooks', payload: { bookIds: [1], finishCb() {} } });
  dispatch({ type: 'familyLibrary/cancelDelBooks', payload: undefined });
  await vi.runAllTimersAsync();
  expect(services.delFavoriteBook).not.toHaveBeenCalled();
});

// The reset sets `isCancelDelBooks` to false, so only `isCurrent()` can stop the loop before book
// 2.
test('a logout ends a deletion', async () => {
  const { dispatch } = start();
  vi.mocked(services.delFavoriteBook).mockImplementation(async () => {
    dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  });
  dispatch({ type: 'familyLibrary/updateState', payload: { delProgressNum: 0 } });
  void dispatch({ type: 'familyLibrary/delBooks', payload: { bookIds: [1, 2], finishCb() {} } });
  await vi.runAllTimersAsync();
  expect(services.delFavoriteBook).toHaveBeenCalledOnce();
});

test('a refused save marks nothing for reload; after a good one a second tap sends nothing', async () => {
  const { dispatch, state } = start();
  const save = () => dispatch({ type: 'familyLibrary/saveBook', payload: { id: 1 } }).catch(() => {});
  vi.mocked(services.editFavoritebook).mockRejectedValueOnce(new ApiError('refused'));
  await save();
  expect(state().awaitUpdateBookList).toBe(false);
  void save();
  // One millisecond short of the 500 ms pause, so the first good save is still running and the
  // next tap is dropped. The two calls counted are the refused one and the good one.
  await vi.advanceTimersByTimeAsync(499);
  await save();
  expect(services.editFavoritebook).toHaveBeenCalledTimes(2);
  expect(state().awaitUpdateBookList).toBe(true);
});
