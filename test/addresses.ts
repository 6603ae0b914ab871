/// <reference types="vite/types/importMeta.d.ts" />
import { itemNamed } from '../server/catalogue';
import { VAT } from '../server/invoices/invoices';
import { addressOf } from '../src/app/navigation/address';
import type { AnswerOf } from '../src/app/http/endpoints';
import { needsLogin, pathOf, registerRoutes, routeEntry, screenOf } from '../src/app/navigation/routes';
import type { NavigateParams, Params, RouteName, RouteTable } from '../src/app/navigation/types';
import type { Order } from '../src/orders/records';

/**
 * `eager` loads the modules during import, so the tables exist when the next statements read them.
 * The second pattern is needed because `*` matches a single folder and `app/screens` is one level
 * deeper.
 */
const files = import.meta.glob<Record<string, RouteTable>>(
  ['../src/*/routes.ts', '../src/app/screens/routes.ts'],
  {
    eager: true,
  },
);
/**
 * The key `../src/orders/routes.ts` splits into `..`, `src`, `orders` and `routes.ts`, so index 2
 * is the folder below `src`; the table in `app/screens` gets `app`. One export per module is taken
 * as its table, so a routes file shouldn't export anything else.
 */
const tables = Object.entries(files).map(
  ([file, exported]) => [file.split('/')[2]!, Object.values(exported)[0]!] as const,
);
registerRoutes(tables.map(([, table]) => table));

/**
 * A name without an entry counts as no tab instead of throwing.
 */
export const isTab = (name: RouteName) => !!routeEntry(name)?.tab;

/** Each folder of `src/` that has routes, with their names. */
export const rooms = tables.map(([room, table]) => [room, Object.keys(table) as RouteName[]] as const);

/**
 * Calls the stand-in as the signed-in shopper 13800138000, with POST if there is a body. Returns the response text.
 */
type Call = (path: string, body?: object) => Promise<string>;
/**
 * A route left out of this map is visited at its bare address alone.
 */
type Fitting = { [Name in RouteName]?: NavigateParams<Name> | NavigateParams<Name>[] };

