/*
 * Runs the captcha with a real store and user model and stubs only `fetch`, so a tap is followed
 * from the button to the new picture.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { DispatchContext } from '../../app/store/hooks';
import { createShopStore } from '../../app/store/store';
import { userModel } from '../model';
import { ImageCaptcha } from './ImageCaptcha';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  [undefined, 'plain'],
  [3, 'plain'],
  [2, 'token'],
])('a captcha of type %s shows the %s picture, and a new one after a tap', async (type, kind) => {
  // Numbers the answers in order: for type 3 the mount gets `plain1` and the tap `plain2`, so a
  // picture that stays the same fails the test.
  let count = 0;
  vi.stubGlobal('fetch', async (url: string) =>
    url.includes('resp-string')
      ? new Response(`plain${++count}`)
      : new Response(`{"captcha_image":"token${++count}"}`, {
          headers: { 'content-type': 'application/json' },
        }),
  );
  const store = createShopStore({ extra: {}, onError: () => {} });
  // Leaves out the model's `start`, since a request made there would also move the counter.
  store.register([{ ...userModel, start: undefined }]);
  const { container } = render(
    <Provider store={store.redux}>
      <DispatchContext value={store.dispatch}>
        <ImageCaptcha type={type} />
      </DispatchContext>
    </Provider>,
  );
  await waitFor(() => expect(container.innerHTML).toContain(`data:image/jpeg;base64,${kind}1`));
  fireEvent.click(screen.getByRole('button'));
  await waitFor(() => expect(container.innerHTML).toContain(`${kind}2`));
});
