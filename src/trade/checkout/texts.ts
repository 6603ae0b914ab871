import { formatYuan } from '../../app/hub';
import type { InvoiceTitle } from '../../accounts/user-data/records';
import { couponInUse, invoiceFor } from './order';
import type { PreOrderAnswer } from './records';

export function shipFeeText({ shipFee: { shipFeeTotal } }: PreOrderAnswer) {
  if (shipFeeTotal === null || shipFeeTotal === undefined) return '计算中';
  return shipFeeTotal > 0 ? `快递 ${formatYuan(shipFeeTotal)}` : '快递 免邮';
}

export function couponText(preOrder: PreOrderAnswer) {
  const { couponTotal, couponEffectQuantity } = preOrder.priceInfo;
  if (!couponTotal && !preOrder.couponInfo?.availableList?.length) return '无';
  if (!couponInUse(preOrder)) return '不使用优惠券';
  return `-${formatYuan(couponTotal)}${couponEffectQuantity ? `（优惠${couponEffectQuantity}件商品）` : ''}`;
}

export function invoiceText(preOrder: PreOrderAnswer, title: Partial<InvoiceTitle>) {
  const invoice = invoiceFor(preOrder, title);
  if (!invoice) return '不开发票';
  return invoice.invoiceKind === 3 ? '增值税专用发票' : (invoice.title ?? '');
}

/** The amounts that make up the total; zero amounts are omitted. */
export function sumLines({
  priceInfo,
  shipFee,
  visibleInfo,
}: PreOrderAnswer): [label: string, amount: string][] {
  const lines: [string, number | null | undefined | false, string?][] = [
    ['商品总价', priceInfo.skuTotalFee],
    ['运费', visibleInfo?.shippingFeeIsVisible && shipFee.shipFeeTotal],
    ['店铺优惠', priceInfo.shopDiscountFee, '-'],
    ['平台优惠', priceInfo.platformDiscountFee, '-'],
    ['礼品卡', visibleInfo?.shoppingCardInfoVisible && priceInfo.benefitDiscountFee, '-'],
  ];
  return lines.flatMap(([label, amount, sign = '']) =>
    amount ? [[label, `${sign}${formatYuan(amount)}`]] : [],
  );
}

export function payLabel({ isPreSale, preSale, totalSkuNum }: PreOrderAnswer) {
  if (!isPreSale) return `共${totalSkuNum ?? 0}件，合计：`;
  return preSale?.stage === 1 ? '实付定金：' : '实付尾款：';
}
