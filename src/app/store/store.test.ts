import { describe, expect, test, vi } from 'vitest';
import type { AnyModel, Dispatch } from './model';
import { createShopStore } from './store';

type Loose = (action: { type: string; [field: string]: unknown }) => Promise<unknown>;

function shop(onError: (failure: unknown, dispatch: Dispatch) => void = () => {}) {
  const heard: unknown[] = [];
  const store = createShopStore({ extra: {}, onError });
  const dispatch = store.dispatch as unknown as Loose;
  const failure = new Error('no');
  const models = [
    {
      namespace: 'a',
      state: { count: 0, list: [] },
      reducers: { add: (state: { count: number }, by: number) => ({ ...state, count: state.count + by }) },
      effects: async () => ({
        later: async ({ payload }: { payload: number }, { put }: { put: (f: object) => void }) => {
          put({ count: payload });
          return 'done';
        },
        fail: () => Promise.reject(failure),
        outer: () => dispatch({ type: 'a/fail' }),
      }),
    },
    { namespace: 'b', state: {}, on: { 'a/add': ({ payload }: { payload: number }) => heard.push(payload) } },
  ];
  store.register(models as unknown as AnyModel[]);
  const state = () => store.getState() as unknown as Record<string, { count: number }>;
  return { store, dispatch, state, heard, failure, models };
}

test('reducers answer at once, effects arrive with their first action, other models hear', async () => {
  const { dispatch, state, heard } = shop();
  void dispatch({ type: 'a/add', payload: 2 });
  expect(state()['a']!.count).toBe(2);
  expect(heard).toEqual([2]);
  expect(await dispatch({ type: 'a/later', payload: 7 })).toBe('done');
  expect(state()['a']!.count).toBe(7);
});

test('a namespace joins once and keeps its state', () => {
  const { store, dispatch, state, models } = shop();
  void dispatch({ type: 'a/add', payload: 1 });
  store.register(models as unknown as AnyModel[]);
  expect(state()['a']!.count).toBe(1);
});

describe('a failed effect', () => {
  test('is reported once, rejects, lets the busy flag go and stays readable', async () => {
    const onError = vi.fn();
    const { dispatch, store, failure } = shop(onError);
    const sent = dispatch({ type: 'a/outer' });
    expect(store.getState().loading.effects['a/outer']).toBe(true);
    expect(store.getState().loading.global).toBe(true);
    await expect(sent).rejects.toBe(failure);
    expect(onError).toHaveBeenCalledTimes(1);
    const { effects, failures, global } = store.getState().loading;
    expect([effects['a/outer'], effects['a/fail'], global]).toEqual([false, false, false]);
    expect(failures['a/outer']).toBe(failure);
  });

  test('causes no unhandled rejection when nobody waits', async () => {
    const unhandled = vi.fn();
    process.on('unhandledRejection', unhandled);
    void shop().dispatch({ type: 'a/fail' });
    await new Promise((resolve) => setTimeout(resolve, 20));
    process.off('unhandledRejection', unhandled);
    expect(unhandled).not.toHaveBeenCalled();
  });
});
