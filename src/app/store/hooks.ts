import { createContext, useContext } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { delay } from '../../base/text';
import type { NavigationState } from '../navigation/types';
import { effectStateOf } from './loading';
import type { Dispatch, EffectType, LoadingState, ModelStates, RunKey } from './model';

export type ShopState = ModelStates & { loading: LoadingState; router: NavigationState };

export const DispatchContext = createContext<Dispatch | null>(null);
/** Fetches the feature of a model that hasn't joined the store; gives nothing where none is to come. */
export const FetchModelContext = createContext<(namespace: string) => Promise<void> | undefined>(
  () => undefined,
);

export function useDispatch(): Dispatch {
  const dispatch = useContext(DispatchContext);
  if (!dispatch) throw new Error('[store] useDispatch outside the shop');
  return dispatch;
}

const FETCH_RETRY_MS = 2000;

/**
 * Reads the store; the component draws again only when the selected value changes (records and lists are
 * compared by their entries). Reading a model that hasn't arrived fetches it, and the screen or part waits;
 * `'cart' in state` asks without fetching. A model that waits for consent has no state yet: select with `?.`.
 */
export function useShop<T>(select: (state: ShopState) => T): T {
  const fetchModel = useContext(FetchModelContext);
  const get = (state: ShopState, key: string) => {
    const arrival = key in state ? undefined : fetchModel(key);
    if (arrival) throw arrival.catch(() => delay(FETCH_RETRY_MS));
    return state[key as keyof ShopState];
  };
  return useSelector((state: ShopState) => select(new Proxy(state, { get })), shallowEqual);
}

/** Whether an effect runs, and how its last run failed; with a key, only the runs for that key count. */
export const useEffectState = (effect: EffectType | readonly EffectType[], key?: RunKey) =>
  useShop(({ loading }) => effectStateOf(loading, effect, key));