/** Parameters with which each route shows real content. A route with several variants has several sets. */
export async function fittingParams(call: Call): Promise<Fitting> {
  const ask = async (path: string, body?: object): Promise<unknown> =>
    JSON.parse(await call(path, body)).data;
  // Takes the first matching row among at most 50. If none matches, destructuring `undefined`
  // throws, so the seeded data must hold an order of each kind requested below. `fits` may return
  // any truthy value, such as the length of a list of notes. The id of the first order line is
  // added because the comment and after-sale screens need it.
  const newestOrder = async (filter: string, fits: (order: Order) => unknown = () => true) => {
    const list = await ask(`/api/trade/order/management/buyer/app/list?pageSize=50&${filter}`);
    const { order, orderLines } =
      (list as AnswerOf<'GET /api/trade/order/management/buyer/app/list'>)!.data!.find((row) =>
        fits(row!.order),
      )!;
    return { ...order, orderLineId: orderLines![0]!.orderLineId };
  };
  // The names are bound by position, so both lists must keep the same order. The last two calls
  // send no status and leave the choice to their predicate.
  const [unpaid, shipped, received, noted, invoiced] = [
    await newestOrder('status=100'),
    await newestOrder('status=300'),
    await newestOrder('status=400&readyToApplyReverse=1'),
    await newestOrder('', ({ shopNoteList }) => shopNoteList?.length),
    await newestOrder('', ({ invoiceInfo }) => invoiceInfo?.invoiceKind === VAT),
  ];
  const requests = await ask('/api/trade/reverse/order/buyer/paging-with-operation');
  const { reverseOrderId } =
    (requests as AnswerOf<'GET /api/trade/reverse/order/buyer/paging-with-operation'>)!.data![0]!
      .reverseOrder;
  // Loads the partner page on each call and reads the id out of its text. `Checkout` below asks
  // again rather than reuse the id that was sent with the payment.
  const partnerOrder = async () => /orderId=(\w+)/.exec(await call('/partner/travel'))![1]!;
  const payment = await ask('/api/pay/center/payment/apply', {
    orderId: await partnerOrder(),
    payChannel: 'mockpay',
  });
  const { tradeNo } = (payment as AnswerOf<'POST /api/pay/center/payment/apply'>)!.redirectInfo!;
  const { id: itemId, skus } = itemNamed('我是猫');
  const book = { itemId };
  const ebook = { itemId: itemNamed('呐喊', 3).id };
  const audioCourse = { itemId: itemNamed('红楼梦人物课').id };
  const videoCourse = { itemId: itemNamed('写意花鸟十二课').id };
  const help = { ...ebook, userId: 1001, activityId: 7001 };
  const code = { barcode: '9787991212018' };
  const libraryBook = { id: 7050 };
  const post = { id: 5006 };
  const purchase = { purchaseOrderId: unpaid.purchaseOrderId };
  const order = { orderId: received.orderId };
  const lines = { orderLineIds: String(received.orderLineId) };
  // A line of the cart that can change its promotion.
  const { id, skus: editions } = itemNamed('史记（全四册）');
  const line = { itemId: id, skuId: editions[0]!.id, quantity: 2 };
  // This changes the shopper's cart on the back end. No parameter below refers to the line, so it
  // matters only to screens that show the cart.
  await call('/api/trade/cart/add', { cartType: 'cart.type.mix', lines: [line] });
  return {
    WebPage: { uri: '/partner' },
    GoldCardWebpage: { uri: '/partner' },
    ArticleWebView: { article: 'pointRule' },
    ImageView: { images: [{ url: `/picture/item/${itemId}.png` }] },
    Sollan: { url: '/partner' },
    WechatFreeze: { alertText: '账号已冻结' },
    Authorize: {
      appid: 'travel',
      redirect_uri: '/partner/travel/callback',
      response_type: 'code',
      scope: 'base',
    },
    Activity: [{ dynamicPath: 'coupons' }, { dynamicPath: 'reading-day' }],
    ArticleDetail: { articleId: 1012 },
    Item: [book, ebook, audioCourse],
    // The sweep as a guest uses the first set, so the lesson, which a guest may not play, comes second.
    ItemVideo: [{}, { videoUri: `/media/lessons/v${videoCourse.itemId}001` }],
    ItemComments: book,
    ItemCourseList: audioCourse,
    Shop: { shopId: 2 },
    ShopSearch: { shopId: 2 },
    Search: [
      { keyword: '文学' },
      { type: 'activity-coupon', query: { activityId: 513 }, extra: { label: '电子书券' } },
      { type: 'activity', query: { activityId: 511 } },
    ],
    SearchPop: { q: '红楼' },
    PreOrder: {
      skuIdAndQuantity: JSON.stringify([{ itemId, skuId: skus[0]!.id, quantity: 1 }]),
      quickBuy: true,
    },
    Cashier: purchase,
    CashierCallback: { state: { purchaseOrderId: String(purchase.purchaseOrderId) } },
    PayResult: { purchaseOrderId: received.purchaseOrderId },
    Checkout: { orderId: await partnerOrder() },
    CheckoutPayResult: { tradeNo },
    ScanResult: code,
    ScanCart: { storeId: 9001 },
    ScanShoppingResult: code,
    OrderSearchResult: { keyword: '书' },
    OrderDetail: { orderId: unpaid.orderId },
    ShopNote: { orderId: noted.orderId },
    Logistics: { orderId: shipped.orderId },
    OrderConfirm: { orderId: shipped.orderId },
    TradeSuccess: lines,
    Comment: lines,
    AfterSearchResult: { keyword: '傲慢' },
    SaleService: { ...order, orderLineId: received.orderLineId },
    AfterSaleDetail: { reverseOrderId },
    ReturnItem: { reverseOrderId, type: 'return' },
    InvoiceDetail: { orderId: invoiced.orderId },
    InvoiceDetailPage: { orderId: invoiced.orderId },
    Wizard: { phrase: 'bookmark' },
    WizardPage: { phrase: 'bookmark' },
    FriendHelp: help,
    FriendHelpRule: help,
    ShoppingCardHistory: { id: 1 },
    EbookItemDetailMore: ebook,
    EbookCatalog: ebook,
    EbookRelationList: ebook,
    EbookItemReadingEnd: ebook,
    LiveDetail: { channelId: 3003 },
    LessonAudioPlay: audioCourse,
    LessonVideoPlay: videoCourse,
    LessonDownloader: audioCourse,
    LessonCatalog: audioCourse,
    PostDetail: post,
    OtherPost: { id: 903 },
    CommentList: post,
    AllComment: { id: 10043, postId: post.id },
    MessageList: { messageType: 1 },
    FamilyLibraryShare: { sharer: 1001, sharerNickName: '林知夏' },
    FamilyLibraryDetail: libraryBook,
    FamilyLibraryDetailShare: libraryBook,
    FamilyLibraryItemEdit: libraryBook,
    FamilyLibrarySearchResult: { keyword: '红楼梦' },
    FamilyLibraryScanResult: code,
  };
}

