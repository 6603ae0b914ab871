/** Appended to a video's URL, this makes the storage service return the frame at one second. */
export const posterQuery = '?x-oss-process=video/snapshot,t_1000,f_jpg,m_fast';

/**
 * Many texts are laid out for a wider page. Their blocks and pictures shrink to this one; a table keeps legible columns,
 * and scrolls sideways in its `[data-wide]` box if they don't fit.
 */
export const fitCss = `
*{box-sizing:border-box;min-width:0!important;max-width:100%!important}
img{height:auto!important}
table{text-align:start}
td,th{min-width:3em!important}
[data-wide]{overflow-x:auto}
`;

/**
 * Wraps a fragment in a document, for phones. `<base>` resolves relative URLs without giving the page the
 * shop's origin, where its scripts could use the login.
 */
export const genInnerHtml = (html: string, baseUrl: string) => `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<base href="${baseUrl}">
<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">
<style>html,body{margin:0;padding:0}html{overflow:hidden}body{overflow-x:auto}img{display:block;width:100%;height:auto}${fitCss}</style>
</head>
<body>${html}</body>
</html>`;

/** Runs in the page on phones: adds posters to videos and boxes around tables, and reports the page's height and taps. */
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
  document.querySelectorAll('table').forEach(function (table) {
    if (table.parentElement.closest('table')) return;
    var box = document.createElement('div');
    box.setAttribute('data-wide', '');
    table.replaceWith(box);
    box.append(table);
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
`;

/**
 * Puts the script into the page, where it runs as soon as the text is there. What Android's web view injects runs only
 * after the last picture has come.
 */
export const withScript = (page: string, script: string) =>
  page.replace(
    /^(\s*<!doctype html>)?/i,
    (start) =>
      `${start}<script>addEventListener('DOMContentLoaded',function(){${script.replace(/<\/(?=script)/gi, '<\\/')}\n})</script>`,
  );
