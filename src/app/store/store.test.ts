/*
 * Drives real stores from `createShopStore` and checks what callers, models, `loading` and
 * `onError` see. `shop` registers two models at once and suits plain dispatches and failures,
 * while `racing` holds its effect open until the test settles an entry of `answers`. The order of
 * sends, logins and answers within a test is therefore what decides the outcome. Every test builds
 * its own store, so login counts and signals don't leak between them. The set of reported failures
 * is shared by the whole module, which is why the failures are fresh objects.
 */
import { describe, expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { effectStateOf } from './loading';
import type { AnyModel, Dispatch, RunRule } from './model';
import { alreadyReported, createShopStore } from './store';

/**
 * Allows plain actions of any shape and lets the tests await them. The promise is only a
 * convenience of the type: a reducer's action for a registered model returns undefined.
 */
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
      // Effects given as a function are loaded inside the first run, so even the first `fail`
      // rejects asynchronously.
      effects: async () => ({
        later: async ({ payload }: { payload: number }, { put }: { put: (f: object) => void }) => {
          put({ count: payload });
          return 'done';
        },
        fail: () => Promise.reject(failure),
        // Sends the failure through two runs, `a/fail` and then `a/outer`, both of which hand the
        // same object to `report`.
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
  // Nothing is awaited here: the reducer and the listeners of other models run before `dispatch`
  // returns, so both checks can follow directly.
  void dispatch({ type: 'a/add', payload: 2 });
  expect(state()['a']!.count).toBe(2);
  expect(heard).toEqual([2]);
  expect(await dispatch({ type: 'a/later', payload: 7 })).toBe('done');
  // 7 and not 9, because `put` merges its fields over the state (2 becomes 7) and doesn't pass
  // through the `add` reducer.
  expect(state()['a']!.count).toBe(7);
});

test('a namespace joins once and keeps its state', () => {
  const { store, dispatch, state, models } = shop();
  void dispatch({ type: 'a/add', payload: 1 });
  // The second registration finds both namespaces taken and skips them. Storing the initial state
  // again would set the count back to 0.
  store.register(models as unknown as AnyModel[]);
  expect(state()['a']!.count).toBe(1);
});

describe('a failed effect', () => {
  test('ends quietly in `alreadyReported`, which logs any other failure', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const bug = new TypeError('in the next step');
    await shop().dispatch({ type: 'a/fail' }).catch(alreadyReported);
    // This error never passed through the store's `report`, so `alreadyReported` doesn't recognise
    // it and logs it.
    await Promise.reject(bug).catch(alreadyReported);
    expect(log.mock.calls).toEqual([[bug]]);
    log.mockRestore();
  });

  test('is reported once, rejects, lets the busy flag go and stays readable', async () => {
    const onError = vi.fn();
    const { dispatch, store, failure } = shop(onError);
    const sent = dispatch({ type: 'a/outer' });
    // Read before anything is awaited: the run is entered in `loading` synchronously during the
    // dispatch, and the flag is gone once the run has ended.
    expect(store.getState().loading.effects['a/outer']).toBe(true);
    expect(store.getState().loading.global).toBe(true);
    await expect(sent).rejects.toBe(failure);
    expect(onError).toHaveBeenCalledTimes(1);
    const { effects, failures, global } = store.getState().loading;
    // A finished run is removed, not set to false, so the record of effects is empty again.
    expect([effects, global]).toEqual([{}, false]);
    expect(failures['a/outer']).toBe(failure);
  });

  test('causes no unhandled rejection when nobody waits', async () => {
    const unhandled = vi.fn();
    process.on('unhandledRejection', unhandled);
    void shop().dispatch({ type: 'a/fail' });
    // Leaves time for the effects to load, the run to fail and Node to raise its event, which
    // comes only after the pending promise callbacks have run.
    await new Promise((resolve) => setTimeout(resolve, 20));
    process.off('unhandledRejection', unhandled);
    expect(unhandled).not.toHaveBeenCalled();
  });
});

/** A store with one effect that puts the value that the test resolves it with. */
function racing(rule: RunRule<{ key: string }>, { isLate = false } = {}) {
  const onError = vi.fn();
  const heard: string[] = [];
  // One entry for each call of the effect, in the order of the calls. Its length therefore tells
  // how often the effect really ran.
  const answers: { resolve(value: string): void; reject(failure: Error): void }[] = [];
  const model = {
    namespace: 'order',
    state: {},
    reducers: { putData: (_: object, fields: object) => fields },
    runs: { load: rule },
    effects: {
      async load({ key }: { key: string }, { put }: { put: (fields: object) => void }) {
        // The argument is awaited before `put` is called, so whether the run is still current is
        // decided when the answer arrives, not when the request starts.
        put({ [key]: await new Promise((resolve, reject) => answers.push({ resolve, reject })) });
      },
    },
    on: { [LOGIN]: () => heard.push('login'), [LOGOUT]: () => heard.push('logout') },
  };
  // The login and logout actions need a reducer in a registered `user` model. Without one, `send`
  // would treat them as effects or wait for the model to load.
  const same = (state: object) => state;
  const user = {
    namespace: 'user',
    state: {},
    reducers: { setDataAfterLogin: same, resetDataAfterLogout: same },
  };
  const join = (...models: object[]): void => store.register(models as AnyModel[]);
  // Registers the model before its promise resolves, because the store looks for the namespace
  // right after awaiting it. Undefined means that no such model exists.
  const fetchModel = (namespace: string) =>
    namespace === 'order' ? Promise.resolve().then(() => join(model)) : undefined;
  const store = createShopStore({ extra: {}, onError, fetchModel });
  join(user, ...(isLate ? [] : [model]));
  const dispatch = store.dispatch as unknown as Loose;
  return {
    onError,
    heard,
    join,
    answers,
    dispatch,
    load: (key: string) => dispatch({ type: 'order/load', key }),
    state: () => (store.getState() as unknown as Record<string, object>)['order'],
    stateOf: (key: string) => effectStateOf(store.getState().loading, 'order/load', key),
  };
}
/**
 * Must equal the two types that the store treats as signals, or the login count would not move.
 */
