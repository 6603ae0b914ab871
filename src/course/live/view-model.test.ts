/*
 * Checks how a raw room record turns into the values a live page draws, and how viewer counts and
 * countdowns read. The room cases lay a few fields over one base room and pass a fixed clock, so
 * the results don't depend on when the tests run. toMatchObject compares just the listed fields,
 * so a case names only what it is about.
 */
import { expect, test } from 'vitest';
import type { LiveRecord, LiveView } from './records';
import { countdownOf, formatViewers } from './texts';
import { viewModelOf } from './view-model';

/**
 * A whole second, so cutting the clock down to seconds changes nothing here.
 */
const now = 1_000_000;
/**
 * Begins five seconds after `now`, so a case must move the start or change the status to make it
 * count as started.
 */
const room: LiveRecord = { channelId: 1, channelName: '房间', liveStatus: 2, estimateBegin: now + 5000 };
const ended = { liveStatus: 4, savedStatus: 1, couponUrl: '/coupons' };

test.each<[string, Partial<LiveRecord>, Partial<LiveView>]>([
  ['a guest', { reserveStatus: 1 }, { islogin: false, reserveStatus: false, uid: 'G', isStartLive: false }],
  ['a user', { reserveStatus: 1, concurrentUserId: 5 }, { islogin: true, reserveStatus: true, uid: '5' }],
  ['its time has come', { estimateBegin: now - 1000 }, { isStartLive: true }],
  [
    'a start that came as a text',
    { estimateBegin: new Date(now + 5000).toISOString() },
    { isStartLive: false, estimateBegin: now + 5000 },
  ],
  ['started early', { liveStatus: 3 }, { isStartLive: true, isliveing: true }],
  ['a replay', { ...ended, vidInfo: '["a","b"]' }, { vid: 'a', isVideo: true, hasCoupon: false }],
  ['no recording', { ...ended, vidInfo: '[]' }, { isVideo: false, isLived: true, hasCoupon: true }],
  ['an unreadable recording', { ...ended, vidInfo: '[a' }, { isVideo: false }],
  ['a recording that was not saved', { ...ended, savedStatus: 0, vidInfo: '["a"]' }, { isVideo: false }],
  ['the whole page, no goods yet', { scene: '3', itemLiveDTOS: [] }, { isCld: false, hasShop: true }],
  ['a host without a record', { userName: '某' }, { isShowBrand: false, liveDesc: '暂无内容' }],
])('a room: %s', (_, fields, view) => {
  expect(viewModelOf({ ...room, ...fields }, { uid: 'G', nickName: '游客' }, now)).toMatchObject(view);
});

// Digits are cut, not rounded: 123,999 is 12.3999万 and reads 12.3万.
test.each([
  [9999, '9999'],
  [10_000, '1.0万'],
  [123_999, '12.3万'],
  [199_999_999, '1.9亿'],
])('%i viewers are %s', (count, text) => expect(formatViewers(count)).toBe(text));

// 3,723,999 ms is 1 h 2 min 3.999 s, and the part below a second is dropped.
test.each([
  [-1, '00天00时00分00秒'],
  [100 * 86_400_000 + 3_723_999, '100天01时02分03秒'],
])('%i ms before the start read %s', (remainingMs, text) => expect(countdownOf(remainingMs)).toBe(text));
