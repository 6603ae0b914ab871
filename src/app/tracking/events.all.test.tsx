/*
 * Checks the messages that reach the tracking services, with the same tests for phones and the
 * mobile site. Fake receivers for both write to one list, and `isWeb` selects the expected form.
 * Consent must be stored first, since only then are phone events sent within the call itself.
 */
import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { isWeb } from '../../platform/flags';
import { agree } from './consent';
import { trackAnalyticsEvent, trackEvent, type AnalyticsEvent, type CountingEvent } from './events';

const sent: unknown[] = [];
/**
 * Spreads the arguments, so a call with an id and an object leaves two entries in `sent`.
 */
const hear = (...message: unknown[]) => void sent.push(...message);

beforeEach(async () => {
  await agree();
  sent.length = 0;
  NativeModules.RNUMengManager = { onEvent: hear };
  NativeModules.SensorsAnalytics = { track: hear };
  vi.stubGlobal('_czc', { push: hear });
  vi.stubGlobal('_nvczc', { track: hear });
  // Vitest runs the returned function after each test.
  return () => {
    delete NativeModules.RNUMengManager;
    delete NativeModules.SensorsAnalytics;
    vi.unstubAllGlobals();
  };
});

const count = { eventId: 'e', category: 'c', action: 'a' };
// Each row holds the event, the phone's message, and the site's label and value. A `label`
// displaces `labels`, `value` reaches only the site, and a numeric `itemId` becomes text on
// phones.
test.each<[CountingEvent, phone: object, site: unknown[]]>([
  [{ ...count, label: 'L', labels: { x: 1 } }, { eventId: 'e', args: { label: 'L' } }, ['L', 1]],
  [{ ...count, value: 2 }, { eventId: 'e' }, ['', 2]],
  [
    { ...count, labels: { itemId: 123, b: 'x' } },
    { eventId: 'e', args: { itemId: '123', b: 'x' } },
    ['itemId：123； b：x；', 1],
  ],
])('counting %o', (event, phone, [label, value]) => {
  trackEvent(() => event);
  expect(sent).toEqual([isWeb ? ['_trackEvent', 'Mobile c', 'a', label, value] : phone]);
});

test('an event without category or action counts nothing, and a broken one breaks nothing', () => {
  // Silences the one log entry that `safely` writes for the callback that throws.
  vi.spyOn(console, 'log').mockImplementationOnce(() => {});
  trackEvent({ ...count, action: '' });
  trackEvent({ eventId: 'e' } as CountingEvent);
  trackEvent(() => {
    throw new Error('no item');
  });
  expect(sent).toEqual([]);
});

test('analytics carry their labels as one text, and their properties win', () => {
  const event: AnalyticsEvent = { eventId: '$ViewPage', eventType: '曝光事件', pageName: '/index' };
  trackAnalyticsEvent({ ...event, labels: { a: 1, b: 2 }, properties: { page_name: '首页' } });
  expect(sent).toEqual(['$ViewPage', { event_type: '曝光事件', page_name: '首页', label: 'a:1;b:2' }]);
});
