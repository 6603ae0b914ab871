// The one way to the customer-service chat: the SDK on a phone, the service's web plugin on the mobile site.
import { IM_USER_KEY, isWeb } from '../../app/hub';
import { settings } from '../../base/settings';
import type { ChatCustomer } from '../../platform/contracts';
import { native } from '../../platform/native';
import type { CustomerChat } from '../parts';
import { webChat } from './web-plugin';

const sdk = native('QAVOUDeskClientSingleModule');
const quietly = (step: Promise<unknown>) => void step.catch(() => {});

const phoneChat = {
  setCustomerInfo: (customer: ChatCustomer) => quietly(sdk.call('setCustomerInfo', customer)),
  gotoChatPageDefault: () => quietly(sdk.call('gotoChatPageDefault')),
  logoutUdeskUserAndSwitchToGuest: () => quietly(sdk.call('logoutUdeskUserAndSwitchToGuest')),
};
const chat = isWeb ? webChat : phoneChat;

export const customerChat: CustomerChat = {
  start() {
    const { domain, appKey, appId, pluginScript, pluginCode, link } = settings.chat;
    quietly(sdk.call('initUdestNativeSdk', domain, appKey, appId));
    quietly(sdk.call('initUdestChat', pluginScript, pluginCode, link));
  },
  open({ id, nickname }) {
    chat.setCustomerInfo({ c_name: nickname, web_token: id?.toString(), im_user_key: IM_USER_KEY });
    chat.gotoChatPageDefault();
  },
  logoutUdeskUserAndSwitchToGuest: chat.logoutUdeskUserAndSwitchToGuest,
};