/** Routes that show data of the previous screen, and so can't be opened by a URL. */
const withoutAddress: readonly RouteName[] = [
  'NoPage',
  'NoNetwork',
  'EPubReader',
  'LiveReport',
  'ShoppingPass',
  'UseCoupons',
  'LessonPresentation',
  'VideoCatalog',
];

/**
 * One address to open and what to expect there. `visitsOf` makes the visits, and `faultOf` judges
 * the loaded text by `wanted`.
 */
export interface Visit {
  address: string;
  /** `content`: the screen's real content. `anything`: an error or the not-found page passes too. */
  wanted: 'content' | 'login' | 'anything';
}

/** The visits for a route: without parameters (path parameters are set to 0), and with those of `fittingParams`. */
export function visitsOf(routeName: RouteName, fitting: Fitting, asGuest = false): Visit[] {
  // For example, a path `lesson/:itemId/play` would become `/lesson/0/play`.
  const bare = `/${pathOf(routeName).replace(/:\w+/g, '0')}`;
  // `flat` brings a single set and an array of sets into the same form, and a missing entry
  // becomes an empty list. An empty set `{}` still counts as a set and gets its own visit.
  const fit = [fitting[routeName] ?? []]
    .flat()
    .map((params) => addressOf({ routeName, params: params as Params }));
  const addresses = fit.length ? fit : [bare];
  // A guest gets one visit, with the first set, so the order of the sets in `fittingParams`
  // matters.
  if (asGuest) return [{ address: addresses[0]!, wanted: needsLogin(routeName) ? 'login' : 'anything' }];
  // A route that shows the login screen can't be held to `content`, because `faultOf` treats the
  // login form as a dead end there.
  const wanted =
    withoutAddress.includes(routeName) || screenOf(routeName) === 'Login' ? 'anything' : 'content';
  // `Item` has three sets and so gets four visits: the bare address, where an error may appear,
  // and three that must show content. A route without sets gets just its bare address, judged by
  // `wanted`.
  return [
    ...(fit.length ? [{ address: bare, wanted: 'anything' } as const] : []),
    ...addresses.map((address) => ({ address, wanted }) as const),
  ];
}

const LOGIN = /账号登录\s*快捷登录/;
/**
 * `\S*` takes in the word before 不存在, so that the report names what is missing, as in `says
 * 订单不存在`.
 */
const DEAD_END = /找不到页面|加载失败|参数错误|请先登录|抱歉|\S*不存在/;

/** What is wrong, if anything, with a screen that shows this text after loading. */
export function faultOf(text: string, { wanted }: Visit) {
  // This has to come before the dead ends: the crash text contains 加载失败, so a `content` visit
  // would report it as a mere dead end and an `anything` visit would let it pass. The crash and
  // `NaN` checks apply to every visit.
  if (text.includes('页面加载失败，请重试')) return 'crashed';
  if (text.includes('NaN')) return `says ${/.*NaN.*/.exec(text)![0]}`;
  if (wanted === 'login') return LOGIN.test(text) ? undefined : 'asks for no login';
  // A login form is a fault here too, since it means that the signed-in shopper was asked to log
  // in again.
  const deadEnd = wanted === 'content' && (DEAD_END.exec(text) ?? LOGIN.exec(text));
  return deadEnd ? `says ${deadEnd[0]}` : undefined;
}
