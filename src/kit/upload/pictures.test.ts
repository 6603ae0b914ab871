/*
 * Checks the plain functions behind picking and uploading: photo faults by platform, the size
 * limit, and the texts shown for failures.
 */
import { expect, test } from 'vitest';
import { failureAlert, isWithin, photoFault, uploadFailureText } from './pictures';

/**
 * Valid as it stands. It has no `fileName`, which skips the format check, so a row must add a name
 * to test formats.
 */
const photo = { uri: 'file:///1', width: 500, height: 400, data: 'AAAA' };
const formats = '图片格式仅支持png、bmp、jpg/jpeg、gif';

test.each([
  [{ ...photo, fileName: 'IMG_1.JPG' }, undefined, undefined],
  [{ ...photo, fileName: 'IMG_1.heic' }, undefined, formats],
  [{ ...photo, fileName: 'book.pdf' }, `${formats}、heic`, formats],
  [photo, undefined, undefined],
  [{ ...photo, data: '' }, '图片数据错误', '图片数据错误'],
  [{ ...photo, width: 0 }, '图片数据错误', '图片数据错误'],
])('%j: on iOS %s, elsewhere %s', (picture, ios, elsewhere) => {
  expect([photoFault(picture, true), photoFault(picture, false)]).toEqual([ios, elsewhere]);
});

test('a limit of 5 MB lets exactly 5 MB pass, by the original size where it is known', () => {
  const limit = 5 * 1024 * 1024;
  // Sizes are rounded up to whole KB, so one byte over 5 MB counts as 5121 against 5120 and fails.
  // In the last case the original size outweighs the 10 bytes of `fileSize`.
  const sizes = [{ fileSize: limit }, { fileSize: limit + 1 }, { fileSize: 10, originalfileSize: limit + 1 }];
  expect(sizes.map((size) => isWithin(5)({ ...photo, ...size }))).toEqual([true, false, false]);
});

test('failures speak the shopper’s language', () => {
  expect(failureAlert('Camera permissions not granted', true)).toEqual([
    '该程序没有权限访问拍摄功能',
    '请在设置->隐私->相机中开启',
  ]);
  expect(failureAlert('can not get video ', true)).toEqual(['提示', '不能获取视频']);
  expect(failureAlert('E_UNKNOWN', false)).toEqual(['提示', '获取失败']);
  expect(uploadFailureText(new Error('request entity too large'))).toBe('图片太大，请重新上传');
  expect(uploadFailureText(new Error('socket hang up'))).toBe('上传失败');
});
