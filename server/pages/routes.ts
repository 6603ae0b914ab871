/*
 * Serves the HTML pages that surround the shop: the upgrade notice, the learning centre and the
 * travel partner's pages. The travel page leads two ways. One link goes to the shop's
 * authorisation page and comes back to the callback, which exchanges the code for a person and
 * greets them. The other goes to the shop's cashier with a newly placed partner order, whose
 * return URL is the partner's order page.
 */
import { personById } from '../accounts/people';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { escaped, html } from '../core/html';
import { defineRoutes } from '../core/router';
import { redeemCode } from '../oauth/grants';
import { findPartnerOrder, placePartnerOrder } from '../pay/partner-orders';

/**
 * The URL of the travel partner's page. It needs its own origin, because the app treats every link to that
 * origin as the partner's. Only `localhost` offers a subdomain for free, so on other hosts this is empty.
 */
export const partnerAddress = ({ req }: Call<never>) =>
  /^localhost(:\d+)?$/.test(req.headers.host ?? '')
    ? `http://partner.${req.headers.host}/partner/travel`
    : '';
const shopOf = ({ req }: Call) => new URL(`http://${req.headers.host?.replace(/^partner\./, '')}`).origin;

/** The travel partner's OAuth callback URL. */
export const travelCallback = (call: Call<never>) =>
  `${partnerAddress(call) || `${call.origin}/partner/travel`}/callback`;
/**
 * `URLSearchParams` encodes the callback URL, so it can be put into the link as a single
 * parameter.
 */
const authorisationRequest = (call: Call) =>
  new URLSearchParams({
    appid: 'travel',
    redirect_uri: travelCallback(call),
    response_type: 'code',
    scope: 'base',
  });

/** Places the partner's order, and returns the link to the shop's cashier for it. */
function payLink(call: Call) {
  // Built on the origin of this call, so paying leads back to the host where the shopper started.
  const orderPage = new URL('/partner/travel/order', call.origin).href;
  // The amount is in fen, so this is ¥1280.00. The order is placed while the travel page is being
  // rendered, so each view of that page adds one, whether or not its link is followed.
  const { id, returnUrl } = placePartnerOrder('西安 · 唐诗里的长安', 128_000, orderPage);
  return `${shopOf(call)}/checkout?${new URLSearchParams({ orderId: id, thirdPartyRedirectUrl: returnUrl })}`;
}

/**
 * Drawn inline, so that the upgrade page needs no further request for its picture.
 */
const shelf = `<svg viewBox="0 0 148 110" role="img" aria-label="正在整理的书架"><path fill="#e5ded4" d="M6 92h136v6H6z"/>
<path fill="#c62f2e" d="M18 34h16v58H18z"/><path fill="#e9b44c" d="M36 44h11v48H36z"/><path fill="#47627a" d="M49 28h18v64H49z"/>
<path fill="#8ba888" d="m74 38 15-4 15 55-15 4z"/><path fill="#d98b73" d="M108 80h30v12h-30z"/><path fill="#f3ede2" d="M112 68h24v12h-24z"/>
<path fill="#fff" opacity=".7" d="M21 42h10v3H21zm31-5h12v3H52zm0 46h12v3H52z"/></svg>`;

export const routes = defineRoutes({
  'GET /upgrade': () =>
    html(
      '升级中',
      `${shelf}<h1>书架正在整理</h1><p>系统升级即将完成，请稍后再来。<br>您的购物车和订单不受影响。</p>`,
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
<a class="button" href="${shopOf(call)}/oauth/authorize?${authorisationRequest(call)}">登录后预订</a></section>
<section><h2>西安 · 唐诗里的长安</h2><p>大雁塔、曲江与诗人的旧游之地。</p>
<a class="button" href="${payLink(call)}">去支付</a></section>`,
    ),
  'GET /partner/travel/callback': (call) => {
    // A code that can't be redeemed is looked up as id 0. If no person is found, the page asks the
    // visitor to log in again instead of failing.
    const person = personById(redeemCode('travel', call.query.code) ?? 0);
    // The nickname is a person's own text, so it is escaped before it goes into the HTML.
    const greeting = person ? `${escaped(person.nickname)}，欢迎来到旅游频道` : '授权已失效，请重新登录';
    return html(
      'Norvel旅游频道',
      `<h1>${greeting}</h1><a class="button" href="/partner/travel">看看线路</a>`,
      true,
    );
  },
  'GET /partner/travel/order': (call) => {
    // A missing `orderId` is looked up as the string `undefined`, which matches no order and so
    // ends in the 404 below.
    const order = findPartnerOrder(call.query.orderId);
    if (!order) throw new Refusal(404, '订单不存在');
    // The same page serves before and after payment; `payAt` picks the sentence.
    return html(
      'Norvel旅游频道',
      `<h1>旅行订单</h1><p>订单号 ${order.subOrderId}</p>
<section><h2>${order.title}</h2><p>${order.payAt ? '已支付，出行前一天会有短信提醒。' : '尚未支付。'}</p>
<a class="button" href="/partner/travel">看看其他线路</a></section>`,
    );
  },
});
