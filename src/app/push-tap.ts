/*
 * Turns a tapped notification into at most one navigation action. The redirect, given as an object
 * or as JSON text, is parsed first, then tracked, and acted on after a short delay.
 */
import { delay } from '../base/text';
import type { PushTap } from '../platform/contracts';
import { openLink } from './navigation/links';
import type { NavigationAction, Params } from './navigation/types';
import { trackAnalyticsEvent } from './tracking/events';

/** Lets the app come to the foreground first. */
const OPEN_DELAY_MS = 200;

function redirectOf({ redirect }: PushTap): Params {
  let given: unknown = redirect;
  if (typeof redirect === 'string')
    try {
      given = JSON.parse(redirect);
    } catch {
      return {};
    }
  // `typeof null` is 'object', so the JSON text `null` needs its own check to end up as `{}`.
  return typeof given === 'object' && given !== null ? (given as Params) : {};
}

/** A tapped notification opens its link, or the message centre if it has none. */
export async function openPush(tap: PushTap | undefined, open: (action: NavigationAction) => void) {
  if (!tap) return;
  const redirect = redirectOf(tap);
  const isEmpty = Object.keys(redirect).length === 0;
  trackAnalyticsEvent({
    eventId: '点击推送',
    eventType: '点击事件',
    pageName: '推送弹窗',
    labels: isEmpty ? { url: 'MessageCenter' } : redirect,
  });
  await delay(OPEN_DELAY_MS);
  if (isEmpty) return open({ type: 'Navigation/NAVIGATE', routeName: 'MessageCenter' });
  const { url } = redirect;
  // A redirect such as `{ campaign: 'spring' }` isn't empty, so it was tracked, but without a
  // `url` string it opens nothing, not even the message centre.
  if (typeof url !== 'string' || !url) return;
  const webPageOption = { title: ' ', uri: url, useRules: ['oauth'] };
  await openLink(url, open, { webPageOption });
}
