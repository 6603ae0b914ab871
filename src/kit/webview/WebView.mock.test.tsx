/*
 * Checks how the phone `WebView` routes messages from its page, with the native web view replaced
 * by a mock. Each test renders the component, takes the props of the mock's last call and calls
 * `onMessage` by hand, as a page would. The shell context supplies a spy for `openLink` and, in
 * the second test, the focus state.
 */
import { act, render } from '@testing-library/react';
import { WebView as NativeWebView } from 'react-native-webview';
import { expect, test, vi } from 'vitest';
import { ShellContext, fallbackShell } from '../shell';
import { baseScript } from './page';
import type { WebMessageEvent } from './types';
import { WebView } from './WebView.native';

// Renders nothing, but records the props, which are the tests' only way to the page and its
// message handler.
vi.mock('react-native-webview', () => ({ WebView: vi.fn(() => null) }));

test("on a phone the caller's script runs after the kit's, and its messages open no link", () => {
  const [openLink, handleOnMessage] = [vi.fn(), vi.fn()];
  const webViewRef = vi.fn();
  render(
    <ShellContext value={{ ...fallbackShell, openLink }}>
      <WebView html="" injectedScript="count();" webViewRef={webViewRef} handleOnMessage={handleOnMessage} />
    </ShellContext>,
  );
  const [page] = vi.mocked(NativeWebView).mock.lastCall as unknown as [
    { ref: unknown; source: { html: string }; onMessage(event: WebMessageEvent): void },
  ];
  // Matching both scripts as one string proves their order and that nothing stands between them.
  expect(page.source.html).toContain(`${baseScript}count();`);
  expect(page.ref).toBe(webViewRef);
  const own = { nativeEvent: { data: '{"type":"count"}' } };
  page.onMessage(own);
  page.onMessage({ nativeEvent: { data: '{"type":"interceptLink","link":"/a"}' } });
  // The unknown type reaches the caller as the same event object; the link goes to `openLink`
  // alone.
  expect([handleOnMessage.mock.calls, openLink.mock.calls]).toEqual([[[own]], [['/a']]]);
});

test('below another screen, a page measures itself but opens no links', () => {
  const [openLink, handleOnMessage] = [vi.fn(), vi.fn()];
  const shell = { ...fallbackShell, openLink, useIsFocused: () => false };
  // Both settings matter: without focus, the link must reach neither `openLink` nor the caller's
  // handler.
  for (const interceptLink of [false, true]) {
    const { container } = render(
      <ShellContext value={shell}>
        <WebView html="" interceptLink={interceptLink} handleOnMessage={handleOnMessage} />
      </ShellContext>,
    );
    const { onMessage } = vi.mocked(NativeWebView).mock.lastCall![0] as unknown as {
      onMessage(event: WebMessageEvent): void;
    };
    // The height message sets state, so `act` is needed for the new height to be rendered before
    // it is read.
    act(() => onMessage({ nativeEvent: { data: '{"type":"setHeight","height":900}' } }));
    onMessage({ nativeEvent: { data: '{"type":"interceptLink","link":"/a"}' } });
    // 900 from the message plus the default `bottom` of 20.
    expect((container.firstElementChild as HTMLElement).style.height).toBe('920px');
  }
  expect([openLink.mock.calls, handleOnMessage.mock.calls]).toEqual([[], []]);
});
