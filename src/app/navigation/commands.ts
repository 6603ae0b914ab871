import { getStore } from '../../base/storage';
import type { Dispatch } from '../store/model';
import type { Navigator } from './navigator';
import { HOME } from './state';
import type { Navigate, NavigationAction, Params } from './types';

type Go = (action: NavigationAction) => void;

let topLevel: Pick<Navigator, 'dispatch' | 'watchPlace'> | undefined;
/** The root registers its navigator here, for navigation from outside the screens. */
export const setTopLevelNavigator = (navigator: typeof topLevel) => {
  topLevel = navigator;
};
export const dispatchStep: Go = (action) => topLevel?.dispatch(action);
/** For taps only. After an `await` it would move a shopper who has gone on: use `useNavigation` there. */
export const navigate: Navigate = (routeName: string, params?: Params) =>
  dispatchStep({ type: 'Navigation/NAVIGATE', routeName, params });
export const watchPlace = () => topLevel?.watchPlace() ?? (() => false);

export const backToIndex = (dispatch: Go) =>
  dispatch({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });

/** The first navigation on start: the consent screen, the guide, or the stored splash advertisement. */
export const initPrivacy = (apply: Go) =>
  apply({ type: 'Navigation/NAVIGATE', routeName: 'Privacy', params: { reloadBack: true } });

export function initGuide(apply: Go, dispatch: Dispatch) {
  apply({ type: 'Navigation/NAVIGATE', routeName: 'Guide', params: { reloadBack: true } });
  void dispatch({ type: 'common/getAdImageFromServer' });
}

export async function initAd(apply: Go, dispatch: Dispatch) {
  if (await getStore('adShow')) {
    apply({ type: 'Navigation/NAVIGATE', routeName: 'Advertisement' });
    void dispatch({ type: 'common/getAdImageFromStore' });
  } else {
    apply({ type: 'Navigation/INIT' });
    void dispatch({ type: 'common/getAdImageFromServer' });
  }
}
