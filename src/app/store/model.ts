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

export interface ModelOf<State extends object, Effects extends object = {}, Reducers extends object = {}> {
  state: State;
  /** Name → the function as callers see it: it takes the action's fields and resolves with the result. */
  effects: Effects;
  /** Name → the payload it takes. */
  reducers: Reducers;
}

type Namespace = keyof Models & string;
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
  effects: Readonly<Record<string, boolean>>;
  /** The last failure of each effect; gone when it starts again. */
  failures: Readonly<Record<string, unknown>>;
}

export type ModelStates = { [N in Namespace]: Models[N]['state'] };

/** What an effect works with beside its action. */
export interface EffectContext<State> {
  dispatch: Dispatch;
  /** This model's state as it is now; ask again after an await. */
  state: () => State;
  /** The state of the whole shop. */
  shop: () => ModelStates;
  /** Lays the given fields over this model's state. */
  put: (fields: Partial<State>) => void;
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
  /** What the model does when an action of another model (or its own) passes: the login and logout signals. */
  on?: {
    [T in ActionType]?: (action: ActionInput<T>, context: EffectContext<Models[N]['state']>) => void;
  };
  /** Runs once, when the model joins the store. */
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
