/*
 * Renders the rows of the confirm page that concern the whole order, from one priced order handed
 * in by the page. The server's `visibleInfo` flags choose most rows, and the pre-sale stage
 * decides between the sum and the notice about the balance. The rows keep no state: a choice is
 * dispatched to the store or made on another screen, and shows once the store or the order has
 * changed.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { MainPart, formatDate, formatPrice, formatYuan, linkTo, useDispatch, useShop } from '../../app/hub';
import { Checkbox, NavLine, Price, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import { shortLabel } from '../row-looks';
import { Tip } from '../Tip';
import { couponInUse, NONE } from './order';
import type { PreSale } from './records';
import { ShipFeeDetail } from './ShipFeeDetail';
import type { PricedOrder } from './state';
import { couponText, invoiceText, sumLines } from './texts';

interface OfOrder {
  preOrder: PricedOrder;
}

/** The order-wide rows, below the shops. */
export const PlatformOrderInfo = memo(function PlatformOrderInfo({
  preOrder,
  isBalance,
}: OfOrder & { isBalance: boolean }) {
  // Without flags the optional rows stay hidden, but the pre-sale part and the sum don't depend on
  // them.
  const visible = preOrder.visibleInfo ?? {};
  // Pre-sale data counts only if the order is marked as a pre-sale. Otherwise `preSale` is
  // undefined and the order gets the plain sum.
  const preSale = preOrder.isPreSale ? preOrder.preSale : undefined;
  // In stage 1 the balance notice takes the place of the sum; in any other stage the sum is back.
  // The invoice row is left out when the balance is being paid, whatever the flags say.
  return (
    <View style={styles.all}>
      {(visible.shippingFeeIsVisible ||
        visible.platformActivityInfoIsVisible ||
        visible.shoppingCardInfoVisible) && (
        <Card>
          {visible.shippingFeeIsVisible && <ShipFeeDetail preOrder={preOrder} />}
          {visible.platformActivityInfoIsVisible && <CouponSelect preOrder={preOrder} />}
          {visible.shoppingCardInfoVisible && <ShopCardSelectBar preOrder={preOrder} />}
        </Card>
      )}
      {preSale && <PreSaleStages preSale={preSale} pieces={preOrder.totalSkuNum ?? 0} />}
      {!isBalance && visible.invoiceIsEnable && visible.invoiceInfoIsVisible && (
        <InvoiceSelect preOrder={preOrder} />
      )}
      {preSale?.stage === 1 ? <BalanceNotice preSale={preSale} /> : <SumInfo preOrder={preOrder} />}
      {!!visible.invoiceText && (
        <View style={styles.advice}>
          <Text style={styles.small}>温馨提示:</Text>
          <Text style={styles.small}>
            <Text style={[styles.small, styles.marked]}>*</Text>
            {visible.invoiceText}
          </Text>
        </View>
      )}
    </View>
  );
});

/**
 * The keys must match those of `promotions` below, which holds the list for each tab.
 */
const couponTabs = [
  { label: '可使用', key: 'available' },
  { label: '未满足要求', key: 'unavailable' },
];

/**
 * Picking a coupon dispatches its activity and benefit ids. An exchange dispatches the same action
 * without a payload, so it names no coupon. With no coupon in use, `NONE` is passed as the current
 * id.
 */
function CouponSelect({ preOrder }: OfOrder) {
  const dispatch = useDispatch();
  const coupon = couponInUse(preOrder);
  // Either list may be missing and then counts as empty. The unavailable entries are copied to add
  // `canNotUse`, which leaves the records in the store unchanged.
  const { availableList, unavailableList } = preOrder.couponInfo ?? {};
  return (
    <View style={styles.coupons}>
      <MainPart
        name="PromotionPicker"
        title="优惠券"
        isCouponSelect
        tabs={couponTabs}
        promotions={{
          available: availableList ?? [],
          unavailable: (unavailableList ?? []).map((entry) => ({ ...entry, canNotUse: true })),
        }}
        currentPromotionId={coupon?.activity.id ?? NONE}
        benefitId={coupon?.benefitId}
        extraProps={{ ...shortLabel, extra: couponText(preOrder) }}
        onSelect={(platformActivityId, benefitId) =>
          void dispatch({ type: 'cart/refreshPreOrderPromotion', payload: { platformActivityId, benefitId } })
        }
        onExchange={() => void dispatch({ type: 'cart/refreshPreOrderPromotion' })}
      />
    </View>
  );
}

/**
 * The visible text is split over two places, so `name` joins it into one phrase that starts, with
 * two cards in use, "礼品卡，已选 2 张". Missing figures count as 0.
 */
function ShopCardSelectBar({ preOrder: { benefitInfo, priceInfo } }: OfOrder) {
  const chosen = `已选 ${benefitInfo?.totalUsedCount ?? 0} 张`;
  const covered = `抵用${formatPrice(priceInfo.benefitDiscountFee ?? 0)}元`;
  return (
    <NavLine
      {...shortLabel}
      name={`礼品卡，${chosen}，${covered}`}
      extra={covered}
      link={linkTo('ShoppingCard', { type: 'select' })}
    >
      <View style={styles.pair}>
        <Text style={styles.label}>礼品卡</Text>
        <Text style={styles.quiet}>{chosen}</Text>
      </View>
    </NavLine>
  );
}

