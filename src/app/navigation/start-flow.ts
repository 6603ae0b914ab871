/*
 * Picks the first navigation step when the app starts. On the web the browser history decides, and
 * INIT is applied only if it opened nothing. On phones the start link and two stored marks are
 * read together, and the mark for having entered before is checked ahead of consent and guide.
 */
import { adShow, forcePrivacy, guideShow } from '../../base/constants';
import { getStore, setStore } from '../../base/storage';
import { isWeb } from '../../platform/flags';
import { getInitialUrl } from '../../platform/linking';
import { startupInit } from '../startup';
import type { Dispatch } from '../store/model';
import { enteredKey } from '../tracking/consent';
import type { Navigator } from './navigator';
import { initAd, initGuide, initPrivacy } from './commands';
import { startHistory } from './history';
import type { NavigationState } from './types';

interface StartFlowOptions {
  navigator: Navigator;
  dispatch: Dispatch;
  getNavigation: () => NavigationState;
  subscribe: (listener: () => void) => unknown;
}

/**
 * Decides the first screen: from the URL on the mobile site; consent, guide, advertisement or home on phones.
 */
export async function startFlow(options: StartFlowOptions) {
  const { navigator, dispatch, getNavigation, subscribe } = options;
  if (isWeb) {
    // The reducer builds new state objects instead of changing old ones, so comparing references
    // later shows whether startHistory opened a screen.
    const home = getNavigation();
    await startHistory({
      getState: getNavigation,
      subscribe,
      dispatch: navigator.dispatch,
      land: navigator.land,
    });
    // If the URL opened a screen, that screen is already loading.
    if (getNavigation() === home) navigator.apply({ type: 'Navigation/INIT' });
    return;
  }
  const [startLink, entered, agreed] = await Promise.all([
    getInitialUrl(),
    getStore(enteredKey()),
    getStore('agreePrivacy'),
  ]);
  // Not awaited, so the first screen doesn't wait for it.
  if (agreed) void startupInit();
  if (entered) {
    if (startLink || !adShow) navigator.apply({ type: 'Navigation/INIT' });
    else await initAd(navigator.apply, dispatch);
  } else if (forcePrivacy || !agreed) initPrivacy(navigator.apply);
  else if (guideShow) {
    // Stored before the guide shows, so the next start takes the branch above even if the guide
    // was left halfway.
    await setStore(enteredKey(), true);
    initGuide(navigator.apply, dispatch);
  }
}
