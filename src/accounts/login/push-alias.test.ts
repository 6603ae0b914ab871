/*
 * Puts a push module in place whose methods record their call and then reject, and checks that the
 * alias functions still make their calls in order and resolve with null.
 */
import { afterEach, expect, test } from 'vitest';
import { NativeModules } from '../../platform/browser/modules';
import { addAlias, deleteAlias, resetAlias } from './push-alias';

const alias = { aliasName: '7' };
afterEach(() => void delete NativeModules.PushEventManager);

test.each([
  ['addAlias', () => addAlias(alias), [['deleteAllAliasPromise'], ['addAliasPromise', alias]]],
  ['deleteAlias', () => deleteAlias(), [['deleteAliasPromise']]],
  ['resetAlias', () => resetAlias(alias), [['forceSetAliasPromise', alias]]],
])('%s makes all its calls to a failing push service, and answers null', async (_, run, expected) => {
  const calls: unknown[][] = [];
  const failing =
    (name: unknown) =>
    (...input: unknown[]) => {
      calls.push([name, ...input]);
      return Promise.reject(new Error('down'));
    };
  // The proxy answers to whatever method name is asked for, so an unexpected call is recorded too.
  NativeModules.PushEventManager = new Proxy({}, { get: (_module, name) => failing(name) });
  expect([await run(), calls]).toEqual([null, expected]);
});
