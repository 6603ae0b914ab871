/*
 * Runs the reporting functions against a stubbed `_nvczc` global and compares the arguments that
 * reach it. A table row holds the tracker method's name, a call of the site function and the
 * expected argument list. Unstubbing after each test makes the next one start without a tracker
 * again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as site from './site';

afterEach(() => void vi.unstubAllGlobals());

const profile = { label: 'L', other: 'not sent' };
const event = { eventType: '点击事件', eventId: 'e', pageName: '/index' };
const item = { itemId: 7, itemType: 'book', itemData: { price: 1 } };
const itemFields = {
  event_type: '点击事件',
  event_id: 'e',
  page_name: '/index',
  type: 'item_set',
  project: 'dir5',
};

test.each<[string, () => void, unknown[]]>([
  [
    'registerPage',
    () => site.nvRegisterPage({ ...event, browser: 'B' }),
    [{ platform_type: 'dir5', $browser: 'B', page_name: '/index', event_id: 'e' }],
  ],
  ['setProfile', () => site.setProfile(profile), [{ label: 'L' }]],
  ['setOnceProfile', () => site.setOnceProfile(profile), [{ label: 'L' }]],
  ['appendProfile', () => site.appendProfile(profile), [{ label: 'L' }]],
  ['incrementProfile', () => site.incrementProfile(profile), [{ label: 'L' }]],
  ['unsetProfile', () => site.unsetProfile('label'), ['label']],
  ['deleteProfile', site.deleteProfile, []],
  ['setItem', () => site.nvSetItem(event, item), ['book', 7, { ...itemFields, itemData: { price: 1 } }]],
  ['deleteItem', () => site.nvDelItem(item), ['book', 7]],
])("%s reaches the page's tracker, once it is there", (operation, report, input) => {
  // Without a tracker this first report must neither throw nor be kept for later: `heard` ends up
  // with exactly one call, from the second report.
  report();
  const heard = vi.fn();
  vi.stubGlobal('_nvczc', { [operation]: heard });
  report();
  expect(heard.mock.calls).toEqual([input]);
});
