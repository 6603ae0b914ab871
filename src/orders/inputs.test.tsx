/*
 * Renders small parts with fixed inputs and compares their entire text, trimmed at both ends. The
 * first two rows differ only in `hasCopyBtn`, which adds `复制`.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ReturnAddress } from './aftersale/ReturnAddress';
import { OrderNumberLine } from './detail/OrderDetailStatus';

test.each([
  ['订单号：7下单时间：', () => <OrderNumberLine orderId={7} />],
  ['订单号：7复制下单时间：', () => <OrderNumberLine orderId={7} hasCopyBtn />],
  ['换货地址', () => <ReturnAddress title="换货地址" />],
])('its inputs make a part read %s', (text, Part) => {
  expect(render(<Part />).container.textContent.trim()).toBe(text);
});
