// The entry point to the customer-service chat: the SDK on a phone, the web plugin on the mobile site.
import { IM_USER_KEY, isIOS, isWeb } from '../../app/hub';
import { settings } from '../../base/settings';
import type { ChatProduct, IosChatProduct } from '../../platform/contracts';
import { native } from '../../platform/native';
import type { ChatOperations, CustomerChat } from '../parts';
import { webChat } from './web-plugin';

const sdk = native('QAVOUDeskClientSingleModule');
const quietly = (step: Promise<unknown>) => void step.catch(() => {});

const iosProductOf = ({ title, url, image }: ChatProduct): IosChatProduct => ({
  productImageUrl: image ?? '',
  productTitle: title ?? '',
  productURL: url ?? '',
  productDetail: '',
});

const phoneChat: ChatOperations = {
  setCustomerInfo: (customer) => quietly(sdk.call('setCustomerInfo', customer)),
  gotoChatPageDefault: () => quietly(sdk.call('gotoChatPageDefault')),
  gotoChatPageWithGroupId: (...input) => quietly(sdk.call('gotoChatPageWithGroupId', ...input)),
  setProductInfo: (product) => quietly(sdk.call('setProductInfo', isIOS ? iosProductOf(product) : product)),
  setMobile: (mobile) => quietly(sdk.call('setMobile', mobile)),
  setWebPcExtra: (extra) => quietly(sdk.call('setWebPcExtra', extra)),
  hidePanel: () => quietly(sdk.call('hidePanel')),
  getUnReadCount: () => sdk.call('getUnReadCount').catch(() => 0),
  logoutUdeskUserAndSwitchToGuest: () => quietly(sdk.call('logoutUdeskUserAndSwitchToGuest')),
};
const chat = isWeb ? webChat : phoneChat;

export const customerChat: CustomerChat = {
  ...chat,
  start() {
    const { domain, appKey, appId, pluginScript, pluginCode, link } = settings.chat;
    quietly(sdk.call('initUdestNativeSdk', domain, appKey, appId));
    quietly(sdk.call('initUdestChat', pluginScript, pluginCode, link));
  },
  open({ id, nickname }) {
    chat.setCustomerInfo({ c_name: nickname, web_token: id?.toString(), im_user_key: IM_USER_KEY });
    chat.gotoChatPageDefault();
  },
};
