import { isWeb } from '../../platform/flags';
import { native } from '../../platform/native';
import { ifAgreed } from './consent';
import { eventFields, nvEventTracking, siteCounter } from './site';

type Labels = Readonly<Record<string, unknown>>;

/** An event for the counting service. */
export interface CountingEvent {
  eventId?: string;
  category: string;
  action: string;
  label?: string;
  /** The mobile site's count. Defaults to 1. */
  value?: number;
  /** Used if there is no `label`. */
  labels?: Labels;
}

export interface AnalyticsEvent {
  eventId: string;
  eventType: '曝光事件' | '页面事件' | '点击事件' | '触发事件';
  /** A path such as "/index", or a page's title. */
  pageName: string;
  labels?: Labels;
  /** Merged over the event's own fields. */
  properties?: Labels;
}

/** A tracking error must never break the app. */
export const safely = async (send: () => unknown) => {
  try {
    await send();
  } catch (error) {
    console.log('[tracking]', error);
  }
};

const given = <E>(event: E | (() => E)): E => (typeof event === 'function' ? (event as () => E)() : event);

function sendCount({ eventId, category, action, label, value = 1, labels = {} }: Partial<CountingEvent>) {
  if (!category || !action) return;
  if (isWeb) {
    const pairs = Object.entries(labels).map(([name, content]) => `${name}：${String(content)}；`);
    siteCounter()?.push(['_trackEvent', `Mobile ${category}`, action, label || pairs.join(' '), value]);
    return;
  }
  const args: Record<string, unknown> = label ? { label } : { ...labels };
  if (args['itemId']) args['itemId'] = String(args['itemId']);
  const event = Object.keys(args).length > 0 ? { eventId, args } : { eventId };
  ifAgreed(() => safely(() => native('RNUMengManager').call('onEvent', event)));
}

function sendAnalytics({ eventId, labels = {}, ...event }: AnalyticsEvent) {
  const label = Object.entries(labels)
    .map(([name, content]) => `${name}:${String(content)}`)
    .join(';');
  const details = { ...event, label };
  if (isWeb) nvEventTracking(eventId, details);
  else ifAgreed(() => safely(() => native('SensorsAnalytics').call('track', eventId, eventFields(details))));
}

/** Counts an event. One without a category or an action is ignored. */
export const trackEvent = (event: CountingEvent | (() => CountingEvent)) =>
  void safely(() => sendCount(given(event) ?? {}));

/** Sends an analytics event about what the user saw or did. */
export const trackAnalyticsEvent = (event: AnalyticsEvent | (() => AnalyticsEvent)) =>
  void safely(() => sendAnalytics(given(event)));
