import { page } from './answer';

/** Escapes a text for use in HTML content or in an attribute. */
export const escaped = (text: string) =>
  text.replace(/[&<>"]/g, (sign) => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' })[sign]!);

/**
 * The script of the small pages shown in the app's web view. In a browser the web view is an iframe, which
 * has no navigation event, so each page posts `{"navigation": {url, title}}` itself. All other messages are
 * the same on phones and in browsers.
 */
const bridge = `
const framed = parent !== window;
const post = (text) => framed && parent.postMessage(text, location.origin.replace('//partner.', '//'));
window.ReactNativeWebView ??= { postMessage: post };
post(JSON.stringify({ navigation: { url: location.href, title: document.title } }));
const ask = (method, payload = {}) => ReactNativeWebView.postMessage(JSON.stringify({ method, payload }));
for (const control of document.querySelectorAll('[data-ask]'))
  control.onclick = () => ask(control.dataset.ask, control.dataset.href ? { href: control.dataset.href } : {});
const onMessage = ({ data }) => {
  try {
    const { method, payload } = JSON.parse(data);
    if (method === 'scan') document.querySelector('output').textContent = payload.result;
  } catch {}
};
addEventListener('message', onMessage);
document.addEventListener('message', onMessage);`;

const style = `
*{box-sizing:border-box}body{margin:0;min-height:100vh;background:#f5f5f5;color:#363433;
font:15px/1.7 -apple-system,"PingFang SC","Noto Sans CJK SC","Microsoft YaHei",sans-serif}
main{max-width:480px;margin:0 auto;padding:20px 16px 32px}main.still{padding-top:20vh;text-align:center}
h1{margin:0 0 8px;font-size:20px;line-height:1.4}p{margin:0 0 16px;color:#77736f}
section{margin-bottom:12px;padding:16px;border-radius:10px;background:#fff}section h2{margin:0 0 4px;font-size:16px}
section p:last-child{margin:0}a.button,button{display:block;width:100%;height:44px;margin-top:12px;border:0;border-radius:22px;
background:#c62f2e;color:#fff;font:inherit;line-height:44px;text-align:center;text-decoration:none}
button.plain{background:#fff;color:#c62f2e;box-shadow:inset 0 0 0 1px #c62f2e}output{display:block;color:#363433}
svg{display:block;width:148px;margin:0 auto 24px}`;

export const html = (title: string, content: string, still = false) =>
  page(`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1,viewport-fit=cover"><title>${title}</title>
<style>${style}</style><main${still ? ' class="still"' : ''}>${content}</main><script>{${bridge}}</script></html>`);
