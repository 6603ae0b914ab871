/*
 * Picks one of three after-sale texts by item type: 3 and 5 get the one for digital content, 6 and
 * 7 the one for gift cards, and the others, including types added later, the one for goods.
 */
import type { Item } from '../catalogue';

const returns =
  '<p>自签收之日起7天内，商品完好、不影响二次销售的，可申请无理由退货。</p><p>图书拆除塑封后，如无质量问题，恕不退换。</p>';
const policies: Record<string, string> = {
  goods: `<h4>退换货</h4>${returns}<h4>运费</h4><p>质量问题由本店承担往返运费；无理由退货的寄回运费由您承担。</p><h4>破损与错发</h4><p>收到商品请先验收。如有破损或错发，请在48小时内联系客服并附上照片，我们为您补发或退款。</p><h4>发票</h4><p>下单时可选择电子发票，订单完成后在“我的订单”中下载。</p>`,
  virtual:
    '<h4>购买须知</h4><p>本商品为数字内容，购买后即时到账，不支持退换。</p><p>请使用购买时的账号阅读或学习，内容仅限本人使用。</p>',
  cards:
    '<h4>购卡须知</h4><p>礼品卡自激活之日起三年内有效，不记名、不挂失、不兑现。</p><p>礼品卡售出后不支持退换；请妥善保管卡号与密码。</p>',
};

/** The after-sale policy, as HTML. */
export const policyOf = ({ type }: Item): string =>
  policies[type === 3 || type === 5 ? 'virtual' : type === 6 || type === 7 ? 'cards' : 'goods']!;
