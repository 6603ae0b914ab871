import { createContext, useContext } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import type { NavigationState } from '../navigation/types';
import type { Dispatch, EffectType, LoadingState, ModelStates } from './model';

export type ShopState = ModelStates & { loading: LoadingState; router: NavigationState };

export const DispatchContext = createContext<Dispatch | null>(null);

export function useDispatch(): Dispatch {
  const dispatch = useContext(DispatchContext);
  if (!dispatch) throw new Error('[store] useDispatch outside the shop');
  return dispatch;
}

/**
 * Reads the store; the component draws again only when the selected value changes (records and lists are
 * compared by their entries). A model that waits for consent has no state yet: select with `?.`.
 */
export function useShop<T>(select: (state: ShopState) => T): T {
  return useSelector(select as (state: unknown) => T, shallowEqual);
}

/** Whether an effect runs, and how its last run failed. */
export function useEffectState(effect: EffectType): { loading: boolean; failure: unknown } {
  return useShop(({ loading }) => ({
    loading: loading.effects[effect] ?? false,
    failure: loading.failures[effect],
  }));
}
