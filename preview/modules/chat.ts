import type { ChatCustomer } from '../../src/platform/contracts';
import type { Simulate } from '../device';

const chat: Simulate = (device) => {
  let customer: ChatCustomer = {};
  return {
    modules: {
      QAVOUDeskClientSingleModule: {
        initUdestNativeSdk() {},
        setCustomerInfo(info) {
          customer = info;
        },
        gotoChatPageDefault() {
          const name = customer.web_token ? customer.c_name || customer.web_token : '访客';
          void device.ask({
            title: '在线客服',
            text: `${name}，您好！请问有什么可以帮您？`,
            answers: ['结束对话'],
          });
        },
        logoutUdeskUserAndSwitchToGuest() {
          customer = {};
        },
      },
    },
  };
};
export default chat;
