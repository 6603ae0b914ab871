import { createHash, randomUUID } from 'node:crypto';
import type { ShareRecord } from '../../src/accounts/sharing/endpoints';
import { findItem } from '../catalogue';
import { Refusal, Reply } from '../core/answer';
import { defineRoutes } from '../core/router';
import { owned, state } from '../core/state';

const itemShares = () => state('item shares', () => new Map<number, number>());
const sharesOf = owned('shares', (): Partial<ShareRecord>[] => []);

/** Stands in for WeChat's script. `wx.menu` holds what WeChat's own menu would send. */
const wechatScript = `window.wx = {
  menu: {},
  config(config) { this.configured = config; },
  ready(listener) { setTimeout(listener); },
  error() {},
  showMenuItems() {},
  onMenuShareAppMessage(share) { this.menu.friend = share; },
  onMenuShareTimeline(share) { this.menu.moments = share; },
  onMenuShareQQ(share) { this.menu.qq = share; },
  scanQRCode({ success }) {
    const resultStr = prompt('扫一扫');
    if (resultStr) success({ resultStr });
  },
};`;

export const routes = defineRoutes({
  'PUT /api/quiran/item/share/:itemId': (call) => {
    const item = findItem(Number(call.params.itemId));
    if (!item) return false;
    itemShares().set(item.id, (itemShares().get(item.id) ?? 0) + 1);
    return true;
  },
  'PUT /api/quiran/item/share/': () => false,
  'POST /api/quiran/member/share/record': (call) => {
    sharesOf(call.needOwner()).push(call.body());
    return true;
  },

  'GET /api/wechat/signature': ({ query: { url } }) => {
    if (!url) throw new Refusal(400, '缺少页面地址');
    const [nonce, timestamp] = [randomUUID(), Math.floor(Date.now() / 1000)];
    const signature = createHash('sha1').update(`${nonce}&${timestamp}&${url}`).digest('hex');
    return { appId: 'stand-in', timestamp, nonce, signature };
  },
  'GET /wechat/sdk.js': () => new Reply('text/javascript; charset=utf-8', wechatScript),
});
