/*
 * Taps the button with a real store and a stubbed `fetch`, and checks for each set of props which
 * toast appears and which code, if any, is requested.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { DispatchContext } from '../../app/store/hooks';
import { createShopStore } from '../../app/store/store';
import { Toast } from '../../kit';
import { userModel } from '../model';
import { SmsButton, type SmsButtonProps } from './SmsButton';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const SENT = '验证码发送成功';
const MALFORMED = '请输入正确格式的手机号';

// The default number has 11 digits, so `length: 12` is refused, yet passes once the format check
// is off, because the length is tested only as part of it. Rows with an empty last column are
// refused before any request.
test.each<[Partial<SmsButtonProps>, string, string[]]>([
  [{}, SENT, ['login']],
  [{ type: 3 }, SENT, ['forget-password']],
  [{ length: 11 }, SENT, ['login']],
  [{ length: 12 }, MALFORMED, []],
  [{ length: 12, isNeedCheckMobileFormat: false }, SENT, ['login']],
  [{ smsInfo: { mobile: '1380013800' } }, MALFORMED, []],
  [{ needCaptcha: true }, '请输入正确位数的验证码', []],
  [{ isAvailable: false }, '该手机号已注册，可直接登陆', []],
])('with %j a tap says %s and requests the codes %j', async (given, toast, scenarios) => {
  const requested: string[] = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: RequestInit) => {
    requested.push(JSON.parse(body as string).scenario);
    return Response.json({ success: true, data: true });
  });
  const info = vi.spyOn(Toast, 'info').mockReturnValue();
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([{ ...userModel, start: undefined }]);
  render(
    <Provider store={store.redux}>
      <DispatchContext value={store.dispatch}>
        <SmsButton smsInfo={{ mobile: '13800138000' }} {...given} />
      </DispatchContext>
    </Provider>,
  );
  fireEvent.click(screen.getByRole('button'));
  // The toast is a sound signal on both paths: on success it comes after the answer, when the
  // scenario has already been recorded.
  await waitFor(() => expect(info).toHaveBeenCalled());
  // Compares the full lists, so a second toast or an extra request fails too.
  expect([info.mock.calls, requested]).toEqual([[[toast]], scenarios]);
});
