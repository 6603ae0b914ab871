/*
 * Simulates in-app purchases on iOS; other platforms get no module. The label chosen on the screen
 * maps to an outcome, and the server is told unless it is a cancellation.
 */
import type { Simulate } from '../device';

const outcomes: Record<string, string> = { 购买: 'success', 稍后到账: 'wait', 取消: 'cancel' };

/** Simulates the App Store's in-app purchase of coins. */
const purchases: Simulate = (device) => {
  async function buyProduct(productId: string, memberId: number) {
    const answer = await device.ask({ title: '应用内购买', text: productId, answers: Object.keys(outcomes) });
    const outcome = outcomes[answer]!;
    // Checked after the question, so going offline meanwhile also ends as a cancellation.
    if (outcome === 'cancel' || !device.online) return 'cancel';
    const { ok } = await device.post('/api/_stand-in/coins', {
      productId,
      memberId,
      isDelayed: outcome === 'wait',
    });
    return ok ? outcome : 'refused';
  }
  return device.platform === 'ios' ? { modules: { IAP: { buyProduct } } } : {};
};
export default purchases;
