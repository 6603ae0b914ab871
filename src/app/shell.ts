import { useSyncExternalStore } from 'react';
import type { Shell } from '../kit';
import { isNetworkConnected, watchNetwork } from '../platform/network';
import type { Navigator } from './navigation/navigator';
import { isRefusal, isSignedOut, reasonOf, type ApiError } from './http/answer';
import { FocusContext, NavigatorContext, RouteContext, useIsFocused } from './navigation/hooks';
import { openLink } from './navigation/links';
import { HOME, getCurrentScreen } from './navigation/state';
import { useShop } from './store/hooks';
import { effectStateOf } from './store/loading';
import { uploadPicture } from './common/upload';

/** The shell functions that the kit may call. */
export const createShell = (navigator: Navigator, reportFailure: Shell['reportFailure']): Shell => ({
  goBack: () => navigator.dispatch({ type: 'Navigation/BACK' }),
  goHome: () => navigator.dispatch({ type: 'Navigation/NAVIGATE', routeName: HOME, tabName: 'Index' }),
  navigate: (routeName, params) => navigator.dispatch({ type: 'Navigation/NAVIGATE', routeName, params }),
  openLink: (url) => void openLink(url, navigator.dispatch, { webPageOption: true }),
  upload: uploadPicture,
  reportFailure,
  refusalOf: (failure) => (isRefusal(failure) ? reasonOf(failure) : undefined),
  // Whoever has signed in since needs only a retry.
  isSignedOut: (failure) => isSignedOut(failure) && !(failure as ApiError).response!.isOutdated,
  useIsFocused,
  useCurrentScreen: () => useShop((state) => getCurrentScreen(state.router)),
  useSignals: () =>
    useShop(({ loading: { login, logouts, reloads } }) => ({ changes: login, logouts, reloads })),
  useOnline: () => useSyncExternalStore(watchNetwork, isNetworkConnected, () => true),
  useEffectState: (effect) => useShop(({ loading }) => effectStateOf(loading, effect)),
  screenContexts: [RouteContext, FocusContext, NavigatorContext] as never,
});
