// The entry point to the customer-service chat: the SDK on a phone, the web plugin on the mobile site.
import { ignoreFailure, IM_USER_KEY, isIOS, isWeb } from '../../app/hub';
import { settings } from '../../base/settings';
import { Toast } from '../../kit';
import type { ChatProduct, IosChatProduct } from '../../platform/contracts';
import { native } from '../../platform/native';
import type { ChatOperations, CustomerChat } from '../parts';
import { webChat } from './web-plugin';

const sdk = native('QAVOUDeskClientSingleModule');
/** The chat opens without its settings too, so only a failure to open it is shown. */
const configure = (step: Promise<unknown>) => void step.catch(ignoreFailure);
const show = (step: Promise<unknown>) => void step.catch(() => Toast.info('客服打开失败，请稍后重试'));

const iosProductOf = ({ title, url, image }: ChatProduct): IosChatProduct => ({
  productImageUrl: image ?? '',
  productTitle: title ?? '',
  productURL: url ?? '',
  productDetail: '',
});

const phoneChat: ChatOperations = {
  setCustomerInfo: (customer) => configure(sdk.call('setCustomerInfo', customer)),
  gotoChatPageDefault: () => show(sdk.call('gotoChatPageDefault')),
  gotoChatPageWithGroupId: (...input) => show(sdk.call('gotoChatPageWithGroupId', ...input)),
  setProductInfo: (product) => configure(sdk.call('setProductInfo', isIOS ? iosProductOf(product) : product)),
  setMobile: (mobile) => configure(sdk.call('setMobile', mobile)),
  setWebPcExtra: (extra) => configure(sdk.call('setWebPcExtra', extra)),
  hidePanel: () => configure(sdk.call('hidePanel')),
  getUnReadCount: () => sdk.call('getUnReadCount').catch(() => 0),
  logoutUdeskUserAndSwitchToGuest: () => configure(sdk.call('logoutUdeskUserAndSwitchToGuest')),
};
const chat = isWeb ? webChat : phoneChat;

export const customerChat: CustomerChat = {
  ...chat,
  start() {
    const { domain, appKey, appId, pluginScript, pluginCode, link } = settings.chat;
    configure(sdk.call('initUdestNativeSdk', domain, appKey, appId));
    configure(sdk.call('initUdestChat', pluginScript, pluginCode, link));
  },
  open({ id, nickname }) {
    chat.setCustomerInfo({ c_name: nickname, web_token: id?.toString(), im_user_key: IM_USER_KEY });
    chat.gotoChatPageDefault();
  },
};
