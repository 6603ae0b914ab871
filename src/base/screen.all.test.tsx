import { Dimensions, Platform } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { isIphoneX, judgeIphoneX } from './screen';

afterEach(() => void vi.restoreAllMocks());

test.each([
  { width: 375, height: 812, notched: ['ios'], judged: ['ios'] },
  { width: 896, height: 414, notched: ['ios'], judged: ['ios', 'android'] },
  { width: 402, height: 874, notched: ['ios'], judged: ['ios'] },
  { width: 375, height: 667, notched: [], judged: [] },
  { width: 820, height: 1180, notched: [], judged: [] },
])('a window of $width by $height', ({ notched, judged, ...size }) => {
  vi.spyOn(Dimensions, 'get').mockReturnValue({ ...size, scale: 2, fontScale: 1 });
  expect(isIphoneX()).toBe(notched.includes(Platform.OS));
  expect(judgeIphoneX()).toBe(judged.includes(Platform.OS));
});
