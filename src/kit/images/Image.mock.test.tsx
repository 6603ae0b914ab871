/*
 * Checks the addresses that pictures get when noCdn is on, both drawn and from getCdnPath.
 */
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Image } from './Image';

vi.mock('../../base/constants', async (original) => ({ ...(await original<object>()), noCdn: true }));

test.each([
  ['//a.cn/1.jpg', 'http://a.cn/1.jpg'],
  ['https://a.cn/b//1.jpg', 'http://a.cn/b//1.jpg'],
  ['/1.jpg', '/1.jpg'],
])('without the image service, %s is loaded as %s', (uri, url) => {
  const { container } = render(<Image.LazyTag source={{ uri }} />);
  expect([container.querySelector('img')!.getAttribute('src'), Image.getCdnPath(uri, 50)]).toEqual([
    url,
    url,
  ]);
});

test("without the image service, the shop's API is still not loaded as a picture", () => {
  expect(Image.getCdnPath('/api/user/logout', 50)).toBe('');
});
