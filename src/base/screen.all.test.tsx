/*
 * Checks `isIphoneX` with upright and sideways window sizes. The expected answer also depends on
 * the platform the test runs on: anywhere but iOS, even a notched size must give false.
 */
import { Dimensions, Platform } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { isIphoneX } from './screen';

// Otherwise the faked window size would outlast its test.
afterEach(() => void vi.restoreAllMocks());

test.each([
  { width: 375, height: 812, notched: true },
  { width: 896, height: 414, notched: true },
  { width: 402, height: 874, notched: true },
  { width: 375, height: 667, notched: false },
  { width: 820, height: 1180, notched: false },
])('an iPhone of $width by $height', ({ notched, ...size }) => {
  vi.spyOn(Dimensions, 'get').mockReturnValue({ ...size, scale: 2, fontScale: 1 });
  expect(isIphoneX()).toBe(notched && Platform.OS === 'ios');
});
