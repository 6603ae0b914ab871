import { formatPrice, formatYuan } from '../../app/hub';
import { StepBar, Text, createStyles, theme } from '../../kit';
import { Facts, OrderDetailSingle } from '../cards/Facts';
import { Block } from '../cards/OrderItemMuster';
import { STATUS } from '../config/status';
import { BuyerNote, OrderDetailAddress, ShopNoteRow, type DetailBlocksProps } from './blocks';
import { OrderDetailInvoice } from './OrderDetailInvoice';
import { balanceSums, payFacts, paymentOf, presaleStep, timeText } from './sums';

/** An order that is paid in two stages: the deposit, and later the balance. */
export function OrderPresell({ order, notice, children }: DetailBlocksProps) {
  const { status } = order;
  const [deposit, balance] = [paymentOf(order, 1), paymentOf(order, 2)];
  const current = presaleStep(order);
  const isBalanceDue = status === STATUS.balanceDue;
  // A closed order's status is above the paid ones even if it was never paid, so check `payAt`.
  const isOver = status >= STATUS.closed;
  const isDepositPaid = isOver ? !!deposit.payAt : status >= STATUS.paid;
  const isPaid = isOver ? !!balance.payAt : isDepositPaid && !isBalanceDue;
  return (
    <>
      {notice}
      {current !== undefined && (
        <Block>
          <StepBar
            current={current}
            steps={[
              { title: '支付定金', description: timeText(deposit.payAt) },
              { title: '支付尾款', description: timeText(balance.payAt) },
              { title: '商家发货', description: timeText(order.shippingAt) },
            ]}
            color={theme.brand_primary}
            activeTextColor={theme.white}
            nopassColor={theme.gray}
          />
        </Block>
      )}
      <OrderDetailAddress delivery={order.deliveryInfo} />
      {children}
      <Block>
        <OrderDetailSingle
          label="阶段一"
          value={`商品定金${formatPrice(deposit.paymentAmount)}${status === STATUS.unpaid ? '(定金不予退还)' : ''}`}
          look={status === STATUS.unpaid ? 'price' : undefined}
        />
        <OrderDetailSingle
          label="阶段二"
          value={`商品尾款${formatPrice(balance.paymentAmount)}`}
          look={isBalanceDue ? 'price' : 'quiet'}
        />
      </Block>
      <OrderDetailInvoice invoice={order.invoiceInfo} />
      {isBalanceDue && (
        <Block>
          <Text style={styles.message}>
            {timeText(order.presaleLastPayStartTime)}
            后开始支付尾款，优惠、运费等均在支付尾款时使用与支付。尾款支付前会下发通知至尾款通知号码，请您知晓。
          </Text>
          <OrderDetailSingle label="尾款通知号码" value={order.extraInfo?.presale_paynotice_phone} />
        </Block>
      )}
      <BuyerNote {...order} />
      <ShopNoteRow {...order} />
      {isDepositPaid && (
        <Block title="支付信息（定金）">
          <Facts facts={payFacts(deposit)} />
        </Block>
      )}
      {isPaid && (
        <>
          <Block title="支付信息（尾款）">
            <Facts facts={payFacts(balance)} />
          </Block>
          <Block>
            <OrderDetailSingle label="商品定金" value={formatYuan(deposit.originAmount)} />
            <OrderDetailSingle label="实付定金" value={formatYuan(deposit.paymentAmount)} look="price" />
          </Block>
          <Block>
            <Facts facts={balanceSums(order)} />
            <OrderDetailSingle label="实付尾款" value={formatYuan(balance.paymentAmount)} look="price" />
            <OrderDetailSingle label="合计实付" value={formatYuan(order.paidFee)} look="total" />
          </Block>
        </>
      )}
    </>
  );
}

const styles = createStyles({
  message: { marginBottom: theme.space_xs, fontSize: theme.font_size_caption, color: theme.color_warning },
});
