import { applyMiddleware, createStore, type Middleware, type Reducer, type UnknownAction } from 'redux';
import type { AnyModel as Definition, Dispatch, EffectContext, LoadingState, ModelStates } from './model';

interface ShopAction extends UnknownAction {
  type: string;
  payload?: unknown;
}
type Effects = Record<string, (action: ShopAction, context: EffectContext<object>) => unknown>;
type Reducers = Record<string, (state: object, payload: unknown) => object>;
interface AnyModel {
  namespace: string;
  state: object;
  reducers?: Reducers;
  effects?: Effects | (() => Promise<Effects>);
  on?: Record<string, (action: ShopAction, context: EffectContext<object>) => void>;
  start?: (context: EffectContext<object>) => void;
}

export interface StoreOptions<Extra extends object> {
  /** Reducers of the store's own keys, beside the models. */
  extra: { [K in keyof Extra]: Reducer<Extra[K], ShopAction> };
  middlewares?: Middleware[];
  /** Called once for every failure that left an effect. */
  onError: (failure: unknown, dispatch: Dispatch) => void;
}

const noLoading: LoadingState = { global: false, models: {}, effects: {}, failures: {} };

/** Counts running effects; screens read the flags that follow from the counts. */
function loadingReducer(state: LoadingState = noLoading, action: ShopAction): LoadingState {
  if (action.type !== '@effect') return state;
  const { effect, running, modelRunning, anyRunning, failure } = action.payload as EffectReport;
  const namespace = effect.slice(0, effect.indexOf('/'));
  const failures = { ...state.failures };
  if (failure === undefined) delete failures[effect];
  else failures[effect] = failure;
  return {
    global: anyRunning,
    models: { ...state.models, [namespace]: modelRunning },
    effects: { ...state.effects, [effect]: running },
    failures,
  };
}
interface EffectReport {
  effect: string;
  running: boolean;
  modelRunning: boolean;
  anyRunning: boolean;
  failure?: unknown;
}

const split = (type: string) => {
  const at = type.indexOf('/');
  return [type.slice(0, at), type.slice(at + 1)] as const;
};

export function createShopStore<Extra extends object>({
  extra,
  middlewares = [],
  onError,
}: StoreOptions<Extra>) {
  const models = new Map<string, AnyModel>();
  const running = new Map<string, number>();
  const reported = new WeakSet<object>();
  type State = Extra & ModelStates & { loading: LoadingState };

  const reduce: Reducer<Record<string, unknown>, ShopAction> = (state = {}, action) => {
    let next = state;
    const set = (key: string, value: unknown) => {
      if (value !== next[key]) next = { ...next, [key]: value };
    };
    for (const key in extra) set(key, extra[key](state[key] as never, action));
    set('loading', loadingReducer(state['loading'] as LoadingState | undefined, action));
    if (action.type === '@model') {
      const model = action.payload as AnyModel;
      set(model.namespace, model.state);
      return next;
    }
    const [namespace, name] = split(action.type);
    const model = models.get(namespace);
    if (!model) return next;
    const own = state[namespace] as object;
    if (name === '@put') set(namespace, { ...own, ...(action.payload as object) });
    else if (model.reducers?.[name]) set(namespace, model.reducers[name](own, action.payload));
    return next;
  };

  const effectsAndListeners: Middleware = () => (next) => (given) => {
    const action = given as ShopAction;
    const [namespace, name] = split(action.type);
    const model = models.get(namespace);
    const isEffect = !!model?.effects && name !== '@put' && !model.reducers?.[name];
    const result = isEffect ? runEffect(namespace, name, model.effects!, action) : next(action);
    for (const listener of models.values())
      listener.on?.[action.type]?.(action, contextOf(listener.namespace));
    return result;
  };
  const store = createStore(reduce as Reducer, applyMiddleware(...middlewares, effectsAndListeners));
  const dispatch = store.dispatch as unknown as Dispatch;

  const total = (prefix: string) => {
    let sum = 0;
    for (const [type, count] of running) if (type.startsWith(prefix)) sum += count;
    return sum;
  };
  function report(effect: string, change: 1 | -1, failure?: unknown) {
    const count = (running.get(effect) ?? 0) + change;
    running.set(effect, count);
    const namespace = split(effect)[0];
    const payload: EffectReport = {
      effect,
      running: count > 0,
      modelRunning: total(`${namespace}/`) > 0,
      anyRunning: total('') > 0,
      failure,
    };
    store.dispatch({ type: '@effect', payload });
  }

  /**
   * A failure goes to the global handler first, once, however many effects it passes through. Then the
   * promise rejects: what chains on success doesn't run, and busy flags are let go. Whoever doesn't wait
   * for the promise causes no unhandled rejection.
   */
  function runEffect(
    namespace: string,
    name: string,
    effects: Effects | (() => Promise<Effects>),
    action: ShopAction,
  ) {
    const run = async () => {
      report(action.type, 1);
      let failure: unknown;
      try {
        const known = typeof effects === 'function' ? await loadEffects(namespace, effects) : effects;
        if (!known[name]) throw new Error(`[store] no effect ${action.type}`);
        return await known[name](action, contextOf(namespace));
      } catch (error) {
        failure = error instanceof Object ? error : new Error(String(error));
        if (!reported.has(failure as object)) {
          reported.add(failure as object);
          onError(failure, dispatch);
        }
        throw failure;
      } finally {
        report(action.type, -1, failure);
      }
    };
    const result = run();
    result.catch(() => {});
    return result;
  }

  async function loadEffects(namespace: string, load: () => Promise<Effects>) {
    const effects = await load();
    models.get(namespace)!.effects = effects;
    return effects;
  }

  const contextOf = (namespace: string): EffectContext<object> => ({
    dispatch,
    state: () => (store.getState() as Record<string, object>)[namespace]!,
    shop: () => store.getState() as ModelStates,
    put: (fields) => void store.dispatch({ type: `${namespace}/@put`, payload: fields }),
  });

  return {
    dispatch,
    getState: () => store.getState() as State,
    subscribe: store.subscribe,
    /** react-redux's provider takes the store as redux made it. */
    redux: store,
    /** A namespace joins once; a second registration changes nothing. */
    register(definitions: readonly Definition[]) {
      for (const definition of definitions) {
        const model = { ...definition } as unknown as AnyModel;
        if (models.has(model.namespace)) continue;
        models.set(model.namespace, model);
        store.dispatch({ type: '@model', payload: model });
        model.start?.(contextOf(model.namespace));
      }
    },
  };
}
export type ShopStore = ReturnType<typeof createShopStore>;
