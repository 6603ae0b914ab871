/*
 * Checks which counting events `stepEvents` derives from a pair of pages, without a store or
 * native modules.
 */
import { expect, test } from 'vitest';
import { stepEvents } from './navigation';

/**
 * Shortens each event to its id and its label, or else the name of its first entry in `labels`. An
 * event with neither gives undefined.
 */
const names = (page: string, next: string, mark?: string) =>
  stepEvents(page, next, mark).map(({ eventId, label, labels }) => [
    eventId,
    label ?? Object.keys(labels ?? {})[0],
  ]);

test.each([
  ['/index', '/buyer', [['homeTab_buyer', '我']]],
  ['/index', '/discover', []],
  ['/payresult', '/items/7', [['reportJumpAfterPaySuccess', 'toItemRecommended']]],
  ['/payresult', '/buyer/order-detail', [['reportJumpAfterPaySuccess', 'toOrderDetail']]],
  ['/payresult', '/index', [['reportJumpAfterPaySuccess', 'toContinueShopping']]],
  ['/indexCart', '/preorder', [['goPreOrder', undefined]]],
  ['/items/7', '/preorder', []],
  ['/buyer', '/family-library', [['familyLibraryView', undefined]]],
  ['/family-library', '/family-library', []],
])('from %s to %s', (page, next, events) => expect(names(page, next)).toEqual(events));

test('a marked link names its own event', () => {
  // This pair of pages yields no event by itself, so the result comes from the mark alone.
  expect(stepEvents('/index', '/items/7', 'spring|首页|点击|横幅')).toEqual([
    { eventId: 'spring', category: '首页', action: '点击', label: '横幅', value: 1 },
  ]);
});
