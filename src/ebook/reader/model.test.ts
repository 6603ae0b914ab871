import { afterEach, expect, test, vi } from 'vitest';
import { createShopStore } from '../../app/store/store';
import { NativeModules } from '../../platform/browser/modules';
import { readerModel } from './model';

afterEach(() => void delete NativeModules.Reader);

test('the engine knows a font by its class, and the model by its display name', async () => {
  const setFontFamily = vi.fn();
  NativeModules.Reader = { setFontFamily };
  const { dispatch, getState, register } = createShopStore({ extra: {}, onError: () => {} });
  register([readerModel]);
  const config = { ...getState().reader, fontClass: 'unknownFont' };
  await dispatch({ type: 'reader/setReaderConfig', payload: { config } });
  expect(getState().reader.fontClass).toBe('系统字体');
  await dispatch({ type: 'reader/setFontFamily', payload: { fontClass: '系统字体' } });
  expect(setFontFamily.mock.calls).toEqual([['']]);
});
