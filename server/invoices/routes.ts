/*
 * Answers buyers' requests about an order's invoice: whether it is a paper one, adding one after
 * the purchase, reading a VAT invoice's details, and opening an electronic one as a page. The API
 * calls look the order up with the signed-in user's id, while the page finds it by its number
 * alone and depends on the key stored in the order when the invoice was issued.
 */
import { Refusal } from '../core/answer';
import { escaped, html } from '../core/html';
import { needTexts } from '../core/body';
import { defineRoutes } from '../core/router';
import { findOrder, needOrder, totalsOf } from '../orders/book';
import { canAppendInvoice, VAT } from './invoices';

export const routes = defineRoutes({
  'GET /api/trade/order/invoice/seller/offline': (call) =>
    !!needOrder(call.needUser().id, call.query.orderId).issued?.isOffline,

  'PUT /api/trade/order/management/buyer/invoice/append': (call) => {
    const { orderId, invoiceReceiverType, invoiceDeliveryAddress, ...title } = call.body();
    const order = needOrder(call.needUser().id, orderId);
    if (!canAppendInvoice(order)) throw new Refusal(400, '该订单不能补开发票');
    // Comes before the emptiness check, which an array such as ['a'] would pass.
    needTexts(title.title);
    if (!title.invoiceKind || !title.title) throw new Refusal(400, '请选择发票信息');
    if (title.invoiceKind === VAT && !order.supportsVATInvoice)
      throw new Refusal(400, '当前订单商品不能开具增值税专用发票');
    // Maps the client's names to those the order stores. With the kind set, hasInvoice becomes
    // true, so a second append is refused.
    order.invoice = { ...title, invoiceType: invoiceReceiverType, invoiceExtra: invoiceDeliveryAddress };
    return true;
  },

  'GET /api/trade/order/management/buyer/vat/invoice/detail/:orderId': (call) => {
    const { invoice, issued } = needOrder(call.needUser().id, call.params.orderId);
    if (invoice?.invoiceKind !== VAT) throw new Refusal(404, '发票不存在');
    const { title, taxpayerCode, regAddress, regPhone, regBankName, regBankAccount, invoiceExtra } = invoice;
    return {
      title,
      taxerIdentifier: taxpayerCode,
      regAddress,
      regPhone,
      regBankName,
      regBankAccount,
      receiveUserName: invoiceExtra?.receiverName,
      receiverPhone: invoiceExtra?.receiverPhone,
      city: invoiceExtra?.city,
      region: invoiceExtra?.region,
      street: invoiceExtra?.street,
      deliveryAddressDetail: invoiceExtra?.addressDetail,
      cropCode: issued?.letter?.corpCode,
      trackNum: issued?.letter?.trackingNum,
    };
  },

  /** Opened outside the app, without a login: the secret key in the URL grants access. */
  'GET /invoice-file/:orderId/:key': ({ params }) => {
    const order = findOrder(params.orderId);
    // Paper and mailed invoices have no fileKey, and undefined never equals the key from the path,
    // so they get the same 404 as a wrong key or an unknown order.
    if (order?.issued?.fileKey !== params.key) throw new Refusal(404, '发票不存在');
    const lines = order.lines.map(({ name, quantity }) => `<p>${escaped(name)} × ${quantity}</p>`);
    // paidFee counts hundredths of a yuan: 1234 is shown as ¥12.34.
    return html(
      '查看发票',
      `<h1>电子普通发票</h1><p>这是模拟的发票，不能用于报销。</p>
<section><h2>购买方</h2><p>${escaped(String(order.invoice?.title ?? ''))}</p></section>
<section><h2>销售方</h2><p>${escaped(order.shopName)}</p></section>
<section><h2>价税合计 ¥${(totalsOf(order).paidFee / 100).toFixed(2)}</h2>${lines.join('')}</section>`,
    );
  },
});
