import { createContext, useContext } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { delay } from '../../base/text';
import type { NavigationState } from '../navigation/types';
import { effectStateOf } from './loading';
import type { Dispatch, EffectType, LoadingState, ModelStates, RunKey } from './model';

export type ShopState = ModelStates & { loading: LoadingState; router: NavigationState };

export const DispatchContext = createContext<Dispatch | null>(null);
/** Loads the feature of a model that isn't registered yet; returns undefined if there is no such feature. */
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
 * Reads the store. The component re-renders only when the selected value changes (records and lists are
 * compared shallowly). Reading a model that isn't loaded yet loads it, and the screen or part suspends;
 * `'cart' in state` checks without loading. A model that waits for consent has no state yet: select with
 * `?.`.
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

/** Whether an effect is running, and its last failure. With a key, only the runs for that key count. */
export const useEffectState = (effect: EffectType | readonly EffectType[], key?: RunKey) =>
  useShop(({ loading }) => effectStateOf(loading, effect, key));
