import { fireEvent, render, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ShellContext, fallbackShell } from '../shell';
import { baseScript } from './page';
import { readMessage } from './types';
import type { WebMessageEvent } from './types';
import { WebView } from './WebView';

const html =
  '<style>.x{color:red}</style><p class="x">简介</p><a href="/item/7"><b>同作者</b></a>' +
  '<div data-message="2"><img data-src="/cover.jpg"></div>';

test('taps in a server text reach the app', async () => {
  const openLink = vi.fn();
  const handleOnMessage = vi.fn<(event: WebMessageEvent) => void>();
  const view = (interceptLink: boolean) => (
    <ShellContext value={{ ...fallbackShell, openLink }}>
      <WebView html={html} interceptLink={interceptLink} handleOnMessage={handleOnMessage} />
    </ShellContext>
  );
  const { container, rerender } = render(view(true));
  const root = await waitFor(() => {
    const host = [...container.querySelectorAll('div')].find((element) => element.shadowRoot);
    return host!.shadowRoot!;
  });
  expect(root.querySelector('img')?.getAttribute('src')).toBe('/cover.jpg');

  fireEvent.click(root.querySelector('b')!, { composed: true });
  fireEvent.click(root.querySelector('img')!, { composed: true });
  expect(handleOnMessage.mock.calls.map(([event]) => readMessage(event))).toEqual([
    { type: 'interceptLink', link: new URL('/item/7', location.href).href, attrLink: '/item/7' },
    2,
  ]);
  expect(openLink).not.toHaveBeenCalled();
  rerender(view(false));
  fireEvent.click(root.querySelector('b')!, { composed: true });
  expect(openLink).toHaveBeenCalledOnce();
});

test('a page on a phone reports a new height once, and every tap', () => {
  const posted: unknown[] = [];
  const bridge = { postMessage: (text: string) => posted.push(JSON.parse(text)) };
  const page = document.implementation.createHTMLDocument();
  page.body.innerHTML =
    '<video src="https://v.example/1.mp4"></video><a href="/a">x</a><i data-message="5">y</i>' +
    '<svg><a xlink:href="/b"><rect/></a></svg><map><area href="/c"></map>';
  page.head.innerHTML = '<base href="https://shop.example">';
  let height = 300;
  Object.defineProperty(page.documentElement, 'offsetHeight', { get: () => height });
  let resized = () => {};
  class ResizeObserver {
    constructor(callback: () => void) {
      resized = callback;
    }
    observe() {}
  }
  const window = { ReactNativeWebView: bridge, ResizeObserver };
  // oxlint-disable-next-line typescript/no-implied-eval -- this is how the web view runs it
  new Function('window', 'document', 'ResizeObserver', baseScript)(window, page, ResizeObserver);
  resized();
  height = 420;
  resized();
  page.querySelector('a')!.click();
  page.querySelector('i')!.click();
  for (const link of page.querySelectorAll('rect, area'))
    link.dispatchEvent(new Event('click', { bubbles: true }));
  expect(posted).toEqual([
    { type: 'setHeight', height: 300 },
    { type: 'setHeight', height: 420 },
    expect.objectContaining({ type: 'interceptLink', attrLink: '/a' }),
    5,
    { type: 'interceptLink', link: 'https://shop.example/b', attrLink: '/b' },
    { type: 'interceptLink', link: 'https://shop.example/c', attrLink: '/c' },
  ]);
  expect(page.querySelector('video')!.poster).toContain('1.mp4?x-oss-process=video/snapshot');
});
