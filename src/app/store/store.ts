import { applyMiddleware, createStore, type Middleware, type Reducer, type UnknownAction } from 'redux';
import { ignoreFailure } from '../../base/failures';
import { flagsOf, namespaceOf, noLoading, slotOf, withFailure, type Run } from './loading';
import type {
  AnyModel as Definition,
  Dispatch,
  EffectContext,
  LoadingState,
  ModelStates,
  RunRule,
} from './model';

interface ShopAction extends UnknownAction {
  type: string;
  payload?: unknown;
}
type Handler = (action: ShopAction, context: EffectContext<object>) => unknown;
type Effects = Record<string, Handler>;
interface AnyModel {
  namespace: string;
  state: object;
  reducers?: Record<string, (state: object, payload: unknown) => object>;
  effects?: Effects | (() => Promise<Effects>);
  runs?: Record<string, RunRule<ShopAction>>;
  impersonal?: boolean;
  on?: Record<string, Handler>;
  start?: (context: EffectContext<object>) => void;
}

export interface StoreOptions<Extra extends object> {
  /** Reducers of the store's own keys, beside the models. */
  extra: { [K in keyof Extra]: Reducer<Extra[K], ShopAction> };
  middlewares?: Middleware[];
  /** Called once for every failure that an effect didn't catch. */
  onError: (failure: unknown, dispatch: Dispatch) => void;
  /** Loads the feature of a model that isn't registered yet; returns undefined if there is no such feature. */
  fetchModel?: (namespace: string) => Promise<void> | undefined;
  /** Called on login or logout, before any model is notified. */
  onLoginChange?: () => void;
}

const LOGIN = 'user/setDataAfterLogin';
const LOGOUT = 'user/resetDataAfterLogout';
const isSignal = (type: string) => type === LOGIN || type === LOGOUT;
const nameOf = (type: string) => type.slice(type.indexOf('/') + 1);

const reported = new WeakSet<object>();
/** Whether a failure has been handled: shown to the shopper, or deliberately silent. */
export const isReported = (failure: unknown) => reported.has(failure as object);

/** Ends the chain of a failed dispatch, which the store has reported. Any other failure is a bug, and is logged. */
export function alreadyReported(failure: unknown): undefined {
  if (!isReported(failure)) console.error(failure);
}

/** Prevents an unhandled rejection when the caller doesn't await the promise. */
function handled<T>(promise: Promise<T>) {
  promise.catch(ignoreFailure);
  return promise;
}

