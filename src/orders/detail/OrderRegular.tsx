import { linkTo } from '../../app/hub';
import { NavLine } from '../../kit';
import { shortLabel } from '../../trade';
import { Facts, OrderDetailSingle } from '../cards/Facts';
import { Block, OrderBox } from '../cards/OrderItemMuster';
import { amountText } from '../config/money';
import { isOffLine, STATUS } from '../config/status';
import { BuyerNote, OrderDetailAddress, ShopNoteRow, Tip, type DetailBlocksProps } from './blocks';
import { OrderDetailInvoice } from './OrderDetailInvoice';
import { hasPayment, payFacts, paymentOf, regularSums } from './sums';

/** The detail blocks of any order except a presale. */
export function OrderRegular({ order, notice, children }: DetailBlocksProps) {
  const { orderId, status, bizCode, extraInfo } = order;
  const isEducation = bizCode === 'on_olpay_none_sollanstudy';
  return (
    <>
      {isEducation && status === STATUS.activating && (
        <Tip>注意，商品兑换码将在5-10分钟后发送到您对应的手机号，请注意查收</Tip>
      )}
      {notice}
      {!isOffLine(bizCode) && <OrderDetailAddress delivery={order.deliveryInfo} />}
      {children}
      {!isEducation && <BuyerNote {...order} />}
      <ShopNoteRow {...order} />
      <OrderDetailInvoice invoice={order.invoiceInfo} />
      {extraInfo?.fullPresaleShippingTip ? <Tip>{extraInfo.fullPresaleShippingTip}</Tip> : null}
      {bizCode === 'virtual_shopping_card' && status === STATUS.done && (
        <OrderBox>
          <NavLine {...shortLabel} extra="凭短信验证码获取" link={linkTo('ShoppingPass', { orderId })}>
            查看电子礼品卡密
          </NavLine>
        </OrderBox>
      )}
      {hasPayment(order) && (
        <Block title="支付信息">
          <Facts facts={payFacts(paymentOf(order, 1))} />
        </Block>
      )}
      <Block>
        <Facts facts={regularSums(order)} />
        <OrderDetailSingle label="订单总额" value={amountText(order, order.paidFee)} look="total" />
      </Block>
      {isEducation && <Tip>{'温馨提示：\n*注意,若需要开具发票，请联系在线客服或直接拨打我们的客服电话'}</Tip>}
    </>
  );
}
