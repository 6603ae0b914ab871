/*
 * Checks `native` against fake modules placed in `NativeModules`: a missing module, constants,
 * calls and events. The wrapper looks its module up at each use, so a test can install a fake just
 * before it calls.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { sendNativeEvent } from './browser/modules';
import type { EnvironmentEntry } from './contracts';
import { native } from './native';

// `NativeModules` outlives each test; a fake left in it would still be present in the next one.
afterEach(() => {
  delete NativeModules.ESManager;
  delete NativeModules.QAVOAppInfoNoPromissModule;
});

test('a missing module answers nothing and never fails', async () => {
  const shell = native('QAVOAppInfoNoPromissModule');
  expect(shell.present).toBe(false);
  expect(shell.constant('AppVersionName')).toBeUndefined();
  expect(await shell.call('getDeviceId')).toBeUndefined();
});

test.for([
  ['as a property', { AppVersionName: '2.1.0' }],
  ['through getConstants()', { getConstants: () => ({ AppVersionName: '2.1.0' }) }],
] as const)('a constant is read %s', ([, module]) => {
  NativeModules.QAVOAppInfoNoPromissModule = module;
  expect(native('QAVOAppInfoNoPromissModule').constant('AppVersionName')).toBe('2.1.0');
});

test('operations run on their module, and their failures reach the caller', async () => {
  NativeModules.QAVOAppInfoNoPromissModule = {
    DevId: 'd1',
    // Answers from `this`, so the test fails if `call` runs the function detached from its module.
    async getDeviceId(this: { DevId: string }) {
      return this.DevId;
    },
    // The rejection must pass through `call`; only a missing module or operation becomes
    // undefined.
    async openSettings() {
      throw new Error('refused');
    },
  };
  const shell = native('QAVOAppInfoNoPromissModule');
  expect(await shell.call('getDeviceId')).toBe('d1');
  await expect(shell.call('openSettings')).rejects.toThrow('refused');
});

test('events reach a listener until it leaves', () => {
  const chosen = vi.fn<(entry: EnvironmentEntry) => void>();
  const leave = native('ESManager').on('envswitch', chosen);
  sendNativeEvent('envswitch', { id: 'test', name: '测试环境' });
  leave();
  // Sent after the listener has left, so it must not be recorded.
  sendNativeEvent('envswitch', { id: 'dev', name: '开发环境' });
  expect(chosen.mock.calls).toEqual([[{ id: 'test', name: '测试环境' }]]);
});
