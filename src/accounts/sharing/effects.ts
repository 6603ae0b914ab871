import { defineEffects, required } from '../../app/hub';
import { getSignature } from '../../app/wechat-sdk';
import { recordShare } from './record';

export const effects = defineEffects('share', {
  async getSignature({ payload: { url } }, { put }) {
    const signatureObj = required(await getSignature({ url }));
    put({ signatureObj });
    return signatureObj;
  },
  async recordShare({ payload }) {
    await recordShare(payload);
  },
});