/**
 * The tick isn't stored: it follows from whether the selected invoice title has an id. Unticking
 * clears that title. Ticking without one only opens the invoice screen, so the box stays empty
 * until a title has been chosen there.
 */
function InvoiceSelect({ preOrder }: OfOrder) {
  const dispatch = useDispatch();
  const title = useShop(({ user }) => user.selectedInvoice);
  // Only a missing `supportVATInvoice` becomes 1; a 0 from the server is kept.
  const link = linkTo('Invoices', { forSelect: true, supportVATInvoice: preOrder.supportVATInvoice ?? 1 });
  return (
    <Card style={styles.invoice}>
      <Checkbox
        name="开具发票"
        checked={!!title.id}
        onChange={() => (title.id ? void dispatch({ type: 'user/clearSelectedInvoice' }) : link.open())}
        style={styles.invoiceBox}
      />
      <NavLine {...shortLabel} extra={invoiceText(preOrder, title)} link={link} style={styles.invoiceLine}>
        开具发票
      </NavLine>
    </Card>
  );
}

/**
 * The deposit and the balance are per piece, so both are multiplied: a deposit of 5000 for 2
 * pieces is shown as `formatYuan(10000)`. A missing piece count arrives here as 0 and makes both
 * amounts zero.
 */
function PreSaleStages({
  preSale: { stage, deposit, balanceDue },
  pieces,
}: {
  preSale: PreSale;
  pieces: number;
}) {
  // Highlights the amount of the current stage and greys the other. The remark appears only in its
  // own stage, so the note on the deposit is gone once stage 2 begins.
  const amount = (of: 1 | 2, text: string, remark?: string) => (
    <Text style={stage === of ? styles.marked : styles.quiet}>
      {text}
      {stage === of && remark && <Text style={styles.quiet}>{remark}</Text>}
    </Text>
  );
  return (
    <Card>
      <NavLine
        {...shortLabel}
        arrow={false}
        extra={amount(1, `商品定金${formatYuan(deposit * pieces)}`, '(定金不退)')}
      >
        阶段一
      </NavLine>
      <NavLine {...shortLabel} arrow={false} extra={amount(2, `商品尾款${formatYuan(balanceDue * pieces)}`)}>
        阶段二
      </NavLine>
    </Card>
  );
}

function BalanceNotice({ preSale }: { preSale: PreSale }) {
  // `||` rather than `??`, so that an empty number in the store also falls back to the one in the
  // order.
  const mobile = useShop(({ cart }) => cart.preSaleNoticeMobile) || preSale.mobile;
  // If this is an empty string, the clause with the deadline drops out and the tip starts with the
  // next one.
  const until = formatDate(preSale.balanceDueEndDate);
  return (
    <Card>
      <Tip
        text={`${until && `${until}前支付尾款，`}优惠、运费等均在支付尾款时支付。尾款支付前会下发通知至尾款通知号码，请您知晓。`}
      />
      <NavLine {...shortLabel} extra={mobile} link={linkTo('PreSaleMobile')}>
        尾款通知号码
      </NavLine>
    </Card>
  );
}

/**
 * The labels from `sumLines` serve as keys, so they must be unique within an order. The total
 * prefers `preOrderFee` and takes `totalFee` only if that is missing: a `preOrderFee` of 0 beside
 * a `totalFee` of 9900 is shown as 0.
 */
const SumInfo = ({ preOrder }: OfOrder) => (
  <Card style={styles.sums}>
    {sumLines(preOrder).map(([label, amount]) => (
      <View key={label} style={styles.sum}>
        <Text>{label}</Text>
        <Text style={styles.quiet}>{amount}</Text>
      </View>
    ))}
    <View style={[styles.sum, styles.total]}>
      <Text style={styles.label}>订单总额</Text>
      <Price amount={preOrder.preOrderFee ?? preOrder.priceInfo.totalFee} free={formatYuan(0)} size={18} />
    </View>
  </Card>
);

/**
 * The invoice checkbox brings the left padding of its card, which is why the line beside it sets
 * its own to 0.
 */
const styles = createStyles({
  all: { paddingBottom: 48 },
  coupons: { minHeight: theme.list_item_height },
  pair: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  label: { fontSize: theme.list_item_font_size_content },
  quiet: { color: theme.gray },
  marked: { color: theme.color_primary },
  invoice: { flexDirection: 'row', alignItems: 'center' },
  invoiceBox: { height: theme.list_item_height, paddingLeft: theme.space_md, paddingRight: theme.space_sm },
  invoiceLine: { flex: 1, paddingLeft: 0 },
  sums: { gap: 10, padding: theme.space_md },
  sum: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  total: { paddingTop: 10, borderTopWidth: 1, borderTopColor: theme.color_border },
  advice: { gap: 2, paddingTop: theme.space_md, paddingHorizontal: theme.space_xl },
  small: { fontSize: theme.font_size_caption, lineHeight: 17, color: theme.color_text_caption },
});
