import { stringify } from '../../base/query';
import { settings } from '../../base/settings';
import { Toast } from '../../kit';
import { loadScript } from '../../platform/browser-page';
import type { ChatCustomer } from '../../platform/contracts';
import { md5 } from '../../platform/digests';
import type { ChatOperations } from '../parts';

/**
 * The plugin's globals. `ud` takes a configuration or a command; `ud.d` queues calls until the script loads.
 */
interface PluginGlobals {
  UdeskApiObject?: string;
  __udeskApiInit?: boolean;
  ud?: ((configOrCommand: object | string) => void) & { d?: unknown[] };
}
const globals = globalThis as PluginGlobals;

const MAX_NONCE = 1e11;
const webChatConfig: Record<string, unknown> = { code: settings.chat.pluginCode, link: settings.chat.link };
let customer: ChatCustomer = {};

function initUdestChat() {
  const { pluginScript, pluginCode, link } = settings.chat;
  if (globals.ud || !pluginScript || !pluginCode || !link) return;
  const d: unknown[] = [];
  globals.UdeskApiObject = 'ud';
  globals.ud = Object.assign((...call: unknown[]) => void d.push(call), { d });
  globals.ud({ ...webChatConfig });
  loadScript(pluginScript).catch(() => {
    // Lets the next opening load the script again.
    delete globals.ud;
    Toast.info('当前网络异常，请稍等重试');
  });
}

const signWebToken = (nonce: number, timestamp: number, web_token: string, key: string) =>
  md5(`${stringify({ nonce, timestamp, web_token })}&${key}`).toUpperCase();

/** Signs on every call, since the service accepts a signature only once. Guests are not signed. */
function signedCustomer() {
  const { web_token, im_user_key, timestamp = Date.now() } = customer;
  if (!web_token || !im_user_key) return customer;
  const nonce = Math.random() * MAX_NONCE;
  return { ...customer, nonce, timestamp, signature: signWebToken(nonce, timestamp, web_token, im_user_key) };
}

/** Loads the plugin on first use, since most visits never need it. */
function showPanel() {
  initUdestChat();
  const { mode = 'blank' } = webChatConfig;
  // An embedded plugin that is already running needs only the customer again.
  const isSetUp = mode !== 'blank' && globals.__udeskApiInit;
  globals.ud?.({ ...(!isSetUp && webChatConfig), customer: signedCustomer() });
  globals.ud?.('showPanel');
}

const configure = (fields: Record<string, unknown>) => void Object.assign(webChatConfig, fields);

export const webChat: ChatOperations = {
  setCustomerInfo(info) {
    customer = info;
  },
  gotoChatPageDefault: showPanel,
  gotoChatPageWithGroupId(group_id, agent_id) {
    configure({ group_id, agent_id });
    showPanel();
  },
  setProductInfo: (product) => configure({ product }),
  setMobile: (mobile) => configure({ mobile }),
  setWebPcExtra: configure,
  hidePanel: () => globals.ud?.('hidePanel'),
  getUnReadCount: async () => undefined,
  logoutUdeskUserAndSwitchToGuest() {
    customer = {};
    // `mobile` also belongs to the previous user.
    for (const key of ['product', 'group_id', 'agent_id', 'mobile']) delete webChatConfig[key];
    globals.ud?.({ ...webChatConfig, customer });
  },
};
