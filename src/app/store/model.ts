/**
 * Every model's contract, by namespace. The feature that owns a model adds it beside its records:
 *
 *   declare module '../app/store/model' {
 *     interface Models { cart: ModelOf<CartState, CartEffects> }
 *   }
 *
 * From then on `dispatch({ type: 'cart/addToCart', payload })` is checked, whoever sends it.
 */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type
export interface Models {}

/** An effect in a model's contract: it takes a payload and resolves with its result. */
export type Act<Payload, Result = void> = (action: { payload: Payload }) => Promise<Result>;

export interface ModelOf<State extends object, Effects extends object = {}, Reducers extends object = {}> {
  state: State;
  /** Name → the function as callers see it: it takes the action's fields and resolves with the result. */
  effects: Effects;
  /** Name → the payload it takes. */
  reducers: Reducers;
}

export type Namespace = keyof Models & string;
type Fn = (...args: never[]) => unknown;
type EffectsOf<N extends Namespace> = Models[N]['effects'];
type ReducersOf<N extends Namespace> = Models[N]['reducers'];

export type ActionType = {
  [N in Namespace]: `${N}/${(keyof EffectsOf<N> | keyof ReducersOf<N>) & string}`;
}[Namespace];
export type EffectType = { [N in Namespace]: `${N}/${keyof EffectsOf<N> & string}` }[Namespace];

type Fields<F> = F extends Fn ? (Parameters<F> extends [] ? {} : NonNullable<Parameters<F>[0]>) : never;

type ActionInput<T extends string> = T extends `${infer N}/${infer E}`
  ? N extends Namespace
    ? E extends keyof EffectsOf<N>
      ? Fields<EffectsOf<N>[E]>
      : E extends keyof ReducersOf<N>
        ? { payload: ReducersOf<N>[E] }
        : never
    : never
  : never;

type ActionResult<T extends string> = T extends `${infer N}/${infer E}`
  ? N extends Namespace
    ? E extends keyof EffectsOf<N>
      ? EffectsOf<N>[E] extends (...args: never[]) => infer R
        ? Promise<Awaited<R>>
        : never
      : void
    : never
  : never;

export interface Dispatch {
  <T extends ActionType>(action: { type: T } & ActionInput<T>): ActionResult<T>;
}

export interface LoadingState {
  global: boolean;
  models: Readonly<Record<string, boolean>>;
  /** By action type, and by `type#key` for an effect with a key. */
  effects: Readonly<Record<string, boolean>>;
  /** The last failure of each effect, and of each key; gone when it starts again. */
  failures: Readonly<Record<string, unknown>>;
  /** Counts logins and logouts. */
  login: number;
  logouts: number;
}

export type ModelStates = { [N in Namespace]: Models[N]['state'] };

/** The state of the whole shop. Only `user` and `common` are there from the start. */
export type KnownStates = Pick<ModelStates, 'user' | 'common'> & Partial<ModelStates>;

/** What an effect works with beside its action. */
export interface EffectContext<State> {
  /** Once the run is outdated, actions for reducers are dropped; effects still start. */
  dispatch: Dispatch;
  /** This model's state as it is now; ask again after an await. */
  state: () => State;
  shop: () => KnownStates;
  /** Lays the given fields over this model's state, unless the run is outdated. */
  put: (fields: Partial<State>) => void;
  /** False once a newer run has overtaken this one, or somebody has signed in or out. */
  isCurrent: () => boolean;
  /** Counts logins and logouts: the number under which this run began. */
  login: number;
}

export type RunKey = string | number | undefined;

/** How the runs of one effect stand to each other. */
export interface RunRule<Action = never> {
  /** What a run is for. Runs for different keys don't meet, and `useEffectState` reads them apart. */
  key?: (action: Action) => RunKey;
  /**
   * `newest`, for loads: an overtaken run puts nothing, and nobody hears of its failure.
   * `first`, for writes: while one runs, another is not started and rejects silently.
   */
  only?: 'newest' | 'first';
  /** For what guests see too: a run that a login or logout has outdated is made again. */
  repeatAfterLogin?: boolean;
}

export type EffectsWith<State, Effects> = {
  [E in keyof Effects]: Effects[E] extends (...args: infer A) => infer R
    ? (
        action: A extends [] ? {} : NonNullable<A[0]>,
        context: EffectContext<State>,
      ) => R | Promise<Awaited<R>>
    : never;
};

export interface ModelDefinition<N extends Namespace = Namespace> {
  namespace: N;
  state: Models[N]['state'];
  reducers?: {
    [R in keyof ReducersOf<N>]: (state: Models[N]['state'], payload: ReducersOf<N>[R]) => Models[N]['state'];
  };
  /** The effects, or a loader of them: then their code arrives with the first action that needs it. */
  effects?:
    | EffectsWith<Models[N]['state'], EffectsOf<N>>
    | (() => Promise<EffectsWith<Models[N]['state'], EffectsOf<N>>>);
  runs?: { [E in keyof EffectsOf<N>]?: RunRule<Fields<EffectsOf<N>[E]>> };
  /** It holds nothing of any user, so a login or logout outdates none of its runs. */
  impersonal?: boolean;
  /**
   * What the model does when an action of another model (or its own) passes. A model that arrives late still
   * hears of the last logout and login.
   */
  on?: {
    [T in ActionType]?: (action: ActionInput<T>, context: EffectContext<Models[N]['state']>) => void;
  };
  /** Runs once, when the model joins the store. Its context is never outdated: lasting listeners belong here. */
  start?: (context: EffectContext<Models[N]['state']>) => void;
}

/** A model of any namespace. */
export type AnyModel = { [N in Namespace]: ModelDefinition<N> }[Namespace];

export const defineModel = <N extends Namespace>(model: ModelDefinition<N>): ModelDefinition<N> => model;

/** For effects in a file of their own: `export const effects = defineEffects('cart', { ... })`. */
export const defineEffects = <N extends Namespace>(
  _namespace: N,
  effects: EffectsWith<Models[N]['state'], EffectsOf<N>>,
): EffectsWith<Models[N]['state'], EffectsOf<N>> => effects;
