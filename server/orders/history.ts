/*
 * Fills the store with one shopper's past orders by driving the same functions that live orders go
 * through, each with a time in the past. An order is placed by seedOrder, moves on through ship,
 * receive, payPurchase, closePurchase or the after-sale calls, and is then decorated with
 * invoices, reviews and shop notes. Since those functions change shared state, the calls run in
 * the order in which things happened, both within an order and from the oldest order to the
 * newest.
 */
import { advance, openRequest, refund, STEP, type Request, type Step } from '../after-sale/requests';
import { needPickupStore } from '../checkout/pickup';
import { confirmBalance } from '../checkout/place';
import { quoteOf } from '../checkout/quote';
import { ago, DAY_MS } from '../core/time';
import { issueInvoice } from '../invoices/invoices';
import { addReview } from '../reviews/reviews';
import { SHOPPER } from '../stand-in/shoppers';
import { setStatus, STATUS, type Order } from './book';
import { closePurchase, payPurchase } from './life';
import { consign, receive, ship, WAREHOUSE_CITY } from './parcels';
import { seedOrder } from './seed';

const NEAREST_STORE = 9005;

/**
 * Taken from seedOrder's own parameter, so the helpers below accept whatever it accepts.
 */
type Past = Parameters<typeof seedOrder>[0];

/**
 * The default channel comes before the spread, so a paidBy in past replaces it. Only the first
 * order is returned, so the goods should be ones that stay together in one order.
 */
const paid = (past: Past) => seedOrder({ paidBy: 'alipay-app', ...past }).orders[0]!;

/** Sent the day after it was placed, and received two days later. */
function delivered(order: Order) {
  receive(ship(order, order.lines, order.createdAt + DAY_MS), order.createdAt + 3 * DAY_MS);
  return order;
}

/**
 * Without paidBy the purchase stays unpaid, because undefined is passed on as it is and, unlike in
 * paid, no default fills it in.
 */
function presale(daysAgo: number, paidBy?: string) {
  const purchase = seedOrder({ goods: ['山海经（手绘彩图本）'], daysAgo, paidBy });
  purchase.presale!.noticeMobile = SHOPPER.mobile;
  return purchase;
}

/** Seeds one order line for each state of an after-sale request. */
function seedAfterSale() {
  // Goods and courses are matched by index: the sixth title gets the sixth course. A new course
  // needs a new title here, or order.lines[index] is undefined.
  const goods = ['儒林外史', '镜花缘', '官场现形记', '孽海花', '搜神记', '阅微草堂笔记'];
  const order = delivered(paid({ goods, daysAgo: 16 }));
  const { awaitingGoods, inInspection } = STEP;
  // The type of each request and the steps that it takes after being opened, one step a day. An
  // empty list leaves the request as it was opened.
  const courses: [Request['type'], Step[]][] = [
    ['return', []],
    ['return', [awaitingGoods]],
    ['replacement', [awaitingGoods, inInspection]],
    ['return', [STEP.refused]],
    ['return', [awaitingGoods, inInspection, STEP.awaitingRefund, STEP.refunded]],
    ['replacement', [awaitingGoods, inInspection, STEP.awaitingReplacement, STEP.replaced]],
  ];
  courses.forEach(([type, steps], index) => {
    const line = order.lines[index]!;
    // The openings are 1, 3, 5, 7, 9 and 11 days ago, all after the goods arrived 13 days ago. The
    // longest courses have four steps, and the one opened 9 days ago takes its last step 5 days
    // ago, so no step falls in the future.
    const at = ago(2 * index + 1);
    const images = [2, 3].map((view) => `/picture/photo/${line.itemId}-${view}.png`);
    const input = { type, quantity: 1, reason: '商品破损', notes: '书脊压坏了，封底有折痕。', images };
    const request = openRequest(order, line, input, at);
    steps.forEach((step, day) => {
      const sentAt = at + (day + 1) * DAY_MS;
      // The refund goes through refund instead of advance. The return ends only this step's
      // callback, not the whole course.
      if (step === STEP.refunded) return refund(request, sentAt);
      if (step === STEP.refused) request.refusal = '照片中未见破损，如有疑问请联系客服。';
      // The goods travel from the shopper to the warehouse. A bare consignment can be tracked, but
      // isn't among the parcels, so receiveOverdue doesn't touch it.
      if (step === inInspection)
        request.parcel = consign({
          userId: SHOPPER.id,
          corpCode: 'qingniao',
          from: '北京市',
          to: WAREHOUSE_CITY,
          sentAt,
        });
      return advance(request, step, sentAt);
    });
  });
}

