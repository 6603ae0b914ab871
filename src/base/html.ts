import { Dimensions } from 'react-native';
import { isWeb } from '../platform/flags';
import { formatCdn } from './pictures';

/** A rich text as a web view shows it; `extraStyle` adds declarations to its paragraphs. */
export const initialWebViewDom = (html: string, extraStyle = '') =>
  `<style>.item_detail_richtext p{margin:0;${extraStyle}}</style>` +
  `<div class="item_detail_richtext" style="text-align:justify;word-break:normal">${html}</div>`;

/** A text as an attribute's value. */
export const attribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');
const plain = (text: string) => text.replaceAll('&quot;', '"').replaceAll('&amp;', '&');

/** A rich text with each picture drawn as its own address tells. */
export const withPictures = (html: string, draw: (address: string) => string) =>
  html.replace(
    /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)')[^>]*>/gi,
    (_tag, double?: string, single?: string) => draw(plain(double ?? single ?? '')),
  );

/** An item's rich text with its pictures in the width of the window; browsers load them as they come near. */
export function genWebViewDom(html: string, extraStyle = ''): string {
  const { width } = Dimensions.get('window');
  const content = withPictures(html, (address) =>
    isWeb
      ? `<img class="detail-img" loading="lazy" src="${attribute(formatCdn(address, width))}">`
      : `<img style="width:100%" src="${attribute(formatCdn(address, 2 * width))}">`,
  );
  return initialWebViewDom(content, extraStyle);
}

/** A whole document around a fragment. It reports its height by its title, and that it is ready by its hash. */
export const genInnerHtml = (html: string) =>
  '<!DOCTYPE html><html><head>' +
  (isWeb
    ? ''
    : '<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">' +
      '<meta charset="utf-8">') +
  `<style>img{width:100%;height:auto;display:block}</style></head><body>${html}` +
  '<script>window.onload=function(){document.title=document.body.clientHeight;location.hash="1"}</script>' +
  '</body></html>';
