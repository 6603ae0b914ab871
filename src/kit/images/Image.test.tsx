/*
 * Covers the size a picture is drawn and requested at, its recovery after a failed load, and
 * prefetching.
 */
import { act, fireEvent, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { reconnect } from '../../../test/reconnect';
import { Image } from './Image';
import { pictureLayout } from './picture';

// Copies are twice the size rounded down, so 172.5 gives 344. A style smaller than the default of
// 100 still asks for 200, and a percentage is taken of the window's width. With calc the style's
// width of 9 is ignored, and the height is 170 * 1.5 = 255.
test.each([
  { props: { width: 172.5, height: 86.2 }, drawn: [172.5, 86.2], copy: [344, 172] },
  { props: { style: { width: 96, height: 96 } }, drawn: [96, 96], copy: [200, 200] },
  { props: { style: { width: 300, height: 150 } }, drawn: [300, 150], copy: [600, 300] },
  { props: { style: { width: '50%', height: 150 } }, drawn: ['50%', 150], copy: [374, 300] },
  { props: { width: 300, dynamic: true }, drawn: [300, 100], copy: [600, undefined] },
  { props: { calc: [35, 2, 1.5], style: { width: 9 } }, drawn: [170, 255], copy: [340, 510] },
] as const)('$props is drawn $drawn and asked for in $copy', ({ props, drawn, copy }) => {
  const layout = pictureLayout(props);
  expect([layout.size.width, layout.size.height]).toEqual(drawn);
  expect([layout.copy.width, layout.copy.height]).toEqual(copy);
});

test('a failed picture shows the stand-in until the network changes, or there is another one', () => {
  const picture = (name: string) => (
    <Image source={name ? { uri: `https://a.cn/${name}.jpg` } : { uri: '' }} />
  );
  const { container, rerender } = render(picture('one'));
  const source = () => container.querySelector('img')!.src;
  expect(source()).toContain('one.jpg');
  fireEvent.error(container.querySelector('img')!);
  expect(source()).toMatch(/^data:/);
  act(reconnect);
  expect(source()).toContain('one.jpg');
  fireEvent.error(container.querySelector('img')!);
  // A new address changes the key of the inner picture, which mounts afresh and forgets the
  // failure.
  rerender(picture('two'));
  expect(source()).toContain('two.jpg');
  // With no address the picture counts as failed from its first render.
  rerender(picture(''));
  expect(source()).toMatch(/^data:/);
});

test("a picture's address can be had without drawing it, and loaded ahead", async () => {
  const address = Image.getCdnPath('https://a.cn/one.jpg', 172.5, 86.2);
  const { container } = render(
    <Image source={{ uri: 'https://a.cn/one.jpg' }} width={172.5} height={86.2} />,
  );
  expect(container.querySelector('img')!.src).toBe(address);

  const loader = document.createElement('img');
  // The test gets hold of the element that prefetch creates, so it can fire the load event itself.
  // It has to be a function rather than an arrow, because it is called with new.
  const loaders = vi.spyOn(window, 'Image').mockImplementationOnce(function () {
    return loader;
  });
  const loaded = Image.prefetch(address);
  // Prefetch creates its element synchronously, so the spy has done its work by now.
  loaders.mockRestore();
  fireEvent.load(loader);
  expect([loader.src, await loaded]).toEqual([address, true]);
});