export function createShopStore<Extra extends object>(options: StoreOptions<Extra>) {
  const { extra, middlewares = [], onError, fetchModel, onLoginChange } = options;
  type State = Extra & ModelStates & { loading: LoadingState };
  const models = new Map<string, AnyModel>();
  /** The running effects, each with the login count at its start. Superseded runs are removed. */
  const running = new Map<Run, number>();
  let login = 0;
  /** The last logout and the login after it, replayed to models that load later. */
  let signals: ShopAction[] = [];

  const reduce: Reducer<Record<string, unknown>, ShopAction> = (state = { loading: noLoading }, action) => {
    let next = state;
    const set = (key: string, value: unknown) => {
      if (value !== next[key]) next = { ...next, [key]: value };
    };
    for (const key in extra) set(key, extra[key](state[key] as never, action));
    const namespace = namespaceOf(action.type);
    const own = state[namespace] as object;
    const reducer = models.get(namespace)?.reducers?.[nameOf(action.type)];
    if (reducer) set(namespace, reducer(own, action.payload));
    else if (nameOf(action.type) === '@put') set(namespace, { ...own, ...(action.payload as object) });
    return next;
  };
  const store = createStore(reduce as Reducer, applyMiddleware(...middlewares));
  const getState = () => store.getState() as State;
  const put = (namespace: string, payload: object) =>
    void store.dispatch({ type: `${namespace}/@put`, payload });
  const isReducer = (type: string) => !!models.get(namespaceOf(type))?.reducers?.[nameOf(type)];

  function send(action: ShopAction): unknown {
    const { type } = action;
    const model = models.get(namespaceOf(type));
    if (!model) return handled(sendOnArrival(action));
    let result: unknown;
    if (isSignal(type)) {
      login += 1;
      signals = [...signals.filter((signal) => type === LOGIN && signal.type === LOGOUT), action];
      const { logouts } = getState().loading;
      put('loading', { failures: {}, login, logouts: logouts + Number(type === LOGOUT) });
      onLoginChange?.();
    }
    if (isReducer(type)) store.dispatch(action);
    else result = handled(runEffect(model, action));
    for (const listener of models.values()) notify(listener, action);
    return result;
  }

  /** A listener that throws must not stop the others from clearing the user's data. */
  function notify(listener: AnyModel, action: ShopAction) {
    try {
      listener.on?.[action.type]?.(action, contextOf(listener));
    } catch (error) {
      report(error);
    }
  }
  const dispatch = send as unknown as Dispatch;

  /** A failure goes to the global handler once, however many effects it passes through. */
  function report(error: unknown, isSilent = false) {
    const failure = error instanceof Object ? error : new Error(String(error));
    if (reported.has(failure)) return failure;
    reported.add(failure);
    if (!isSilent) onError(failure, dispatch);
    return failure;
  }

  function updateLoading(run: Run, failure?: unknown) {
    const failures = withFailure(getState().loading.failures, run, failure);
    put('loading', { ...flagsOf(running.keys()), failures });
  }

  async function sendOnArrival(action: ShopAction) {
    const { type } = action;
    // A separate slot, so that the effect's `only` rule doesn't count a waiting action as a run.
    const run = { type, slot: slotOf(type, '@waiting') };
    const loginAtStart = login;
    running.set(run, login);
    updateLoading(run);
    try {
      await fetchModel?.(namespaceOf(type));
      if (!models.has(namespaceOf(type))) throw new Error(`[store] no model for ${type}`);
    } catch (error) {
      const failure = report(error);
      running.delete(run);
      updateLoading({ type, slot: type }, failure);
      throw failure;
    }
    running.delete(run);
    if (!isReducer(type)) return send(action);
    updateLoading(run);
    return loginAtStart === login ? send(action) : undefined;
  }

  /**
   * Rejects after a failure, so that chained success steps don't run and callers can clear their busy flags.
   */
  async function runEffect(model: AnyModel, action: ShopAction) {
    const { type } = action;
    const { key, only, repeatAfterLogin } = model.runs?.[nameOf(type)] ?? {};
    const run = { type, slot: slotOf(type, key?.(action)) };
    for (const [other, since] of running) {
      if (other.slot !== run.slot) continue;
      if (only === 'newest') running.delete(other);
      if (only === 'first' && since === login) throw report(new Error(`[store] ${type} runs already`), true);
    }
    running.set(run, login);
    updateLoading(run);
    let isSuperseded = () => !running.has(run);
    let context = contextOf(model);
    let failure: unknown;
    try {
      if (typeof model.effects === 'function') model.effects = await model.effects();
      const effect = model.effects?.[nameOf(type)];
      if (!effect) throw new Error(`[store] no effect ${type}`);
      for (;;) {
        context = contextOf(model, () => isSuperseded());
        const mustRepeat = () => repeatAfterLogin && context.login !== login && !isSuperseded();
        try {
          const result = await effect(action, context);
          if (!mustRepeat()) return result;
        } catch (error) {
          if (!mustRepeat()) throw error;
        }
      }
    } catch (error) {
      failure = report(error, isSuperseded());
      throw failure;
    } finally {
      const isCurrent = context.isCurrent();
      if (running.delete(run)) {
        // Background work that the effect started may still `put` after it ends.
        isSuperseded = () => false;
        updateLoading(run, isCurrent ? failure : undefined);
      }
    }
  }

  function contextOf(model: AnyModel, isSuperseded?: () => boolean): EffectContext<object> {
    const context: EffectContext<object> = {
      login,
      isCurrent: () => !isSuperseded?.() && (!!model.impersonal || context.login === login),
      state: () => (getState() as Record<string, object>)[model.namespace]!,
      shop: getState,
      put: (fields) => void (context.isCurrent() && put(model.namespace, fields)),
      dispatch: ((action: ShopAction) => {
        if (!isSignal(action.type))
          return context.isCurrent() || !isReducer(action.type) ? send(action) : undefined;
        // The run that signs in or out stays current under the new login.
        context.login = login + 1;
        return send(action);
      }) as unknown as Dispatch,
    };
    return context;
  }

  return {
    dispatch,
    getState,
    subscribe: store.subscribe,
    /** The underlying redux store, for react-redux's provider. */
    redux: store,
    countReload: () => put('loading', { reloads: getState().loading.reloads + 1 }),
    /** Registers models. A namespace that is already registered is ignored. */
    register(definitions: readonly Definition[]) {
      const added = (definitions as readonly AnyModel[])
        .filter(({ namespace }) => !models.has(namespace))
        .map((model) => Object.assign({}, model));
      for (const model of added) {
        models.set(model.namespace, model);
        put(model.namespace, model.state);
      }
      for (const model of added) {
        for (const signal of signals) notify(model, signal);
        model.start?.(contextOf({ ...model, impersonal: true }));
      }
    },
  };
}
export type ShopStore = ReturnType<typeof createShopStore>;
