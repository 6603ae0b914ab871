import { getApiOrigin } from '../../base/environment';

/** Added to a video's address: the storage service answers with a picture of its first second. */
export const posterQuery = '?x-oss-process=video/snapshot,t_1000,f_jpg,m_fast';

/**
 * The page around a fragment, on phones. `<base>` completes relative addresses without making the page one of the
 * shop's own, whose scripts could use the login.
 */
export const genInnerHtml = (html: string, baseUrl?: string) => `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<base href="${baseUrl || getApiOrigin()}">
<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">
<style>html,body{margin:0;padding:0}img{display:block;width:100%;height:auto}</style>
</head>
<body>${html}</body>
</html>`;

/** Runs in the page on phones: gives videos a picture, and reports the page's height and its taps. */
export const baseScript = `(function () {
  var bridge = window.ReactNativeWebView;
  var root = document.documentElement;
  var height;
  function report() {
    if (root.offsetHeight === height) return;
    height = root.offsetHeight;
    bridge.postMessage(JSON.stringify({ type: 'setHeight', height: height }));
  }
  document.querySelectorAll('video[src]').forEach(function (video) {
    video.poster = video.src + '${posterQuery}';
  });
  document.addEventListener('click', function (event) {
    var link = event.target.closest('a, area');
    var marked = event.target.closest('[data-message]');
    var address = link && (link.getAttribute('href') || link.getAttribute('xlink:href'));
    if (address) {
      event.preventDefault();
      var message = { type: 'interceptLink', link: new URL(address, document.baseURI).href, attrLink: address };
      bridge.postMessage(JSON.stringify(message));
    } else if (marked) bridge.postMessage(marked.getAttribute('data-message'));
  });
  document.addEventListener('submit', function (event) {
    event.preventDefault();
  });
  if (window.ResizeObserver) new ResizeObserver(report).observe(root);
  else setInterval(report, 1000);
  report();
})();
true;`;
