import { page } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';

/**
 * The travel partner's page. It is a site of its own: to the app, every link of that origin leads to the partner.
 * Only `localhost` has room for another name; at any other host there is no partner.
 */
export const partnerAddress = ({ req }: Call) =>
  /^localhost(:\d+)?$/.test(req.headers.host ?? '')
    ? `http://partner.${req.headers.host}/partner/travel`
    : '';
const shopOf = ({ req }: Call) => new URL(`http://${req.headers.host?.replace(/^partner\./, '')}`).origin;

/**
 * Small web pages for the app's in-app web view. In a browser the web view is a frame, so each page
 * says where it is, as a web view's navigation event would: `{"navigation": {url, title}}`. What it
 * posts to `ReactNativeWebView` and what the app posts back are the same texts on phone and browser.
 */
const bridge = `
const framed = parent !== window;
const post = (text) => framed && parent.postMessage(text, location.origin.replace('//partner.', '//'));
window.ReactNativeWebView ??= { postMessage: post };
post(JSON.stringify({ navigation: { url: location.href, title: document.title } }));
const ask = (method, payload = {}) => ReactNativeWebView.postMessage(JSON.stringify({ method, payload }));
for (const control of document.querySelectorAll('[data-ask]'))
  control.onclick = () => ask(control.dataset.ask, control.dataset.href ? { href: control.dataset.href } : {});
const hear = ({ data }) => {
  try {
    const { method, payload } = JSON.parse(data);
    if (method === 'scan') document.querySelector('output').textContent = payload.result;
  } catch {}
};
addEventListener('message', hear);
document.addEventListener('message', hear);`;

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

const html = (title: string, content: string, still = false) =>
  page(`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1,viewport-fit=cover"><title>${title}</title>
<style>${style}</style><main${still ? ' class="still"' : ''}>${content}</main><script>{${bridge}}</script></html>`);

const shelf = `<svg viewBox="0 0 148 110" role="img" aria-label="正在整理的书架"><path fill="#e5ded4" d="M6 92h136v6H6z"/>
<path fill="#c62f2e" d="M18 34h16v58H18z"/><path fill="#e9b44c" d="M36 44h11v48H36z"/><path fill="#47627a" d="M49 28h18v64H49z"/>
<path fill="#8ba888" d="m74 38 15-4 15 55-15 4z"/><path fill="#d98b73" d="M108 80h30v12h-30z"/><path fill="#f3ede2" d="M112 68h24v12h-24z"/>
<path fill="#fff" opacity=".7" d="M21 42h10v3H21zm31-5h12v3H52zm0 46h12v3H52z"/></svg>`;

export const routes = defineRoutes({
  'GET /upgrade': () =>
    html(
      '升级中',
      `${shelf}<h1>书架正在整理</h1><p>系统升级很快完成，请稍后再来。<br>您的购物车和订单都安然无恙。</p>`,
      true,
    ),
  'GET /partner': () =>
    html(
      '学习中心',
      `<h1>学习中心</h1><p>与书相伴的练习和课程</p>
<section><h2>扫码找练习</h2><p>扫描图书封底的条码，找到配套的练习。</p><output></output><button data-ask="scan">扫一扫</button></section>
<section><h2>还没有这本书？</h2><p>配套图书都在书店里。</p><button class="plain" data-ask="jumpTo" data-href="/index">去书店看看</button></section>`,
    ),
  'GET /partner/travel': (call) =>
    html(
      'Norvel旅游频道',
      `<h1>跟着书本去旅行</h1><p>会员专享的门票与线路</p>
<section><h2>绍兴 · 鲁迅故里</h2><p>从百草园走到三味书屋。两日一晚，含讲解。</p>
<a class="button" href="${shopOf(call)}/oauth/authorize?appid=travel&scope=base&redirect=%2Fpartner%2Ftravel">登录后预订</a></section>
<section><h2>西安 · 唐诗里的长安</h2><p>大雁塔、曲江与诗人的旧游之地。</p>
<a class="button" href="${shopOf(call)}/checkout?purchaseOrderId=1&source=travel">去支付</a></section>`,
    ),
  'GET /payresult': () => html('支付结果', '<h1>支付已经完成</h1><p>正在返回书店…</p>', true),
  // The app takes these two over as soon as it hears the address; the page shows only for that moment.
  'FRAME /oauth/authorize': () => html('授权登录', '<h1>正在打开授权页面…</h1>', true),
  'FRAME /checkout': () => html('收银台', '<h1>正在打开收银台…</h1>', true),
});
