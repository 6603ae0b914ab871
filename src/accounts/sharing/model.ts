import { defineModel } from '../../app/hub';
import type { Act, ModelOf } from '../../app/store/model';
import type { WechatSignature } from '../../app/wechat-sdk';
import type { ShareRecord } from './endpoints';

interface ShareState {
  /** WeChat's signature for the most recently requested page. */
  signatureObj: Partial<WechatSignature>;
}
interface ShareEffects {
  getSignature: Act<{ url: string }, WechatSignature>;
  recordShare: Act<ShareRecord>;
}

declare module '../../app/store/model' {
  interface Models {
    share: ModelOf<ShareState, ShareEffects>;
  }
}

export const shareModel = defineModel<'share'>({
  namespace: 'share',
  state: { signatureObj: {} },
  impersonal: true,
  runs: { getSignature: { only: 'newest' } },
  effects: () => import('./effects').then((module) => module.effects),
});
