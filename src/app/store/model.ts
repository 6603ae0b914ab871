/**
 * Every model's contract, by namespace. The feature that owns a model adds it beside its records:
 *
 *   declare module '../app/store/model' {
 *     interface Models { cart: ModelOf<CartState, CartEffects> }
 *   }
 *
 * From then on `dispatch({ type: 'cart/addToCart', payload })` is type-checked everywhere.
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
  /** The last failure of each effect and of each key; cleared when it runs again. */
  failures: Readonly<Record<string, unknown>>;
  /** Counts logins and logouts. */
  login: number;
  logouts: number;
  /** Counts how often the screen in front had to load again, because what it shows may be outdated. */
  reloads: number;
}

export type ModelStates = { [N in Namespace]: Models[N]['state'] };

/** The whole store's state. Only `user` and `common` exist from the start. */
export type KnownStates = Pick<ModelStates, 'user' | 'common'> & Partial<ModelStates>;

/** An effect's second argument. */
export interface EffectContext<State> {
  /** Once the run is outdated, actions for reducers are dropped; effects still start. */
  dispatch: Dispatch;
  /** This model's current state. Call it again after an await. */
  state: () => State;
  shop: () => KnownStates;
  /** Merges the fields into this model's state, unless the run is outdated. */
  put: (fields: Partial<State>) => void;
  /** False once a newer run has superseded this one, or the user has signed in or out. */
  isCurrent: () => boolean;
  /** The count of logins and logouts when this run began. */
  login: number;
}

export type RunKey = string | number | undefined;

/** How concurrent runs of one effect are handled. */
export type RunRule<Action = never> = {
  /** For data that guests see too: a run outdated by a login or logout is repeated. */
  repeatAfterLogin?: boolean;
} & (
  | {
      /** Identifies what a run is for. Runs with different keys are independent, also in `useEffectState`. */
      key?: (action: Action) => RunKey;
      /** For loads: a superseded run's puts are dropped, and its failure isn't shown. */
      only?: 'newest';
    }
  | {
      /**
       * For writes: while one is running, another with the same key doesn't start and rejects silently. The key names
       * the one order, post or payment, so that a slow one doesn't block all others.
       */
      only: 'first';
      key: (action: Action) => RunKey;
    }
);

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
  /** The effects, or a function that loads their chunk on the first action that needs it. */
  effects?:
    | EffectsWith<Models[N]['state'], EffectsOf<N>>
    | (() => Promise<EffectsWith<Models[N]['state'], EffectsOf<N>>>);
  runs?: { [E in keyof EffectsOf<N>]?: RunRule<Fields<EffectsOf<N>[E]>> };
  /** The model holds no user data, so a login or logout doesn't outdate its runs. */
  impersonal?: boolean;
  /**
   * Listeners for any model's actions, including its own. A model that loads late still gets the last logout
   * and login.
   */
  on?: {
    [T in ActionType]?: (action: ActionInput<T>, context: EffectContext<Models[N]['state']>) => void;
  };
  /**
   * Runs once, when the model is registered. Its context never becomes outdated, so long-lived listeners
   * belong here.
   */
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