function seedReviewed() {
  const invoice = {
    invoiceKind: 2,
    invoiceType: 2,
    title: '知夏文化工作室',
    taxpayerCode: '91110105MA01A2B3C4',
  };
  const order = delivered(paid({ goods: ['安徒生童话全集（全四册）'], daysAgo: 40, invoice }));
  issueInvoice(order);
  const line = order.lines[0]!;
  const images = [`/picture/photo/${line.itemId}-2.png`];
  const context = '每晚给孩子读一篇，插图很美，四册放在床头正好。';
  // The review comes two days after the goods, which arrived 37 days ago, and the shop's reply a
  // day after the review.
  addReview({ userId: SHOPPER.id, line, quality: 5, context, images, createdAt: ago(35) }).replies.push({
    isShop: true,
    context: '谢谢您的喜欢，愿它陪孩子很久。',
    images: [],
    createdAt: ago(34),
  });
}

function seedVatOrder() {
  const invoice = {
    invoiceKind: 3,
    title: '北京知夏文化有限公司',
    taxpayerCode: '91110105MA01D5E6F7',
    regAddress: '北京市朝阳区将台路2号院',
    regPhone: '010-00002001',
    regBankName: '京华银行望京支行',
    regBankAccount: '6200000000000001',
    invoiceExtra: {
      provinceId: 110000,
      province: '北京',
      cityId: 110100,
      city: '北京市',
      regionId: 110105,
      region: '朝阳区',
      addressDetail: '将台路2号院5号楼财务室',
      receiverName: '林知夏',
      receiverPhone: SHOPPER.mobile,
    },
  };
  const order = delivered(paid({ goods: ['本草纲目（全四册）'], daysAgo: 12, invoice }));
  // The courier picks the letter up tomorrow.
  issueInvoice(order, ago(-1));
}

/** Seeds the first shopper's order history, with an order in every state. */
export function seedHistory() {
  // The calls go from 40 days ago down to minutes ago. Ids and tracking numbers are handed out in
  // sequence, so moving a call changes those of the orders after it.
  seedReviewed();
  const collected = presale(25, 'wechatpay-app');
  // The balance has to be confirmed before payPurchase can pay it, and paid before the goods are
  // shipped a day later.
  confirmBalance(quoteOf({ userId: SHOPPER.id, lines: [], balanceOf: collected }), ago(21));
  payPurchase(collected, 'alipay-app', ago(21));
  receive(ship(collected.orders[0]!, collected.orders[0]!.lines, ago(20)), ago(18));
  seedAfterSale();
  seedVatOrder();
  // Closed 0.02 days, or about 29 minutes, after it was placed.
  closePurchase(seedOrder({ goods: ['德古拉'], daysAgo: 10 }), STATUS.closed, ago(9.98));
  paid({ goods: ['小学古诗文同步练习 三年级'], daysAgo: 9 });
  delivered(
    paid({ goods: [{ name: '傲慢与偏见', quantity: 3 }, '简·爱'], daysAgo: 7, paidBy: 'wechatpay-app' }),
  );

  const gift = { name: '黄铜书签 一叶', giftOf: 7131 };
  const twoParcels = paid({ goods: ['胡桃木钢笔 F尖', '彩墨 松烟灰', gift], daysAgo: 4 });
  const [pen, ...rest] = twoParcels.lines;
  // The pen leaves two days before the rest, so the order is partly shipped in between and ends as
  // shipped, with two parcels on their way.
  ship(twoParcels, [pen!], ago(3));
  ship(twoParcels, rest, ago(1));

  const goods = [{ name: '骆驼祥子', quantity: 3 }, '沉沦'];
  const noted = paid({ goods, daysAgo: 2, note: '请用纸箱包装，谢谢。' });
  // One of three copies is cancelled before shipping, so two copies and the other title are still
  // to be sent.
  refund(
    openRequest(
      noted,
      noted.lines[0]!,
      { type: 'cancel', quantity: 1, reason: '缺货', notes: '有一册封面受潮，这一册不要了。' },
      ago(1.2),
    ),
    ago(1),
  );
  noted.shopNotes = [
    {
      message: '《骆驼祥子》有一册封面受潮，已为您取消并退款，其余明天发出。',
      messagedAt: ago(1),
      read: false,
    },
    { message: '留言已收到，会用纸箱加护角包装。', messagedAt: ago(1.8), read: true },
  ];

  presale(1.5, 'alipay-app');
  paid({ goods: ['怪谈'], daysAgo: 0.3, store: needPickupStore(NEAREST_STORE) });
  setStatus(paid({ goods: ['初中文言文闯关'], daysAgo: 0.1 }), STATUS.activating);
  // Placed about 17, 12 and 6 minutes ago, with no payment.
  const unpaid = [presale(0.012), seedOrder({ goods: ['楚辞', '水经注'], daysAgo: 0.008 })];
  unpaid.push(seedOrder({ goods: ['地心游记'], daysAgo: 0.004 }));
  // Extends the deadline, so that the seeded unpaid orders don't close right away.
  for (const purchase of unpaid) purchase.autoCancelTime = Date.now() + DAY_MS / 2;
}
