/*
 * Checks the replacement of pictures in rich text and the extraction of its plain text.
 */
import { expect, test } from 'vitest';
import { attribute, getTextFromHtmlString, withPictures } from './html';

test('pictures of a rich text lose what they brought, and their addresses stay addresses', () => {
  // The address is unescaped before `draw` and escaped again by `attribute`, so `&amp;` isn't
  // doubled. An image without `src` doesn't match and stays.
  const html = withPictures(
    `<p onclick="x">书</p><IMG width="9" src='https://a.example/1.jpg?a=1&amp;b="2' onerror="x"><img alt="none">`,
    (address) => `<img src="${attribute(address)}">`,
  );
  expect(html).toBe(
    '<p onclick="x">书</p><img src="https://a.example/1.jpg?a=1&amp;b=&quot;2"><img alt="none">',
  );
});

test.each([
  ['<p class="a">红楼\n<b>梦</b></p>', 0, '红楼梦'],
  ['a b c', 3, 'ab...'],
  ['<i>abc</i>', 3, 'abc'],
  [null, 3, ''],
])('the text of %j, cut at %i', (html, max, text) => {
  expect(getTextFromHtmlString(html, max)).toBe(text);
});
