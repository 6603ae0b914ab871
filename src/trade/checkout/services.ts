import { api, getChannel, isWechat } from '../../app/hub';
import type { CreateOrderBody, RenderOrderBody, WantedLine } from './records';

const deviceSource = getChannel();

/** Inside WeChat, the login redirect may have turned the first line's numbers into strings. */
const withNumbers = (line: WantedLine) =>
  Object.fromEntries(
    Object.entries(line).map(([name, value]) => [
      name,
      name === 'promotionTag' || name === 'quickBuy' ? value : Number(value) || null,
    ]),
  ) as WantedLine;

export const getPreOrder = ({ orderLineList, ...body }: Omit<RenderOrderBody, 'deviceSource'>) =>
  api('POST /api/trade/buy/render-order', {
    reads: true,
    body: {
      ...body,
      deviceSource,
      orderLineList: orderLineList?.map((line, at) => (isWechat && line && !at ? withNumbers(line) : line)),
    },
  });

export const submitOrder = (order: Omit<CreateOrderBody, 'deviceSource' | 'source'>) =>
  api(`POST /api/trade/buy/${order.purchaseOrderId ? 'place-order-balance-due' : 'create-order'}`, {
    body: { ...order, deviceSource, source: 'mall' },
  });