const LOGIN = 'user/setDataAfterLogin';
const LOGOUT = 'user/resetDataAfterLogout';
const key = (action: { key: string }) => action.key;

describe('late answers', () => {
  test('only the newest run for a key counts; other keys have their own loading and failure', async () => {
    const { load, answers, state, stateOf, onError } = racing({ only: 'newest', key });
    // All three runs for `a` share a slot, so each new one removes the one before it. The run for
    // `b` has a slot of its own.
    const runs = [load('a'), load('a'), load('a'), load('b')];
    answers[2]!.resolve('new');
    await runs[2];
    expect([stateOf('a').loading, stateOf('b').loading]).toEqual([false, true]);
    const failure = new Error('b');
    // The overtaken runs settle last: the value is dropped by `put`, and the rejection is marked
    // as reported without reaching `onError`. The single call expected below comes from `b`.
    answers[0]!.resolve('old');
    answers[1]!.reject(new Error('overtaken'));
    answers[3]!.reject(failure);
    await Promise.allSettled(runs);
    expect(state()).toEqual({ a: 'new' });
    expect([stateOf('a').failure, stateOf('b').failure]).toEqual([undefined, failure]);
    expect(onError).toHaveBeenCalledOnce();
  });

  test('a second write is not sent while the first runs', async () => {
    // The constant key puts every call in one slot, whatever its argument.
    const { load, answers, onError } = racing({ only: 'first', key: () => 'one order' });
    void load('a');
    await expect(load('a')).rejects.toThrow('runs already');
    expect(answers).toHaveLength(1);
    expect(onError).not.toHaveBeenCalled();
  });

  test.each([
    [LOGOUT, false, {}],
    [LOGIN, false, {}],
    [LOGOUT, true, { a: 'after' }],
  ])('nothing is kept that was asked for before %s (repeated: %s)', async (type, repeatAfterLogin, kept) => {
    // The run starts at login 0 and the signal raises the count to 1, so the answer 'before' is
    // not stored. With `repeatAfterLogin` the effect is called again under login 1, and 'after' is
    // kept.
    const { load, answers, state, dispatch } = racing({ repeatAfterLogin });
    const run = load('a');
    void dispatch({ type });
    answers[0]!.resolve('before');
    await eventually(() => expect(answers).toHaveLength(repeatAfterLogin ? 2 : 1));
    answers[1]?.resolve('after');
    await run;
    expect(state()).toEqual(kept);
  });
});

test('a model arrives with its first action, and hears of the logout and login that it missed', async () => {
  const { load, answers, state, dispatch, heard } = racing({}, { isLate: true });
  // A logout clears the earlier signals, and a login keeps only the logout before it. The list
  // goes from login to logout to logout and login, so the late model hears two signals and not
  // three.
  for (const type of [LOGIN, LOGOUT, LOGIN]) void dispatch({ type });
  const run = load('a');
  await eventually(() => expect(answers).toHaveLength(1));
  answers[0]!.resolve('here');
  await run;
  expect([heard, state()]).toEqual([['logout', 'login'], { a: 'here' }]);
});

test("a reducer's action that waits for its model is dropped by a logout", async () => {
  const { dispatch, state } = racing({}, { isLate: true });
  // Waits with login count 0. The logout makes it 1, so on arrival the action is dropped and the
  // promise resolves with undefined. The empty state is the model's initial one.
  const waiting = dispatch({ type: 'order/putData', payload: { a: 'of the former user' } });
  void dispatch({ type: LOGOUT });
  await waiting;
  expect(state()).toEqual({});
});

test('of two writes that wait for their model, the first is sent', async () => {
  const { load, answers, state } = racing({ only: 'first', key: () => 'one order' }, { isLate: true });
  // Waiting actions have a separate slot, so neither blocks the other yet. Once the model is
  // there, the first starts its run and the second is rejected by the `first` rule, hence
  // `allSettled`.
  const runs = Promise.allSettled([load('first'), load('second')]);
  await eventually(() => expect(answers).toHaveLength(1));
  answers[0]!.resolve('sent');
  await runs;
  expect(state()).toEqual({ first: 'sent' });
});

test('a model that breaks at the logout keeps no other from hearing of it', () => {
  const { join, dispatch, heard, onError } = racing({});
  const broken = () => JSON.parse('');
  join(
    { namespace: 'x', state: {}, on: { [LOGOUT]: broken } },
    { namespace: 'y', state: {}, on: { [LOGOUT]: () => heard.push('y') } },
  );
  void dispatch({ type: LOGOUT });
  // Models are notified in the order of registration, so 'y' comes after the model that throws. It
  // is heard because `notify` catches errors for each listener separately.
  expect(heard).toEqual(['logout', 'y']);
  expect(onError).toHaveBeenCalledOnce();
});

test('an action for a model that is not there rejects', async () => {
  await expect(racing({}).dispatch({ type: 'wallet/pay' })).rejects.toThrow('no model');
});
