/*
 * Tests picking and uploading with the native picker mocked and the shell's upload replaced
 * through `ShellContext`. A table runs `useImagePick` and compares what `onPick` received with the
 * toasts shown, a second test covers an upload that fails while signed out, and the last clicks a
 * rendered `PickerBtn`. Each test sets the picker's result before it starts the pick. Toasts are
 * not tied to a rendered tree, so the tests that read them call `Toast.hide()` first.
 */
import type { ReactNode } from 'react';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { nativeImagePicker } from '../../platform/image-picker';
import { Toast, shownToasts } from '../dialogs/Toast';
import { ShellContext, fallbackShell } from '../shell';
import { useImagePick } from './ImagePicker';
import { PickerBtn } from './PictureTile';

vi.mock('../../platform/image-picker', () => ({ nativeImagePicker: { showImagePicker: vi.fn() } }));

const picture = (data: string, fileSize = 1000) => ({ uri: `file:///${data}`, data, fileSize });
/**
 * 6 MB is above the hook's default limit of 5, so this picture is dropped before any upload.
 */
const large = picture('large', 6 * 1024 * 1024);

test.each([
  [
    'in the order of the pick',
    [picture('slow'), picture('quick')],
    [{ uri: '/slow' }, { uri: '/quick' }],
    undefined,
  ],
  ['without those over the limit', [large, picture('small')], [{ uri: '/small' }], '超过单张图片最大限制5M'],
  ['or none, all being too large', [large], undefined, '超过单张图片最大限制5M'],
  ['or none when one of them fails', [picture('fine'), picture('broken')], undefined, undefined],
  ['or none after a cancel', [], undefined, undefined],
])('hands over the stored pictures %s', async (_name, picked, handed, told) => {
  vi.mocked(nativeImagePicker.showImagePicker).mockResolvedValue(picked);
  const upload = async ({ data }: { data: string }) => {
    // 'slow' finishes about 10 ms after 'quick', yet is expected first: the results must follow
    // the order of the pick, not that of completion.
    if (data === 'slow') await new Promise((done) => setTimeout(done, 10));
    if (data === 'broken') throw new Error('offline');
    return `/${data}`;
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ShellContext value={{ ...fallbackShell, upload }}>{children}</ShellContext>
  );
  const onPick = vi.fn();
  Toast.hide();
  const { result } = renderHook(() => useImagePick({ multiple: true, onPick }), { wrapper });
  await act(() => result.current());
  // The nesting reads as one call with one argument, the array of pictures. An empty list means
  // that `onPick` was never called.
  expect(onPick.mock.calls).toEqual(handed ? [[handed]] : []);
  if (told) expect(shownToasts().plain).toBe(told);
  // Among the rows, this condition is true just for the one with 'broken'. A single oversized
  // picture and a cancel also hand over nothing, but they end before an upload starts, so no
  // failure toast is due.
  expect(shownToasts().rich?.kind).toBe(picked.length > 1 && !handed ? 'fail' : undefined);
});

test('an upload without a valid login asks for that, and says nothing else', async () => {
  vi.mocked(nativeImagePicker.showImagePicker).mockResolvedValue([picture('a')]);
  const failure = new Error('signed out');
  const reportFailure = vi.fn();
  const shell = {
    ...fallbackShell,
    reportFailure,
    isSignedOut: () => true,
    upload: () => Promise.reject(failure),
  };
  Toast.hide();
  const { result } = renderHook(() => useImagePick({ onPick() {} }), {
    wrapper: ({ children }: { children: ReactNode }) => <ShellContext value={shell}>{children}</ShellContext>,
  });
  await act(() => result.current());
  expect(reportFailure.mock.calls).toEqual([[failure]]);
  expect(shownToasts().rich).toBeUndefined();
});

test.each([
  [false, 'https://a.cn/1.jpg'],
  [true, '//a.cn/1.jpg'],
])('a picker button with dropProtocol %s hands over %s', async (dropProtocol, url) => {
  vi.mocked(nativeImagePicker.showImagePicker).mockResolvedValue([{ ...picture('a'), width: 1, height: 1 }]);
  const onUploaded = vi.fn();
  render(
    <ShellContext value={{ ...fallbackShell, upload: async () => 'https://a.cn/1.jpg' }}>
      <PickerBtn name="封面" {...{ dropProtocol, onUploaded }}>
        {null}
      </PickerBtn>
    </ShellContext>,
  );
  await act(async () => fireEvent.click(screen.getByRole('button')));
  expect(onUploaded.mock.calls).toEqual([[url]]);
});
