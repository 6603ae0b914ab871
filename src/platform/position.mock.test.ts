/*
 * Checks `getPosition` with a fake permission and a fake locator: how it settles, and whether the
 * locator was asked at all. Each row gives the permission, whether a position is known, and the
 * expected outcome.
 */
import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import type { LocationModule } from './contracts';
import { getAndPermission } from './permissions';
import { Positioin } from './position';

vi.mock('./permissions', () => ({ getAndPermission: vi.fn() }));

const coords = { latitude: 39.96, longitude: 116.3 };
const timedOut = { message: 'timed out' };
/**
 * The defaults of `getPosition`, which the test calls without arguments.
 */
const options = { enableHighAccuracy: false, timeout: 3000, maximumAge: 1000 };

test.each([
  ['is handed on', true, true, { status: 'fulfilled', value: coords }],
  ["fails with the module's error", true, false, { status: 'rejected', reason: timedOut }],
  ["isn't asked for without the permission", false, true, { status: 'rejected', reason: undefined }],
])('the position %s', async (_case, isAllowed, isKnown, outcome) => {
  vi.mocked(getAndPermission).mockResolvedValue(isAllowed);
  const getCurrentPosition = vi.fn<LocationModule['getCurrentPosition']>((_, success, failure) =>
    isKnown ? success({ coords }) : failure(timedOut),
  );
  NativeModules.LocationObserver = { getCurrentPosition };
  // `allSettled` turns a rejection into a value, so one comparison covers success and failure.
  expect(await Promise.allSettled([Positioin.getPosition()])).toEqual([outcome]);
  // Without the permission the list of calls must be empty; with it, there is exactly one.
  expect(getCurrentPosition.mock.calls.map(([asked]) => asked)).toEqual(isAllowed ? [options] : []);
});
