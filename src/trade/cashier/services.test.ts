/*
 * Replaces the global `fetch` to check how the payment requests treat two odd answers: a success
 * without data must reject, while a refusal without a reason must resolve with a falsy value.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ApiError } from '../../app/http/answer';
import { getPayResult, getPayResultByTradeNo, pay } from './services';

test.each([getPayResult, getPayResultByTradeNo])('an empty result is a failed request (%#)', async (ask) => {
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: null }));
  // Registered before the expectation, so the real `fetch` returns even if that fails.
  onTestFinished(() => void vi.unstubAllGlobals());
  await expect(ask('1')).rejects.toEqual(new ApiError('an empty answer'));
});

test('a payment that is declined without a reason is told by the cashier', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ success: false }));
  onTestFinished(() => void vi.unstubAllGlobals());
  expect(await pay({ purchaseOrderId: 1, payChannel: 'alipay-app', paidFee: 100 })).toBeFalsy();
});
