/*
 * Checks, with a fake native module that cancels at once, that a caller's options override the
 * picker's defaults and that a cancel resolves to an empty array.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import type { ImagePickerModule } from './contracts';
import { deviceImagePicker } from './device-image-picker';

afterEach(() => void delete NativeModules.ImagePickerManager);

test.each([
  [undefined, { takePhotoButtonTitle: '拍摄', quality: 1 }],
  [{ quality: 0.5 }, { takePhotoButtonTitle: '拍摄', quality: 0.5 }],
])("the picker's options %o lie over its defaults", async (given, sent) => {
  const showImagePicker = vi.fn<ImagePickerModule['showImagePicker']>((_, answer) =>
    answer({ didCancel: true }),
  );
  NativeModules.ImagePickerManager = { showImagePicker };
  expect(await deviceImagePicker.showImagePicker(given)).toEqual([]);
  // `toMatchObject` ignores the other defaults that are sent, such as the permission texts.
  expect(showImagePicker.mock.lastCall![0]).toMatchObject(sent);
});
