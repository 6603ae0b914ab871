/*
 * Simulates the customer service chat as a question on the device's screen. The module's setters
 * collect the customer and product, and openChat builds its greeting from whatever is set at that
 * moment, so they have to be called before the chat opens.
 */
import type { ChatCustomer } from '../../src/platform/contracts';
import type { Simulate } from '../device';

const TITLE = '在线客服';

const chat: Simulate = (device) => {
  let customer: ChatCustomer = {};
  let productTitle: string | undefined;
  /** The greeting counts as an unread message until the chat is opened. */
  let unreadCount = 1;

  function openChat(title: string) {
    // A name counts only together with a token: with c_name alone the greeting says 访客, and with a
    // token alone it shows the token.
    const name = customer.web_token ? customer.c_name || customer.web_token : '访客';
    const topic = productTitle ? `关于“${productTitle}”，` : '';
    unreadCount = 0;
    void device.ask({ title, text: `${name}，您好！${topic}请问有什么可以帮您？`, answers: ['结束对话'] });
  }

  return {
    modules: {
      QAVOUDeskClientSingleModule: {
        initUdestNativeSdk() {},
        setCustomerInfo(info) {
          customer = info;
        },
        setMobile(c_phone) {
          customer = { ...customer, c_phone };
        },
        setProductInfo(product) {
          productTitle = 'productTitle' in product ? product.productTitle : product.title;
        },
        gotoChatPageDefault: () => openChat(TITLE),
        gotoChatPageWithGroupId: (groupId, agentId) => openChat(`${TITLE}（${groupId}组 ${agentId}号）`),
        hidePanel() {
          const { question } = device.screen;
          // Group chats have titles that begin with the same text, so the prefix finds them too
          // and leaves unrelated questions open.
          if (question?.title.startsWith(TITLE)) question.answer('');
        },
        // The web plugin's settings have no effect on a phone; they only appear in the panel's log.
        setWebPcExtra() {},
        getUnReadCount: async () => unreadCount,
        logoutUdeskUserAndSwitchToGuest() {
          customer = {};
          productTitle = undefined;
        },
      },
    },
  };
};
export default chat;
