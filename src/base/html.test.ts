import { expect, test } from 'vitest';
import { genInnerHtml, genWebViewDom } from './html';

test('pictures of a rich text lose what they brought and load lazily', () => {
  const html = genWebViewDom(
    `<p onclick="x">书</p><IMG width="9" src='https://a.example/1.jpg?a=1&amp;b=2' onerror="x"><img alt="none">`,
    'color:red',
  );
  expect(html).toContain('p{margin:0;color:red}');
  expect(html).toMatch(
    /<p onclick="x">书<\/p><img class="detail-img" loading="lazy" src="https:\/\/a\.example\/1\.jpg\?a=1&amp;b=2&amp;x-oss[^">]*"><img alt="none">/,
  );
});

test('a fragment becomes a document that tells its height', () => {
  expect(genInnerHtml('<p>书</p>')).toMatch(/^<!DOCTYPE html>.*<body><p>书<\/p><script>.*clientHeight/);
});
